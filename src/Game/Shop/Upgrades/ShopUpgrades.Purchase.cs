namespace Kettlorum.Game;

/// <remarks>The purchase. It is over before anything of it is shown.</remarks>
public sealed partial class ShopUpgrades
{
    const string Sink = TrackingAnalManager.SINK_UPGRADES;

    readonly DoubleClick purchase = new();

    /// <summary>What was missing is there now: buys what the player wanted.</summary>
    public void ForceUpgrade() => Upgrade();

    public void Upgrade()
    {
        if (Selected is not { } spot || spot.GetNextLevelData() is not { } next) return;
        var price = FullPriceOf(spot, next);
        if (!Pay(spot, price)) return;
        SpotManager.instance.Upgrade(spot.Id, Cafe);
        Report(spot, price);
        SaveManager.instance.Save(saveCloud: false, "");
        Present(spot, price);
    }

    bool Pay(SpotDTO spot, SpotPrice price) => price.Vouchers > 0
        ? Window.Afford(spot.Id, price.Vouchers)
        : Window.Afford(spot.Id, Sink, price.Coins, price.Gems, 0, 0, cont_price_box_upgrade[price.Parts[0].currency_id], cont_price_box_upgrade[CurrencyId.Gems]);

    /// <summary>Tells achievements, missions and the books.</summary>
    static void Report(SpotDTO spot, SpotPrice price)
    {
        if (SpotManager.instance.GetUpgradesProgress(Cafe) >= 1) AwardManager.instance.SetTrackCurrent(AwardTrackerId.BoughtAll, 1, track: true);
        var cafe = new Parameters().AddString("stage", $"{Cafe}");
        if (IsMachine(spot.Id))
        {
            if (spot.IsMaxed(Cafe)) Count("UpgradeFullMachine", cafe);
            Count("UpgradeMachineAnySt");
        }
        else if (SpotDTO.IsArcade(spot.Id)) Count("BuyArcade", cafe.AddString("machine", spot.Id));
        var item = IsMachine(spot.Id) ? "machine" : SpotDTO.IsArcade(spot.Id) ? "arcade" : SpotDTO.IsComfort(spot.Id) ? spot.Id : "none";
        TrackingAnalManager.Instance.RegisterSpendVC(item, price.Parts, Sink);

        static void Count(string track, Parameters? where = null) => LocalTracking.Register_AddValue(LocalTracking.GetChecksum(track, where), 1);
    }

    void Present(SpotDTO spot, SpotPrice price)
    {
        item_upgraded_id = spot.Id;
        Open();
        Window.Chachin(btn_upgrade_box_upgrade.Object.WorldPosition + new Vector2(0, 40), price.Parts);
        GuideManager.instance.HideGuide(GuideManager.GuideId.ShopUpgrade);
        if (Window.flag_guide_upgrade)
        {
            GuideManager.instance.ShowGuide(GuideManager.GuideId.ShopClose);
            GuideManager.instance.ShowGuideDelayed(.5f);
        }
        if (price.Vouchers > 0) GuideManager.instance.HideGuide(GuideManager.GuideId.Vouchers);
    }
}
