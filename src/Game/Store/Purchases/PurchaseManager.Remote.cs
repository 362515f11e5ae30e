using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Store;

/// <remarks>This file applies remote configuration to the products.</remarks>
public sealed partial class PurchaseManager
{
    const int Day = 86400;

    /// <summary>
    /// How many offers for first-time buyers the player has bought, by kind of product. Only the first number, which is
    /// for gems, is in use.
    /// </summary>
    readonly Saved<List<int>> count_ft = new("_count_ft", [0, 0, 0]);

    bool? is_ft_mode;

    /// <summary>
    /// True if players get more gems for their money the first time they buy some ("FT" means first time). Read from
    /// remote configuration once per session.
    /// </summary>
    public bool IsFtMode => is_ft_mode ??= GameConfig.IsOn("iap_ft_mode");

    public bool IsFtAvailable(ShopCategoryId cat) =>
        IsFtMode && cat == ShopCategoryId.Gems && count_ft.Value is not [> 0, ..];

    public void OnBuyProductIDSucceedFT(ShopCategoryId cat)
    {
        if (cat == ShopCategoryId.Gems)
            count_ft.Value = count_ft.Value is [var gems, .. var others] ? [gems + 1, .. others] : [1, 0, 0];
    }

    void OnRemoteUpdate()
    {
        Fukubukuro.iap_preset.Tune(new(Tracking.instance.GetRemoteValue("iap_offer2_chances")));
        Fukubukuro.ads_preset.Tune(new(Tracking.instance.GetRemoteValue("iap_fukuads_chances")));
        TuneSupplies(GameConfig.PID_ISTARTERPACK_V6);
        TuneSupplies(GameConfig.PID_IMEGAPACK_V6);
        // These two are offered side by side in one window, so they have the same duration.
        foreach (
            var offer in new[] { GameConfig.PID_ISTARTERPACK_V6_OP1, GameConfig.PID_ISTARTERPACK_V6_OP2 }
                .Select(FindOffer3)
                .OfType<OfferDTO3>()
        )
            offer.duration.duration = Tracking.instance.GetRemoteValue("iap_starterPack_type") switch
            {
                "0" => -1,
                "1" => 3 * Day,
                "2" => 7 * Day,
                _ => offer.duration.duration,
            };
    }

    /// <summary>
    /// Lets remote configuration replace the supplies in a bundle, either with a fixed number of baskets or with a
    /// period in which days cost none.
    /// </summary>
    void TuneSupplies(string pid)
    {
        var type = Tracking.instance.GetRemoteValue("iap_offer3_type");
        if (FindOffer3(pid) is not { } bundle || type is not ("0" or "1"))
            return;
        var isFreeTime = type == "1";
        var supplies = new CurrencySTO(CurrencyId.Ingredients, isFreeTime ? 0 : 100);
        bundle.rewards =
        [
            .. bundle.rewards.Select(reward => reward.currency_id == CurrencyId.Ingredients ? supplies : reward),
        ];
        bundle.refills = isFreeTime ? [BalanceManager.UnlimitedRefillId.Ingredients3H] : [];
    }
}
