namespace Kettlorum.Game.Store;

/// <summary>
/// Sells a small and a big breakfast to new players. Beside them, the cook stretches from time to time.
/// </summary>
public sealed class PopupStarterPack : PopupOffer
{
    const float YawnEvery = 5;

    static readonly string[] bundles = [GameConfig.PID_ISTARTERPACK_V6_OP1, GameConfig.PID_ISTARTERPACK_V6_OP2];

    TimeSign? txt_timer;
    PurchaseManager.OfferDTO3? offer;

    protected override void Fill()
    {
        var store = PurchaseManager.instance;
        offer = store.FindOffer3(bundles[0]);
        Window(
            "offer_starter_title",
            new()
            {
                Wall = "morning",
                Goods = [.. bundles.Select(store.FindOffer3).OfType<PurchaseManager.OfferDTO3>().Select(BundleColumn)],
                Host = (150, BuildFigure(GenderManager.instance.IsBoy ? "boy" : "girl", "fidget-stretch", YawnEvery)),
                Signs = offer is { duration.duration: > 0 }
                    ? signs => signs.TimeLeft("", width: SignWidth).Get(out txt_timer).At(SignWidth / 2, 0)
                    : null,
            }
        );
    }

    protected override void OnTick() => txt_timer?.Show(FormatTimeLeft(offer?.duration.GetETA() ?? 0), isLow: false);
}
