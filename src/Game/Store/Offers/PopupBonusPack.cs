namespace Kettlorum.Game.Store;

/// <summary>One basket that is there for a while, and not often.</summary>
public class PopupBonusPack : PopupOffer
{
    /// <summary>By which a payment remembers its cafe.</summary>
    internal const string CafeNote = "cafe";

    PurchaseManager.OfferDTO3? offer;
    TimeSign? timerText;

    public void SetData(PurchaseManager.OfferDTO3 offer) => this.offer = offer;

    /// <summary>How long. Null for as long as it waits.</summary>
    private protected virtual int? SecondsLeft =>
        offer is { duration: { duration: > 0 } window } ? window.GetETA() : null;

    /// <summary>The cafe that it is for. Null for any.</summary>
    private protected virtual StageId? Cafe => null;

    protected override void Fill()
    {
        if (offer is null)
            return;
        var note = Cafe is { } cafe ? new Parameters().AddInt(CafeNote, (int)cafe) : null;
        Window(
            new Words(offer.loc_title),
            new()
            {
                Wall = "travel",
                Goods =
                [
                    Basket(offer) with
                    {
                        Price = Price(offer) with { Buy = () => Buy(offer.pid, payload: note) },
                    },
                ],
                Signs = SecondsLeft is null
                    ? null
                    : signs => signs.TimeLeft("", width: SignWidth).Keep(out timerText).At(SignWidth / 2, 0),
            }
        );
    }

    protected override void OnTick() => timerText?.Show(Left(SecondsLeft ?? 0), isLow: false);
}

/// <summary>A basket of the token event.</summary>
public sealed class PopupGlobalEventPack : PopupBonusPack;

/// <summary>Bread and salt for the season's cafe.</summary>
public sealed class PopupGlobalEventOffer : PopupBonusPack
{
    private protected override StageId? Cafe => GlobalEventConfig.LATEST_SEASON;
}

/// <summary>Bread and salt for the cafe on Vellmar's shore, for two days from the first look at it.</summary>
public sealed class PopupVellmarOffer : PopupBonusPack
{
    private protected override StageId? Cafe => StageId.Vellmar;

    private protected override int? SecondsLeft => GameConfig.GetVellmarOfferETA();
}
