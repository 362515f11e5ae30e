namespace Kettlorum.Game.Stages;

/// <remarks>Adds seasons, for cafes that are only available for a few weeks each year.</remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        /// <summary>Number of the season that the player's progress belongs to.</summary>
        readonly Saved<int> current_season = new($"current_season_{row.Stage}", 0);

        /// <summary>Number of the latest season that the player has seen.</summary>
        readonly Saved<int> visto_season = new($"visto_season_{row.Stage}", 0);
        readonly Saved<int> tuto_season = new($"tuto_season_{row.Stage}", 0);

        readonly Saved<bool> adquire_season = new($"adqsea_{row.Stage}", false);

        /// <summary>Number of the cafe's latest season.</summary>
        public int last_season { get; } = row.Season;

        /// <summary>
        /// The start and end of the period in which the cafe is available, in UTC, or null if it's always available.
        /// </summary>
        readonly (DateTime Start, DateTime End)? flag_season_range = row.Dates;

        /// <summary>
        /// The cafe's index in the list of seasons that the remote configuration turns on and off, or -1 if the cafe
        /// isn't in that list.
        /// </summary>
        readonly int index_flag_season = row.SeasonFlag;

        bool flag_season;

        public CurrencySTO adquire_season_price => SEASON_BUY_PRICE;

        /// <summary>Always true: seasons no longer have to be bought.</summary>
        public bool IsSeasonAdquired => true;

        public void AdquireSeason() => adquire_season.Value = true;

        public bool IsEventStage() => flag_season_range is not null;

        public bool IsFlagSeason() => flag_season;

        public DateTime EventEnds() => flag_season_range?.End ?? Clock.Now;

        /// <summary>
        /// Updates whether the cafe's season is running. The remote configuration can override the calendar.
        /// </summary>
        public void OnRemoteUpdate()
        {
            var flag = new ChainInt(Tracking.instance.GetRemoteValue("flag_seasons")).GetValue(index_flag_season, -1);
            if (flag != -1)
                flag_season = flag > 0;
            else if (flag_season_range is var (start, end))
                flag_season = start <= Clock.UtcNow && Clock.UtcNow <= end;
        }

        public bool IsNewVistoSeason() => visto_season.Value < last_season;

        /// <summary>Always false: seasons no longer start over.</summary>
        public bool IsNewCurrentSeason() => false;

        public bool IsNewTutoSeason() => false;

        public void WatchVistoNewSeason() => visto_season.Value = last_season;

        public void WatchTutoNewSeason() => tuto_season.Value = last_season;
    }
}
