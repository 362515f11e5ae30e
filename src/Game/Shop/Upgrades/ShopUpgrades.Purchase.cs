namespace Kettlorum.Game.Shop;

/// <remarks>
/// This file handles the purchase of the next level. The purchase is completed before its animation starts.
/// </remarks>
public sealed partial class ShopUpgrades
{
    const string Sink = TrackingAnalManager.SINK_UPGRADES;

    /// <summary>The price of one food truck coin, in gems.</summary>
    const float GemsPerRoadCoin = .002f;

    DoubleClick purchase = new();

    /// <summary>
    /// Called when the player has exchanged gems for the coins that were missing. Buys what they wanted.
    /// </summary>
    public void ForceUpgrade() => Upgrade();

    public void Upgrade()
    {
        if (Selected is not { } spot || spot.GetNextLevelData() is not { } next)
            return;
        var price = FullPriceOf(spot, next);
        if (price != shown_price)
        {
            // An offer has ended while the page was open. The player must see the new price before they pay it.
            ListAgain();
            return;
        }
        OfferRoadCoins(new(DayKind.Today.Coins, price.Coins));
        var gains = GetSpotStats(spot);
        if (!Checkout.Sell(ItemOf(spot.Id), Sink, ToPay(price), () => SpotManager.instance.Upgrade(spot.Id, Cafe)))
            return;
        Report(spot);
        Present(spot, price, gains);
    }

    Price ToPay(SpotPrice price) =>
        new([
            .. price.Parts.Select(part => new MallerManager.AffordDTO(part, cont_price_box_upgrade[part.currency_id])),
        ])
        {
            ParticleOrigin = btn_upgrade_box_upgrade.Object.WorldPosition + new Vector2(0, 40),
        };

    /// <summary>Offers food truck coins for gems, if the player doesn't have enough of them.</summary>
    void OfferRoadCoins(CurrencySTO cost)
    {
        if (cost.currency_id != CurrencyId.CoinsFTR || BalanceManager.instance.CanAffordCurrency(cost))
            return;
        PopupManager.instance.ShowPopup<PopupExchangeBuy>(
            PopupId.PopupExchangeGems,
            popup =>
                popup.SetData(
                    cost.value,
                    GemsPerRoadCoin,
                    cost.currency_id,
                    "no_coins_ftr",
                    "UpgradeMachineFoodtruck",
                    ForceUpgrade,
                    forceUpdateBalance: false,
                    Sink
                )
        );
    }

    /// <summary>The category of the purchase in analytics.</summary>
    static string ItemOf(string spot) =>
        SpotDTO.IsMachine(spot) ? "machine"
        : SpotDTO.IsArcade(spot) ? "arcade"
        : SpotDTO.IsWifiOrWarranty(spot) ? spot
        : "none";

    static int FullyUpgradedCafes =>
        LevelManager.instance.stages.Count(static cafe => SpotManager.instance.GetUpgradesProgress(cafe.stage_id) >= 1);

    /// <summary>Reports the purchase to the missions that count such purchases.</summary>
    static void Report(SpotDTO spot)
    {
        if (SpotDTO.IsMachine(spot.Id))
        {
            if (spot.IsMaxed(Cafe))
                MissionCount.UpgradeFullMachine.Add(1, Cafe);
            MissionCount.UpgradeMachineAnySt.Add(1);
        }
        else if (SpotDTO.IsArcade(spot.Id))
            MissionCount.BuyArcade.Add(1, Cafe, spot.Id);
    }

    void Present(SpotDTO spot, SpotPrice price, List<ShopBoxUpgradeStat.ShopItemUpgradeStatDTO> gains)
    {
        item_upgraded_id = spot.Id;
        bought.Add(spot.Id);
        ListAgain();
        just_bought_id = spot.Id;
        Celebrate(spot, gains);
        GuideManager.instance.HideGuide(GuideManager.GuideId.ShopUpgrade);
        if (Window.flag_guide_upgrade)
        {
            GuideManager.instance.ShowGuide(GuideManager.GuideId.ShopClose);
            GuideManager.instance.ShowGuideDelayed(CelebrationSeconds);
        }
        if (price.Vouchers > 0)
            GuideManager.instance.HideGuide(GuideManager.GuideId.Vouchers);
    }
}
