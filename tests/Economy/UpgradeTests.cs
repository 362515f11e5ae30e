namespace Kettlorum.Tests.Economy;

public class UpgradeTests : Evening
{
    [Fact]
    public void Cafes_of_one_group_share_the_highest_level_of_a_machine()
    {
        Begin([Spot("Grill", 1, 4, StageId.Usa, StageId.Brazil)]);
        var grill = Spots.GetItem("Grill")!;
        Assert.True(Spots.Upgrade("Grill", StageId.Usa));
        Assert.Equal((2, 2), (grill.GetLevel(StageId.Brazil), Saves.GetDataInt("_GrillBrazil")));
        Assert.Equal(0, grill.GetLevel(StageId.Japan));

        Saves.SetData("_GrillBrazil", 99);
        StartUp.Load();
        Assert.Equal(4, grill.GetLevel(StageId.Usa));
        Assert.False(Spots.Upgrade("Grill", StageId.Usa));

        grill.Reset(StageId.Brazil);
        StartUp.Load();
        Assert.Equal(1, grill.GetLevel(StageId.Usa));
    }

    [Fact]
    public void Upgrade_that_is_not_saved_is_lost_on_the_next_load()
    {
        Begin([Spot("Grill", 1)]);
        var grill = Spots.GetItem("Grill")!;
        Assert.True(grill.Upgrade(StageId.Usa, saveOnDisk: false));
        Assert.Equal((2, false), (grill.GetLevel(), grill.IsEnter));
        StartUp.Load();
        Assert.Equal(1, grill.GetLevel());
    }

    [Theory]
    [InlineData("", StageId.Japan, "_GrillJapan")]
    [InlineData("Feast", StageId.Japan, "_FeastJapan")]
    [InlineData("Feast", StageId.XMAS21, "_Feast")]
    public void Machines_of_festive_cafes_can_share_a_save_entry(string shared, StageId stage, string expected)
    {
        var grill = Spot("Grill");
        grill.override_item_save_string_id = shared;
        Assert.Equal(expected, grill.SaveId(stage));
    }

    /// <summary>Two machines that name each other as partners are upgraded once, not up to the last level.</summary>
    [Fact]
    public void Partner_machines_are_upgraded_together()
    {
        var ginger = Spot("Ginger", 1);
        var rosa = Spot("Rosa", 1);
        var late = Spot("Late", 4);
        ginger.upgradeDualityId = ["Rosa", "nobody"];
        rosa.upgradeDualityId = ["Ginger", "Late"];
        Begin([ginger, rosa, late]);
        Spots.Upgrade("Ginger", StageId.Usa);
        Assert.Equal((2, 2, 4), (ginger.GetLevel(), rosa.GetLevel(), late.GetLevel()));
        Assert.True(ginger.IsEnter && rosa.IsEnter && late.IsEnter);
        StartUp.Load();
        Assert.Equal((2, 2), (ginger.GetLevel(), rosa.GetLevel()));
    }

    [Fact]
    public void Upgrade_event_reports_the_old_and_the_new_level()
    {
        Begin([Spot("Grill", 1, maxLevel: 2)]);
        var grill = Spots.GetItem("Grill")!;
        var changes = new List<(SpotLevelDTO?, SpotLevelDTO?)>();
        Spots.onItemChange += (previous, current) => changes.Add((previous, current));
        Assert.Same(grill.levels[2], Assert.Single(Spots.GetUpgrades(StageId.Usa)));
        Assert.True(Spots.UpgradeMax("Grill", StageId.Usa));
        Assert.False(Spots.UpgradeMax("Grill", StageId.Usa));
        Assert.Equal([(grill.levels[1], grill.levels[2])], changes);
        Assert.Null(Assert.Single(Spots.GetUpgrades(StageId.Usa)));
    }

    [Fact]
    public void Vip_pass_lends_the_best_wifi_and_prevents_buying_it()
    {
        Begin([Spot("Wifi", 1), Spot("Grill", 1)]);
        VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch();
        Assert.Equal((4, 1), (Spots.GetItem("Wifi")!.GetLevel(), Spots.GetItem("Grill")!.GetLevel()));
        Assert.False(Spots.Upgrade("Wifi", StageId.Usa));
        VipPassManager.instance.last_show = 0;
        Assert.Equal(1, Spots.GetItem("Wifi")!.GetLevel());
        Assert.True(Spots.Upgrade("Wifi", StageId.Usa));
    }

    [Fact]
    public void Best_wifi_bought_during_the_vip_pass_is_kept_afterwards()
    {
        Begin([Spot("Wifi", 1)]);
        VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch();
        Assert.True(Spots.UpgradeMax("Wifi", StageId.Usa));
        VipPassManager.instance.last_show = 0;
        StartUp.Load();
        Assert.Equal(4, Spots.GetItem("Wifi")!.GetLevel());
    }

    [Fact]
    public void Attractions_have_three_levels_that_cost_gems()
    {
        var swing = Spot("ArcadeSwing", maxLevel: 1);
        swing.fab_data!.Add(new ServicerSpotData());
        Begin([swing]);
        Assert.Equal([10, 15, 20], swing.levels[1..].Select(level => level.GetCostGems(StageId.Usa)));
        Assert.Equal([0, 0, 0], swing.levels[1..].Select(level => level.GetCostCoins(StageId.Usa)));
        Assert.Equal([0, 2, 4, 6, 6], Enumerable.Range(0, 5).Select(swing.fab_data!.Get<ServicerSpotData>()!.GetPrice));
    }

    [Theory]
    [InlineData("Grill", StageId.Usa, 100, 25, 5)]
    [InlineData("Grill", StageId.Japan, 99999, 99999, 99999)]
    [InlineData("Wifi", StageId.Usa, 0, 25, 0)]
    [InlineData("ArcadeSwing", StageId.Usa, 0, 25, 0)]
    public void Upgrade_price_depends_on_the_cafe(string id, StageId stage, float coins, float gems, float tickets)
    {
        Begin();
        var level = new SpotLevelDTO { id = id, prices = [new(StageId.Usa, 100, 25, 5)] };
        Assert.Equal(
            (coins, gems, tickets),
            (level.GetCostCoins(stage), level.GetCostGems(stage), level.GetCostDecoTickets(stage))
        );
    }

    [Fact]
    public void Progress_counts_machines_beyond_the_first_level()
    {
        Begin([Spot("Grill", 3), Spot("Fryer", 0), Spot("Wifi", 4), Spot("BeautyUsa", 4), Spot("ArcadeSwing", 4)]);
        Assert.Equal(2 / 3f, Spots.GetMachinesProgress(StageId.Usa));
        Assert.Equal(11 / 16f, Spots.GetUpgradesProgress(StageId.Usa));
        Assert.Equal(0, Spots.GetMachinesProgress(StageId.Japan));
        Assert.False(Spots.ChangedMachinesProgress(StageId.Usa));
        Spots.Upgrade("Grill", StageId.Usa);
        Assert.True(Spots.ChangedMachinesProgress(StageId.Usa));
    }

    [Fact]
    public void Machines_of_extensions_and_old_versions_are_copied_into_the_list()
    {
        var more = SceneObject.BuildDetached(
            "more",
            static root => root.Add(new SpotManager { items = [Spot("Wok", 2)] })
        );
        SceneObject.Build(
            "spots",
            root =>
                root.Add(
                    new SpotManager
                    {
                        items = [Spot("Grill")],
                        extensions = [more],
                        old_extension = [more],
                    }
                )
        );
        Begin();
        Assert.Equal(["Grill", "Wok"], Spots.GetItems(StageId.Usa).Select(spot => spot.Id));
        Assert.Equal("Wok", Spots.GetItem("Wok")!.levels[0].id);
        Assert.Equal(2, Assert.Single(Spots.GetOldItems(StageId.Usa)).GetLevel(StageId.Usa));
        Assert.NotSame(Spots.GetItem("Wok"), Spots.GetOldItem("Wok"));
    }
}
