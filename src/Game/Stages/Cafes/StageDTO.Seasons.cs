namespace Kettlorum.Game.Stages;

/// <remarks>Cafes of a season have their weeks in the year.</remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        /// <summary>The season that the player's progress belongs to, and which he has seen.</summary>
        readonly Saved<int> current_season = new($"current_season_{row.Stage}", 0);
        readonly Saved<int> visto_season = new($"visto_season_{row.Stage}", 0);
        readonly Saved<int> tuto_season = new($"tuto_season_{row.Stage}", 0);

        readonly Saved<bool> adquire_season = new($"adqsea_{row.Stage}", false);

        /// <summary>The number of the season that the cafe is in today.</summary>
        public int last_season { get; } = row.Season;

        /// <summary>When the cafe can be had, in universal time, both ends included. Null for a cafe of every day.</summary>
        readonly (DateTime Start, DateTime End)? flag_season_range = row.Dates;

        /// <summary>Its place in the switches from afar; -1 without one.</summary>
        readonly int index_flag_season = row.SeasonFlag;

        bool flag_season;

        public CurrencySTO adquire_season_price => SEASON_BUY_PRICE;

        /// <summary>Nobody has to buy a season any more.</summary>
        public bool IsSeasonAdquired => true;

        public void AdquireSeason() => adquire_season.Value = true;

        public bool IsEventStage() => flag_season_range is not null;

        public bool IsFlagSeason() => flag_season;

        public DateTime EventEnds() => flag_season_range?.End ?? Clock.Now;

        /// <summary>A switch from afar goes before the calendar.</summary>
        public void OnRemoteUpdate()
        {
            var flag = new ChainInt(Tracking.instance.GetRemoteValue("flag_seasons")).GetValue(index_flag_season, -1);
            if (flag != -1)
                flag_season = flag > 0;
            else if (flag_season_range is var (start, end))
                flag_season = start <= Clock.UtcNow && Clock.UtcNow <= end;
        }

        public bool IsNewVistoSeason() => visto_season.Value < last_season;

        /// <summary>Seasons no longer begin anew.</summary>
        public bool IsNewCurrentSeason() => false;

        public bool IsNewTutoSeason() => false;

        public void WatchVistoNewSeason() => visto_season.Value = last_season;

        public void WatchTutoNewSeason() => tuto_season.Value = last_season;
    }
}
