namespace Kettlorum.Tests.Foodtruck;

/// <summary>
/// The rules of the food truck's road: which kitchen is drawn, what the days require, and what the player keeps in the
/// end.
/// </summary>
public class RoadTests : Stage
{
    const string Basic = GameConfigFoodtruck.FREE_ROAD_PASS_ID;
    const string Golden = GameConfigFoodtruck.GOLDEN_ROAD_PASS_ID;

    static LevelManagerFoodtruck Road => LevelManagerFoodtruck.instance;
    static FoodtruckAwardController Gifts => FoodtruckAwardController.instance;
    static FoodtruckProgressController Progress => FoodtruckProgressController.instance;
    static SelectorMachinesFoodtruck Kitchen => FoodtruckManager.instance.selector_machines;

    public RoadTests()
    {
        Managers.Build();
        StartUp.SignInAndLoad();
        LevelManager.instance.Stage = StageId.FTR;
        FoodtruckManager.instance.IsFoodtruck = true;
    }

    [Theory]
    [InlineData("", 371857150)]
    [InlineData("abc", 1099313834)]
    [InlineData("00001-1-1-0", -94362292)]
    [InlineData("-94362292-SelectorCombinations", -1988711700)]
    public void Seed_of_a_road_never_changes(string text, int seed) => Assert.Equal(seed, RoadSeed.Of(text));

    [Fact]
    public void Road_starts_with_three_machines_and_gives_the_others_on_the_way()
    {
        Road.RefreshLevels();
        var machines = Kitchen.GetSelectionsMachines;
        var dishes = Kitchen.GetSelectionsProducts;
        Assert.Equal(8, machines.Count);
        Assert.All(
            machines.Take(3),
            static id => Assert.Equal(1, SpotManager.instance.GetItem(id)!.GetLevel(StageId.FTR))
        );
        Assert.All(
            machines.Skip(3),
            static id => Assert.Equal(0, SpotManager.instance.GetItem(id)!.GetLevel(StageId.FTR))
        );
        foreach (var level in (ReadOnlySpan<int>)[2, 3])
            Assert.Equal(
                FoodtruckPriceMachinesController
                    .instance.SpotsLevelPrices()
                    .Select(row => row.pricesInRow[level].coins),
                machines.Select(id => (int)SpotManager.instance.GetItem(id)!.GetLevelData(level)!.prices[0].cost_coins)
            );
        var gifts = Road.level_data.levels.Skip(1).Where(static day => day.gift_spot != "MacNone").ToList();
        Assert.Equal(machines.Skip(3), gifts.Select(static day => day.gift_spot));
        Assert.Equal(dishes.Skip(3), gifts.Select(static day => day.gift_product));
        Assert.True(gifts[0].level > 2);

        // After a restart, the road is the same. Once it's finished, the next one is different.
        Road.Day = 31;
        Gifts.SetUnlocked(Basic, true);
        var rules = Rules();
        Assert.Equal(3, Road.GetLevel(30)!.GetRules().Count);
        FoodtruckManager.instance.CheckData();
        Assert.Equal(machines, Kitchen.GetSelectionsMachines);
        Assert.Equal(rules, Rules());
        FoodtruckManager.instance.ConfirmCompleteRoad();
        Assert.Equal(
            (1, 0, 0),
            (
                Road.DayBest,
                SpotManager.instance.GetItem(machines[0])!.GetLevel(StageId.FTR),
                ProductManager.instance.GetItem(dishes[0])!.GetLevel(StageId.FTR)
            )
        );
        Road.RefreshLevels();
        Assert.NotEqual(machines, Kitchen.GetSelectionsMachines);
        Assert.NotEqual(rules, Rules());
        Assert.Equal(5, Road.level_data.levels.Count(static day => day.gift_spot != "MacNone"));

        static List<string> Rules() => [.. Road.level_data.levels.Skip(1).SelectMany(static day => day.GetRules())];
    }

    [Theory]
    [InlineData(3)]
    [InlineData(5)]
    [InlineData(7)]
    public void Hearts_of_a_tour_are_enough_for_a_road_whose_days_are_all_won_at_once(int table) =>
        Assert.InRange(
            LevelManagerFoodtruck
                .CreateLevels(new($"foodtruck/levels_{table}.json"))!
                .levels.Sum(static day => day.consume),
            30,
            50
        );

    [Fact]
    public void Road_is_the_same_after_a_restart()
    {
        FoodtruckEventController.instance.CheckNewEvent();
        Road.RefreshLevels();
        Gifts.SetUnlocked(Basic, true);
        Road.Day = 12;
        Gifts.SetLastLevel(Basic, 11);
        Gifts.SetLastClaimed(Basic, 9);
        Progress.AddFuelCollection(900);
        Loop.Reset();
        Managers.Build();
        StartUp.SignInAndLoad();
        Road.RefreshLevels();
        Assert.Equal(
            (12, 1, true, 11, 9, 900),
            (
                Road.Day,
                SpotManager.instance.GetItem(Kitchen.GetSelectionsMachines[0])!.GetLevel(StageId.FTR),
                Gifts.GetIsUnlocked(Basic),
                Gifts.GetLastLevel(Basic),
                Gifts.GetLastClaimed(Basic),
                Progress.getCurrentFuelCollected
            )
        );
    }

    [Fact]
    public void Tour_adds_up_the_days_and_the_fuel_of_its_roads()
    {
        Gifts.SetUnlocked(Basic, true);
        Gifts.SetUnlocked(Golden, true); // This is still the same road, so it only counts once.
        Progress.AddFuelCollection(900);
        Road.Day = 31;
        FoodtruckManager.instance.ConfirmCompleteRoad();
        Assert.Equal(
            (30, 0, 900),
            (Progress.getCurrentDayComplete, Progress.getCurrentFuelCollected, Progress.getTotalFuelCollected)
        );
        Assert.False(Gifts.GetIsUnlocked(Basic));

        Gifts.SetUnlocked(Basic, true);
        Road.Day = 11;
        BalanceManager.instance.AddCurrency(CurrencyId.CoinsFTR, 70, "");
        FoodtruckManager.instance.ConfirmEndWeekEvent();
        Assert.Equal(
            (0, 40, 0, 2, 0),
            (
                Progress.getCurrentDayComplete,
                Progress.getTotalDayComplete,
                Progress.getCurrentPlays,
                Progress.getTotalPlays,
                Owned(CurrencyId.CoinsFTR)
            )
        );
    }

    [Theory]
    [InlineData(0)]
    [InlineData(7 * 364)] // After the last tour with a name of its own.
    public void New_race_fills_up_the_hearts_to_fifty_but_takes_none_away(int days)
    {
        Calendar.Advance(TimeSpan.FromDays(days));
        FTR_SaveSystem.instance.LoadWinners(static (_, _) => { });
        var tours = FoodtruckEventController.instance;
        BalanceManager.instance.AddCurrency(CurrencyId.EnergyFTR, 80 - Owned(CurrencyId.EnergyFTR), "");
        tours.CheckNewEvent();
        BalanceManager.instance.AddCurrency(CurrencyId.FuelFTR, 5, "");
        Assert.Equal((80, 5), (Owned(CurrencyId.EnergyFTR), Owned(CurrencyId.FuelFTR)));

        // The race ends while the game is running.
        BalanceManager.instance.SubstractCurrency(CurrencyId.EnergyFTR, 60);
        Calendar.Advance(TimeSpan.FromDays(28));
        FTR_SaveSystem.instance.LoadWinners(static (_, _) => { });
        Assert.True(tours.IsNewSeason() && tours.HasRemoteEventConfig());
        FoodtruckManager.instance.ConfirmEndWeekEvent();
        for (var road = 0; road < 2; road++)
        {
            tours.CheckNewEvent();
            Assert.Equal((50 - road, 0), (Owned(CurrencyId.EnergyFTR), Owned(CurrencyId.FuelFTR)));
            BalanceManager.instance.SubstractCurrency(CurrencyId.EnergyFTR, 1);
            tours.ConfirmCompleteRoadEvent();
        }
    }

    [Theory]
    [InlineData(-9500)]
    [InlineData(40)]
    [InlineData(365)]
    public void Temporarily_wrong_clock_costs_no_truck_coins_fuel_or_hearts(int days)
    {
        FoodtruckEventController.instance.CheckNewEvent();
        BalanceManager.instance.AddCurrency(CurrencyId.CoinsFTR, 700, "");
        BalanceManager.instance.AddCurrency(CurrencyId.FuelFTR, 900, "");
        foreach (var shift in (ReadOnlySpan<int>)[days, -days])
        {
            Calendar.Advance(TimeSpan.FromDays(shift));
            StartUp.Load();
        }
        Assert.Equal(
            (700, 900, 50),
            (Owned(CurrencyId.CoinsFTR), Owned(CurrencyId.FuelFTR), Owned(CurrencyId.EnergyFTR))
        );
    }

    [Fact]
    public void Tour_is_restored_after_another_one_that_only_a_wrong_clock_had_started()
    {
        var tours = FoodtruckEventController.instance;
        Enter(days: 0);
        Road.RefreshLevels();
        Gifts.SetUnlocked(Basic, true);
        Road.Day = 12;
        BalanceManager.instance.AddCurrency(CurrencyId.CoinsFTR, 700, "");
        BalanceManager.instance.AddCurrency(CurrencyId.FuelFTR, 900, "");
        var machine = SpotManager.instance.GetItem(Kitchen.GetSelectionsMachines[0])!;
        var hearts = Owned(CurrencyId.EnergyFTR);
        machine.UpgradeMax(StageId.FTR);
        var before = State();

        Enter(days: 365);
        Assert.Equal(
            (1, 0, 0, false),
            (Road.DayBest, Owned(CurrencyId.CoinsFTR), machine.GetLevel(StageId.FTR), Gifts.GetIsUnlocked(Basic))
        );
        Enter(days: -364);
        Assert.Equal((before, hearts), (State(), Owned(CurrencyId.EnergyFTR)));
        Assert.False(FoodtruckManager.IsNewSeason());

        string State() =>
            string.Join(
                ' ',
                [
                    Road.Day,
                    Owned(CurrencyId.CoinsFTR),
                    Owned(CurrencyId.FuelFTR),
                    machine.GetLevel(StageId.FTR),
                    Gifts.GetIsUnlocked(Basic),
                    Progress.getCurrentPlays,
                    .. Kitchen.GetSelectionsMachines,
                ]
            );

        void Enter(int days)
        {
            Calendar.Advance(TimeSpan.FromDays(days));
            FTR_SaveSystem.instance.LoadWinners(static (_, _) => { });
            if (tours.IsNewSeason())
                FoodtruckManager.instance.ConfirmEndWeekEvent();
            tours.CheckNewEvent();
        }
    }

    [Theory]
    [InlineData("2026-02-05T23:59:59Z", "")]
    [InlineData("2026-02-06T00:00:00Z", "first")]
    [InlineData("2026-02-20T00:00:00Z", "first")]
    [InlineData("2026-03-01T00:00:00Z", "second")]
    public void First_tour_of_the_list_that_is_running_counts(string now, string tour)
    {
        Tracking.instance.SetRemoteValue(
            "foodtruck_events_config2",
            """
            [{"tournament_id":"first","start_time_iso":"2026-02-06T00:00:00.000Z","num_cycles":2,"duration_sg":604800},
             {"tournament_id":"second","start_time_iso":"2026-02-13T00:00:00.000Z","num_cycles":4,"duration_sg":604800}]
            """
        );
        var tours = new FTREventConfig();
        tours.OnRemoteUpdate();
        Calendar.Advance(DateTimeOffset.Parse(now, System.Globalization.CultureInfo.InvariantCulture) - Clock.UtcNow);
        Assert.Equal(tour, tours.GetCurrentTournamentID());
    }

    /// <summary>Checks the real schedule for the next twenty years.</summary>
    [Fact]
    public void Food_truck_always_has_a_tour()
    {
        var tours = FoodtruckEventController.instance;
        for (var week = 0; week < 52 * 20; week++)
        {
            Assert.NotEqual("", tours.GetCurrentTournamentID());
            Calendar.Advance(TimeSpan.FromDays(7));
        }
    }
}
