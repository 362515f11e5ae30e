namespace Kettlorum.Game.Stages;

/// <summary>The cafes, which are defined in content/stages.json with one row each.</summary>
public static class StageTable
{
    /// <param name="Stage">
    /// The cafe's id. Saves contain it and the row's index in the table, so neither may ever change.
    /// </param>
    /// <param name="Title">
    /// The id of the text with the cafe's name. The text that says what kind of cafe it is has the same id with "_gt"
    /// added.
    /// </param>
    /// <param name="Boards">
    /// The number of the first of the four boards that the coffee game uses in this cafe. The boards have consecutive
    /// numbers.
    /// </param>
    /// <param name="Calibration">
    /// The remote configuration keys that adjust the cafe's days: either a single key, or one for each set of days.
    /// </param>
    /// <param name="Coins">Price in coins.</param>
    /// <param name="Gems">The price in gems. If it's given, <paramref name="Coins"/> is ignored.</param>
    /// <param name="IsOpen">If true, the cafe is open from the start of the game.</param>
    /// <param name="Year">The year of a seasonal cafe. Null for all other cafes.</param>
    /// <param name="Season">How many times the cafe's season has started over.</param>
    /// <param name="Reset">How many times the cafe has been redesigned.</param>
    /// <param name="Window">
    /// The name of the period in which the cafe is available each year, or null if it's always available.
    /// </param>
    /// <param name="SeasonFlag">
    /// The cafe's index in the list of seasons that the remote configuration turns on and off, or -1 if the cafe isn't
    /// in that list.
    /// </param>
    /// <param name="Mode">Whether the cafe is a normal or a special one, and whether it has power-ups.</param>
    /// <param name="Times">The remote configuration key that adjusts the length of the cafe's days.</param>
    /// <param name="CalibrationVersion">
    /// The format version of the adjustments in <paramref name="Calibration"/>: see StageDTO.RefreshLevels. Null for
    /// the newest version.
    /// </param>
    /// <param name="Days">The file with the cafe's days, in content/days.</param>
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
        /// <summary>
        /// Different sets of days, for players with few, more and many stars. If there are any, <see cref="Days"/>
        /// isn't used.
        /// </summary>
        public string[] Variants { get; init; } = [];

        /// <summary>
        /// How long guests wait, relative to the first cafe. They wait a little less in each later cafe.
        /// </summary>
        public float Patience { get; init; } = 1;

        public IEnumerable<string> DayFiles => Variants.Append(Days);

        public CurrencySTO Price => Gems > 0 ? new(CurrencyId.Gems, Gems) : new(CurrencyId.Coins, Coins);

        /// <summary>
        /// The format version of the adjustments. The newest format counts as version 4 if there's a single set of
        /// days, and as version 5 if there are several.
        /// </summary>
        public int TuningVersion => CalibrationVersion ?? (Calibration.Length > 1 ? 5 : 4);

        public int BuildingSeconds => IsOpen ? 0 : 3600;

        public (DateTime Start, DateTime End)? Dates => Window is null ? null : GlobalEventConfig.FindWindow(Window);
    }

    internal static Row[] Read() => Content.Table<Row[]>("stages.json");
}
