namespace Kettlorum.Game;

public sealed partial class LevelManager
{
    /// <summary>
    /// One cafe: a country or a season. What it is stands in content/stages.json; here is also how far the player is in it. It opens step by
    /// step (<see cref="StageStatus"/>), has 40 days (<see cref="LevelData"/>) and remembers the best of each.
    /// </summary>
    public sealed partial class StageDTO
    {
        /// <summary>Its place in <see cref="stages"/>.</summary>
        public int stage_index { get; internal set; }

        public StageId stage_id { get; }

        /// <summary>Texts: its name, and what kind of cafe it is, as in "your Japanese cafe".</summary>
        public string title { get; }
        public string title_gentle { get; }

        /// <summary>Of a season, which is told from last year's by it.</summary>
        public int? year { get; }

        /// <summary>Achievements that count the best day, and the stars.</summary>
        public AwardTrackerId beat_award_id { get; }
        public AwardTrackerId allstars_award_id { get; }

        /// <summary>Its chest on the map.</summary>
        public RecollectId recollect_id { get; }

        /// <summary>The spot that stands for its decoration.</summary>
        public string beauty_id { get; }

        public CoffeMode coffeMode { get; }
        public CoffeMode CoffeMode => coffeMode;

        internal StageDTO(StageTable.Row row, TextAsset textAsset)
        {
            stage_id = row.Stage;
            (title, title_gentle, year) = (row.Title, $"{row.Title}_gt", row.Year);
            beat_award_id = row.Named<AwardTrackerId>("BestLevel");
            allstars_award_id = row.Named<AwardTrackerId>("BestStars");
            recollect_id = row.Named<RecollectId>("Stage");
            beauty_id = $"Beauty{row.Stage}";
            coffeMode = row.Mode;

            _unlock_price = row.Price;
            (unlock_cooldown, refurbish_cooldown) = (row.BuildingSeconds, 7200);
            first_unlock = last_unlock = row.IsOpen ? Unlocked : Never;

            (last_season, last_reset) = (row.Season, row.Reset);
            (flag_season_range, index_flag_season) = (row.Dates, row.SeasonFlag);

            calibration_ids = row.Calibration;
            (time_id, calibration_version) = (row.Times, row.TuningVersion);

            minigames = [.. Enumerable.Range(row.Boards, bonusDays.Length)];
            level_generator = textAsset;
        }

        public string GetTitleLocalized() => WithYear(title);
        public string GetTitleGentleLocalized() => WithYear(title_gentle);

        /// <summary>The texts were written in 2022.</summary>
        string WithYear(string text) =>
            year is { } known ? LocalizationManager.instance.GetText(text, new LocalizationReplaceDTO("[2022]", $"{known}")) : LocalizationManager.instance.GetText(text);
    }
}
