namespace Kettlorum.Game.Stages;

public sealed partial class LevelManager
{
    /// <summary>
    /// One cafe: a country or a season. What it is stands in content/stages.json; here is also how far the player is in it. It opens step by
    /// step (<see cref="StageStatus"/>), has 40 days (<see cref="LevelData"/>) and remembers the best of each.
    /// </summary>
    /// <param name="row">What a designer writes about it.</param>
    /// <param name="textAsset">The file of its days.</param>
    public sealed partial class StageDTO(StageTable.Row row, TextAsset textAsset)
    {
        /// <summary>The cafe's place in <see cref="stages"/>.</summary>
        public int stage_index { get; internal set; }

        public StageId stage_id { get; } = row.Stage;

        /// <summary>Texts: its name, and what kind of cafe it is, as in "your Japanese cafe".</summary>
        public string title { get; } = row.Title;
        public string title_gentle { get; } = $"{row.Title}_gt";

        /// <summary>The year of a cafe that belongs to a season, which tells it from last year's.</summary>
        public int? year { get; } = row.Year;

        /// <summary>Achievements that count the best day, and the stars.</summary>
        public AwardTrackerId beat_award_id { get; } = CafeIds.BestDay(row.Stage);
        public AwardTrackerId allstars_award_id { get; } = CafeIds.Stars(row.Stage);

        /// <summary>The cafe's chest on the map.</summary>
        public RecollectId recollect_id { get; } = CafeIds.Chest(row.Stage);

        /// <summary>The spot that stands for its decoration.</summary>
        public string beauty_id { get; } = $"Beauty{row.Stage}";

        /// <inheritdoc cref="StageTable.Row.Patience"/>
        internal float Patience { get; } = row.Patience;

        public CoffeMode coffeMode { get; } = row.Mode;
        public CoffeMode CoffeMode => coffeMode;

        public string GetTitleLocalized() => WithYear(title);

        /// <summary>What stands over its door. In a season three cafes of other years have the same title.</summary>
        public string GetNameLocalized() =>
            year is null
                ? GetTitleLocalized()
                : LocalizationManager.instance.GetText($"cafe_name_{stage_id}".ToLowerInvariant());

        public string GetTitleGentleLocalized() => WithYear(title_gentle);

        /// <summary>The texts were written in 2022.</summary>
        string WithYear(string text) =>
            year is { } known
                ? LocalizationManager.instance.GetText(text, new LocalizationReplaceDTO("[2022]", $"{known:0000}"))
                : LocalizationManager.instance.GetText(text);
    }
}
