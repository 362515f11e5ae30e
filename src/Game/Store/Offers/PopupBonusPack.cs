namespace Kettlorum.Game.Store;

/// <summary>Sells a bundle that is offered only now and then, and for a limited time.</summary>
public class PopupBonusPack : PopupOffer
{
    /// <summary>
    /// The name of the parameter that is saved with a payment, and says which cafe the bundle is for.
    /// </summary>
    internal const string CafeNote = "cafe";

    PurchaseManager.OfferDTO3? offer;
    TimeSign? timerText;

    public void SetData(PurchaseManager.OfferDTO3 offer) => this.offer = offer;

    /// <summary>Seconds until the offer expires, or null if it has no time limit.</summary>
    private protected virtual int? SecondsLeft =>
        offer is { duration: { duration: > 0 } timeLimit } ? timeLimit.GetETA() : null;

    /// <summary>The cafe that the bundle is for, or null if it isn't for a certain one.</summary>
    private protected virtual StageId? Cafe => null;

    protected override void Fill()
    {
        if (offer is null)
            return;
        var payload = Cafe is { } cafe ? new Parameters().AddInt(CafeNote, (int)cafe) : null;
        Window(
            new Words(offer.loc_title),
            new()
            {
                Wall = "travel",
                Goods =
                [
                    BundleColumn(offer) with
                    {
                        Price = Price(offer) with { Buy = () => Buy(offer.pid, payload: payload) },
                    },
                ],
                Signs = SecondsLeft is null
                    ? null
                    : signs => signs.TimeLeft("", width: SignWidth).Get(out timerText).At(SignWidth / 2, 0),
            }
        );
    }

    protected override void OnTick() => timerText?.Show(FormatTimeLeft(SecondsLeft ?? 0), isLow: false);
}

/// <summary>Sells the bundle of the token event.</summary>
public sealed class PopupGlobalEventPack : PopupBonusPack;

/// <summary>Sells the bundle "Bread and salt" for the season's cafe.</summary>
public sealed class PopupGlobalEventOffer : PopupBonusPack
{
    private protected override StageId? Cafe => GlobalEventConfig.LATEST_SEASON;
}

/// <summary>
/// Sells the bundle "Bread and salt" for the cafe on Vellmar's shore, until two days after the player first saw it.
/// </summary>
public sealed class PopupVellmarOffer : PopupBonusPack
{
    private protected override StageId? Cafe => StageId.Vellmar;

    private protected override int? SecondsLeft => GameConfig.GetVellmarOfferETA();
}
