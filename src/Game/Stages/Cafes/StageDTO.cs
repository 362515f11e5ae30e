namespace Kettlorum.Game.Stages;

public sealed partial class LevelManager
{
    /// <summary>
    /// A cafe, and the player's progress in it. Each cafe has a country or a season as its theme, and is defined in
    /// content/stages.json. It opens step by step (<see cref="StageStatus"/>), and has 40 days
    /// (<see cref="LevelData"/>). The player's best result on each day is saved.
    /// </summary>
    /// <param name="row">The cafe's row in content/stages.json.</param>
    /// <param name="textAsset">The file with the cafe's days.</param>
    public sealed partial class StageDTO(StageTable.Row row, TextAsset textAsset)
    {
        /// <summary>The cafe's index in <see cref="stages"/>.</summary>
        public int stage_index { get; internal set; }

        public StageId stage_id { get; } = row.Stage;

        /// <summary>The id of the text with the cafe's name.</summary>
        public string title { get; } = row.Title;

        /// <summary>The id of the text that says what kind of cafe it is, as in "your Japanese cafe".</summary>
        public string title_gentle { get; } = $"{row.Title}_gt";

        /// <summary>
        /// The year of a seasonal cafe, which distinguishes it from those of other years. Null for all other cafes.
        /// </summary>
        public int? year { get; } = row.Year;

        /// <summary>
        /// The tracker for the last day that the player has unlocked in the cafe. Achievements depend on it.
        /// </summary>
        public AwardTrackerId beat_award_id { get; } = CafeIds.BestDay(row.Stage);

        /// <summary>
        /// The tracker for the number of stars that the player has won in the cafe. Achievements depend on it.
        /// </summary>
        public AwardTrackerId allstars_award_id { get; } = CafeIds.Stars(row.Stage);

        /// <summary>The cafe's tip chest on the map, which fills with coins over time.</summary>
        public RecollectId recollect_id { get; } = CafeIds.Chest(row.Stage);

        /// <summary>The id of the <see cref="SpotDTO"/> whose level is the cafe's decoration level.</summary>
        public string beauty_id { get; } = $"Beauty{row.Stage}";

        /// <inheritdoc cref="StageTable.Row.Patience"/>
        internal float Patience { get; } = row.Patience;

        public CoffeMode coffeMode { get; } = row.Mode;
        public CoffeMode CoffeMode => coffeMode;

        public string GetTitleLocalized() => WithYear(title);

        /// <summary>
        /// The name above the cafe's door. Unlike the title, it's different for seasonal cafes of different years.
        /// </summary>
        public string GetNameLocalized() =>
            year is null
                ? GetTitleLocalized()
                : LocalizationManager.instance.GetText($"cafe_name_{stage_id}".ToLowerInvariant());

        public string GetTitleGentleLocalized() => WithYear(title_gentle);

        /// <summary>Returns the text with this id, after replacing "[2022]" with the cafe's year.</summary>
        string WithYear(string text) =>
            year is { } cafeYear
                ? LocalizationManager.instance.GetText(text, new LocalizationReplaceDTO("[2022]", $"{cafeYear:0000}"))
                : LocalizationManager.instance.GetText(text);
    }
}
