namespace Kettlorum.Game.Stages;

/// <summary>What a designer writes about the cafes: content/stages.json, a row for each.</summary>
public static class StageTable
{
    /// <param name="Stage">Fixed, for saves know it, and its place in the table too.</param>
    /// <param name="Title">The text id of its name. What kind of cafe it is adds "_gt".</param>
    /// <param name="Boards">The first of the four boards that the coffee game has here.</param>
    /// <param name="Calibration">The values from afar that tune its days: one, or one for each set of days.</param>
    /// <param name="Coins">What it costs, or...</param>
    /// <param name="Gems">...what it costs.</param>
    /// <param name="IsOpen">From the first moment on.</param>
    /// <param name="Year">Of a season.</param>
    /// <param name="Season">How often its season began anew.</param>
    /// <param name="Reset">How often it was rebuilt.</param>
    /// <param name="Window">The weeks of its season, by their name among the seasons.</param>
    /// <param name="SeasonFlag">The place of the switch that turns its season on and off from afar; -1 without.</param>
    /// <param name="Mode">What it is like to play there.</param>
    /// <param name="Times">The value from afar that tunes the length of its days.</param>
    /// <param name="CalibrationVersion">How those values are written: see StageDTO.RefreshLevels. Without it, the newest way.</param>
    /// <param name="Days">The file of its days in content/days.</param>
    public sealed record Row(
        StageId Stage,
        string Title,
        int Boards,
        string[] Calibration,
        int Coins = 0,
        int Gems = 0,
        bool IsOpen = false,
        int? Year = null,
        int Season = 0,
        int Reset = 0,
        string? Window = null,
        int SeasonFlag = -1,
        CoffeMode Mode = CoffeMode.normal,
        string Times = "",
        int? CalibrationVersion = null,
        string Days = "common"
    )
    {
        /// <summary>More sets of days, for players with more stars.</summary>
        public string[] Variants { get; init; } = [];

        /// <summary>How long its guests wait, against those of the first cafe: a little less in each that comes later.</summary>
        public float Patience { get; init; } = 1;

        public IEnumerable<string> DayFiles => Variants.Append(Days);

        public CurrencySTO Price => Gems > 0 ? new(CurrencyId.Gems, Gems) : new(CurrencyId.Coins, Coins);

        /// <summary>The newest way is written for one set of days or for several.</summary>
        public int TuningVersion => CalibrationVersion ?? (Calibration.Length > 1 ? 5 : 4);

        public int BuildingSeconds => IsOpen ? 0 : 3600;

        public (DateTime Start, DateTime End)? Dates => Window is null ? null : GlobalEventConfig.FindWindow(Window);
    }

    internal static Row[] Read() => Content.Table<Row[]>("stages.json");
}
