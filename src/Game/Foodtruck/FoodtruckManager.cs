namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Start here. The food truck drives along a road of thirty days. <see cref="LevelManagerFoodtruck"/> manages the days,
/// <see cref="SelectorMachinesFoodtruck"/> chooses a random kitchen for each road, and <see
/// cref="FoodtruckAwardController"/> handles the gifts beside the road. After the last day, the trucks race for the cup
/// of the tour (<see cref="FoodtruckEventController"/>). This class coordinates them: it gives them the same random
/// seed, and makes all of them end a road or a race together.
/// </summary>
/// <remarks>
/// Some identifiers use other terms: a tour is also called a tournament or an event, and its race a season or a week.
/// </remarks>
public sealed class FoodtruckManager : OnePerGame<FoodtruckManager>
{
    /// <summary>
    /// The version of the truck's saved data. If a save has another version, all of this data is reset.
    /// </summary>
    const int version = 1;

    public SelectorMachinesFoodtruck selector_machines { get; } = new();

    readonly EarlierRaces toursBefore = new();
    readonly Saved<int> currentVersion = new("$$FoodtruckManagerCurrentVersion$$", -1);
    readonly Saved<bool> firstRulesView = new("$$FoodtruckFirstRulesView$$", false);

    /// <summary>The seed that was last written to the log, which crash reports include.</summary>
    int baseSeed_loaded;

    /// <summary>True if the player has come from the map of cafes and hasn't played a day since.</summary>
    public bool isFirstTimeEntering = true;

    /// <summary>True once the rules have been shown.</summary>
    public bool RulesFirstView
    {
        get => firstRulesView.Value;
        set => firstRulesView.Value = value;
    }

    /// <summary>True while the player is on the truck's road.</summary>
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

    /// <summary>
    /// Returns a random number generator for one purpose. The same road, day and purpose always produce the same
    /// numbers.
    /// </summary>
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

    /// <summary>Returns true if the race that the player joined is over.</summary>
    public static bool IsNewSeason() =>
        FoodtruckEventController.instance.IsNewSeason() || FoodtruckTimerEventController.instance.IsEndTime;

    /// <summary>Chooses a kitchen for this road if it has none yet.</summary>
    public void CheckData() => selector_machines.CheckData();

    public string GetMachineOnSpot(int posSpot) => selector_machines.GetMachineOnSpot(posSpot);

    public string GetDecoIdOnSpot(int posDeco) => selector_machines.GetDecoId(posDeco);

    /// <summary>Called when the player has finished the road and wants to start another.</summary>
    public void ConfirmCompleteRoad()
    {
        selector_machines.ResetData();
        FoodtruckProgressController.instance.ConfirmCompleteRoadEvent(); // Must come before the days are reset.
        LevelManagerFoodtruck.instance.ResetData();
        FoodtruckEventController.instance.ConfirmCompleteRoadEvent();
        FoodtruckAwardController.instance.ResetData();
        SaveManager.instance.Save(saveCloud: false, "truck-road");
    }

    /// <summary>Called when the race is over and the player has seen the result.</summary>
    public void ConfirmEndWeekEvent()
    {
        toursBefore.StoreCurrent();
        selector_machines.ResetData();
        FoodtruckProgressController.instance.ConfirmEndWeekEvent();
        LevelManagerFoodtruck.instance.ResetData();
        FoodtruckEventController.instance.ConfirmEndWeekEvent();
        FoodtruckAwardController.instance.ResetData();
        toursBefore.RestoreCurrent();
        SaveManager.instance.Save(saveCloud: false, "truck-tour");
    }

    /// <summary>Reloads the map, which then shows the new road.</summary>
    public static void NewFoodtruckTransition()
    {
        LevelManager.instance.Stage = StageId.FTR;
        ScreenStageLoader.LEVEL_STAGE_SELECTION = ScreenStageLoader.LEVEL_STAGE.FOODTRUCK;
        GameManager.instance.GotoScene("StageLoader");
    }
}
