namespace Kettlorum.Game.Foodtruck;

/// <summary>What the player has done with the truck: in this tour, and in all before it.</summary>
public sealed class FoodtruckProgressController : OnePerGame<FoodtruckProgressController>
{
    public sealed class FoodtruckProgressDTO
    {
        public int FuelCollected;

        /// <summary>The fuel that was collected on the roads of this tour that are driven.</summary>
        public int FuelPrevCollected;

        /// <inheritdoc cref="FuelPrevCollected"/>
        public int DaysComplete;

        /// <summary>Roads begun.</summary>
        public int totalPlays;
        public int totalWins;

        /// <summary>The player has seen how the race ended.</summary>
        public bool CompleteEnEventAnim;
    }

    readonly Saved<FoodtruckProgressDTO> currentWeekEventDTO = new("%%currentWeekFTREventDTOoo%%", new());
    readonly Saved<FoodtruckProgressDTO> globalEventDTO = new("%%globalFTREventDTOoo%%", new());
    readonly Saved<bool> confirmEndGlobalEvent = new("%%globalFTRConfirmEndEvent%%", true);

    internal IEnumerable<string> SaveIds => [currentWeekEventDTO.Id, globalEventDTO.Id, confirmEndGlobalEvent.Id];

    FoodtruckProgressDTO Tour => currentWeekEventDTO.Value;
    FoodtruckProgressDTO Before => globalEventDTO.Value;
    static int DaysOfRoad => LevelManagerFoodtruck.instance.DayBest - 1;

    /// <summary>Fuel of this road.</summary>
    public int getCurrentFuelCollected => Tour.FuelCollected - Tour.FuelPrevCollected;

    /// <summary>Fuel of this tour.</summary>
    public int getTotalFuelCollected => Tour.FuelCollected;

    public int getCurrentDayComplete => Tour.DaysComplete;
    public int getTotalDayComplete => Tour.DaysComplete + Before.DaysComplete;

    /// <summary>How often a road was begun in this tour.</summary>
    public int getCurrentPlays => Tour.totalPlays;

    /// <summary>How many days were played in all tours together.</summary>
    public int getTotalPlays => Tour.totalPlays + Before.totalPlays;

    /// <summary>The player knows that the last race is over, and has not set out since.</summary>
    public bool isConfirmEndGlobalEvent => confirmEndGlobalEvent.Value;

    internal void OnLoadData(bool isNewVersion)
    {
        if (!isNewVersion)
            return;
        currentWeekEventDTO.Value = new();
        globalEventDTO.Value = new();
        confirmEndGlobalEvent.Value = true;
    }

    public void ConfirmInitPlayRoadEvent()
    {
        currentWeekEventDTO.Change(static tour =>
            (tour.CompleteEnEventAnim, tour.totalPlays) = (false, tour.totalPlays + 1)
        );
        confirmEndGlobalEvent.Value = false;
    }

    /// <summary>Money becomes fuel for the truck.</summary>
    public void AddFuelCollection(int value) => currentWeekEventDTO.Change(tour => tour.FuelCollected += value);

    public void ConfirmCompleteRoadEvent() =>
        currentWeekEventDTO.Change(static tour =>
            (tour.CompleteEnEventAnim, tour.FuelPrevCollected, tour.DaysComplete) = (
                false,
                tour.FuelCollected,
                tour.DaysComplete + DaysOfRoad
            )
        );

    public void ConfirmEndWeekEvent()
    {
        var tour = Tour;
        globalEventDTO.Change(all =>
        {
            all.DaysComplete += tour.DaysComplete + DaysOfRoad;
            all.totalPlays += tour.totalPlays;
            all.totalWins += tour.totalWins;
        });
        currentWeekEventDTO.Value = new();
        confirmEndGlobalEvent.Value = true;
    }

    public void ConfirmEndEventAnim() => currentWeekEventDTO.Change(static tour => tour.CompleteEnEventAnim = true);

    public bool IsConfirmEndEventAnim() => Tour.CompleteEnEventAnim;
}
