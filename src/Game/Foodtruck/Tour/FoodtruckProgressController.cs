namespace Kettlorum.Game.Foodtruck;

/// <summary>What the player has achieved with the truck, during the current race and in all races before it.</summary>
public sealed class FoodtruckProgressController : OnePerGame<FoodtruckProgressController>
{
    public sealed class FoodtruckProgressDTO
    {
        public int FuelCollected;

        /// <summary>Fuel collected on finished roads of the current race.</summary>
        public int FuelPrevCollected;

        /// <summary>Days won on finished roads.</summary>
        public int DaysComplete;

        /// <summary>The number of roads started. A road starts when the player buys a ticket for it.</summary>
        public int totalPlays;
        public int totalWins;

        /// <summary>True once the player has seen how the race ended.</summary>
        public bool CompleteEnEventAnim;
    }

    readonly Saved<FoodtruckProgressDTO> currentWeekEventDTO = new("%%currentWeekFTREventDTOoo%%", new());
    readonly Saved<FoodtruckProgressDTO> globalEventDTO = new("%%globalFTREventDTOoo%%", new());
    readonly Saved<bool> confirmEndGlobalEvent = new("%%globalFTRConfirmEndEvent%%", true);

    internal IEnumerable<string> SaveIds => [currentWeekEventDTO.Id, globalEventDTO.Id, confirmEndGlobalEvent.Id];

    FoodtruckProgressDTO Tour => currentWeekEventDTO.Value;
    FoodtruckProgressDTO PastRaces => globalEventDTO.Value;
    static int DaysOfRoad => LevelManagerFoodtruck.instance.DayBest - 1;

    /// <summary>Fuel collected on the current road.</summary>
    public int getCurrentFuelCollected => Tour.FuelCollected - Tour.FuelPrevCollected;

    /// <summary>Fuel collected during the current race.</summary>
    public int getTotalFuelCollected => Tour.FuelCollected;

    public int getCurrentDayComplete => Tour.DaysComplete;
    public int getTotalDayComplete => Tour.DaysComplete + PastRaces.DaysComplete;

    /// <summary>The number of roads started during the current race.</summary>
    public int getCurrentPlays => Tour.totalPlays;

    /// <summary>The number of roads started in all races.</summary>
    public int getTotalPlays => Tour.totalPlays + PastRaces.totalPlays;

    /// <summary>True if the player has seen that their last race is over, and hasn't started a road since.</summary>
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
        {
            tour.CompleteEnEventAnim = false;
            tour.totalPlays++;
        });
        confirmEndGlobalEvent.Value = false;
    }

    public void AddFuelCollection(int value) => currentWeekEventDTO.Change(tour => tour.FuelCollected += value);

    public void ConfirmCompleteRoadEvent() =>
        currentWeekEventDTO.Change(static tour =>
        {
            tour.CompleteEnEventAnim = false;
            tour.FuelPrevCollected = tour.FuelCollected;
            tour.DaysComplete += DaysOfRoad;
        });

    public void ConfirmEndWeekEvent()
    {
        var tour = Tour;
        globalEventDTO.Change(total =>
        {
            total.DaysComplete += tour.DaysComplete + DaysOfRoad;
            total.totalPlays += tour.totalPlays;
            total.totalWins += tour.totalWins;
        });
        currentWeekEventDTO.Value = new();
        confirmEndGlobalEvent.Value = true;
    }

    public void ConfirmEndEventAnim() => currentWeekEventDTO.Change(static tour => tour.CompleteEnEventAnim = true);

    public bool IsConfirmEndEventAnim() => Tour.CompleteEnEventAnim;
}
