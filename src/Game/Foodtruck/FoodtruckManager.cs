namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Begin here. The food truck drives a road of thirty days: <see cref="LevelManagerFoodtruck"/> knows them, <see cref="SelectorMachinesFoodtruck"/> draws
/// the kitchen of each road, <see cref="FoodtruckAwardController"/> the gifts at its side. Behind the last day the trucks race for the cup of the tour
/// (<see cref="FoodtruckEventController"/>). This is the hub: it gives all of them the same luck, and ends roads and tours for all at once.
/// </summary>
/// <remarks>Fixed names have other words for it: a tour is also a tournament or an event, its race a season or a week.</remarks>
public sealed class FoodtruckManager : OnePerGame<FoodtruckManager>
{
    /// <summary>The version of what is saved for the truck. With another one, all of it begins anew.</summary>
    const int version = 1;

    public SelectorMachinesFoodtruck selector_machines { get; } = new();

    readonly ToursBefore toursBefore = new();
    readonly Saved<int> currentVersion = new("$$FoodtruckManagerCurrentVersion$$", -1);
    readonly Saved<bool> firstRulesView = new("$$FoodtruckFirstRulesView$$", false);

    /// <summary>The seed that a crash report would name.</summary>
    int baseSeed_loaded;

    /// <summary>The player has come from the map, and has not played since.</summary>
    public bool isFirstTimeEntering = true;

    /// <summary>The rules were shown once.</summary>
    public bool RulesFirstView
    {
        get => firstRulesView.Value;
        set => firstRulesView.Value = value;
    }

    /// <summary>The player is on the road.</summary>
    public bool IsFoodtruck
    {
        get => DayKind.Today is TruckDay;
        set
        {
            if (value != IsFoodtruck)
                DayKind.Today = DayKind.Of(
                    value ? ScreenGameLoader.Destination.Foodtruck : ScreenGameLoader.Destination.Single
                );
        }
    }

    public static string BaseSeed => $"00001-{version}";

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 3);

    void OnLoadData()
    {
        var isNewVersion = currentVersion.Value != version;
        if (isNewVersion)
        {
            RulesFirstView = false;
            currentVersion.Value = version;
            selector_machines.ResetData();
        }
        FoodtruckProgressController.instance.OnLoadData(isNewVersion);
        FoodtruckAwardController.instance.OnLoadData(isNewVersion);
        FoodtruckEventController.instance.OnLoadData(isNewVersion);
        LevelManagerFoodtruck.instance.OnLoadData(isNewVersion);
        if (isNewVersion)
            SaveManager.instance.Save(saveCloud: false, "truck-version");
    }

    /// <summary>Luck for one purpose. The same road, day and purpose always draw the same.</summary>
    public Random GetCurrentRandom(string contextId)
    {
        var seedString =
            $"{BaseSeed}-{LevelManagerFoodtruck.instance.Day}-{FoodtruckProgressController.instance.getTotalPlays}";
        var seed = RoadSeed.Of(seedString);
        if (seed != baseSeed_loaded)
        {
            baseSeed_loaded = seed;
            Tracking.LogKey("baseSeedFoodtruck", seedString);
        }
        return new(RoadSeed.Of($"{seed}-{contextId}"));
    }

    /// <summary>The race that the player drove in is over.</summary>
    public static bool IsNewSeason() =>
        FoodtruckEventController.instance.IsNewSeason() || FoodtruckTimerEventController.instance.IsEndTime;

    /// <summary>Makes sure that this road has a kitchen.</summary>
    public void CheckData() => selector_machines.CheckData();

    public string GetMachineOnSpot(int posSpot) => selector_machines.GetMachineOnSpot(posSpot);

    public string GetDecoIdOnSpot(int posDeco) => selector_machines.GetDecoId(posDeco);

    /// <summary>The road is driven, and the player wants another.</summary>
    public void ConfirmCompleteRoad()
    {
        selector_machines.ResetData();
        FoodtruckProgressController.instance.ConfirmCompleteRoadEvent(); // Before the days forget how far he has come.
        LevelManagerFoodtruck.instance.ResetData();
        FoodtruckEventController.instance.ConfirmCompleteRoadEvent();
        FoodtruckAwardController.instance.ResetData();
        SaveManager.instance.Save(saveCloud: false, "truck-road");
    }

    /// <summary>The race is over, and the player knows how it ended.</summary>
    public void ConfirmEndWeekEvent()
    {
        toursBefore.Leave();
        selector_machines.ResetData();
        FoodtruckProgressController.instance.ConfirmEndWeekEvent();
        LevelManagerFoodtruck.instance.ResetData();
        FoodtruckEventController.instance.ConfirmEndWeekEvent();
        FoodtruckAwardController.instance.ResetData();
        toursBefore.ComeBack();
        SaveManager.instance.Save(saveCloud: false, "truck-tour");
    }

    /// <summary>Onto the road once more, which is drawn anew by then.</summary>
    public static void NewFoodtruckTransition()
    {
        LevelManager.instance.Stage = StageId.FTR;
        ScreenStageLoader.LEVEL_STAGE_SELECTION = ScreenStageLoader.LEVEL_STAGE.FOODTRUCK;
        GameManager.instance.GotoScene("StageLoader");
    }
}
