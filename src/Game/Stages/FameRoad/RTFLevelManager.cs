namespace Kettlorum.Game.Stages;

/// <summary>
/// The fame roads: additional days with special rules, which come after a cafe's own days. Every cafe that can be
/// played has a fame road.
/// </summary>
public sealed class RTFLevelManager : OnePerGame<RTFLevelManager>
{
    /// <summary>A rule that a day can have.</summary>
    /// <param name="id">The id that days use.</param>
    /// <param name="loc">The text that explains the rule.</param>
    public sealed record RTFRuleDTO(string id, string loc);

    /// <summary>The fame road of each cafe that has one.</summary>
    public readonly Dictionary<StageId, RTFStageDTO> stage_roads = CafeList.All.ToDictionary(
        static cafe => cafe,
        static cafe => new RTFStageDTO(cafe)
    );

    /// <summary>All rules, including those of the food truck's days.</summary>
    public IReadOnlyList<RTFRuleDTO> rules { get; } = Content.Table<RTFRuleDTO[]>("rules.json");

    /// <summary>The rules that the player has already seen. "Visto" is Spanish for "seen".</summary>
    readonly Saved<List<string>> visto_rules = new("rtf_visto_rules", []);

    public RTFRuleDTO? GetRule(string id) => rules.FirstOrDefault(rule => rule.id == id);

    public bool RuleIsVisto(string id) => visto_rules.Value.Contains(id);

    public void RuleSetVisto(string id)
    {
        if (!RuleIsVisto(id))
            visto_rules.Change(seen => seen.Add(id));
    }

    /// <summary>
    /// Returns the fame road of a cafe, or null if it has none. <see cref="StageId.None"/> stands for the cafe that the
    /// player is in.
    /// </summary>
    public RTFStageDTO? GetStage(StageId stage_id) =>
        stage_roads.GetValueOrDefault(stage_id == StageId.None ? LevelManager.instance.stage : stage_id);

    /// <summary>The fame road of one cafe, and what the player has won there.</summary>
    public sealed class RTFStageDTO(StageId stage_id)
    {
        /// <summary>The fame road has the same mix of guests as this day of the cafe.</summary>
        const int BaseDay = 39;

        /// <summary>The numbers of the days on which the player holds the record.</summary>
        readonly Saved<List<int>> highscores = new($"hscoresRTF{stage_id}", []);

        /// <summary>
        /// The most money that the player has earned on each day. The first entry is for the road's first day.
        /// </summary>
        readonly Saved<List<int>> scores = new($"scoresRTF{stage_id}", []);

        readonly Saved<List<bool>> claimed_prizes = new($"prizesRTF{stage_id}", []);

        RTFFameLevelDTO[]? levels;

        /// <summary>
        /// The days, from day 41 on. Like the cafe's own, they are created when they are first needed.
        /// </summary>
        internal IReadOnlyList<RTFFameLevelDTO> Levels =>
            levels ??= [.. FameRoads.Of(stage_id).Select(static day => new RTFFameLevelDTO(day))];

        LevelManager.StageDTO Cafe =>
            LevelManager.instance.GetStage(stage_id)
            ?? throw new InvalidOperationException(
                $"Can't find cafe {stage_id} of the fame road, because stages.json doesn't list it."
            );

        /// <summary>
        /// Returns a day, or the current day for -1. Returns null for days before the road, and the road's last day for
        /// numbers that are too high.
        /// </summary>
        public RTFLevelData.RTFLevelDTO? GetLevel(int level) => Find(level);

        RTFFameLevelDTO? Find(int level)
        {
            var index = (level == -1 ? Cafe.Day : level) - GameConfig.RTF_LEVEL_OFFSET;
            return index < 0 || Levels.Count == 0 ? null : Levels[Math.Min(index, Levels.Count - 1)];
        }

        /// <summary>
        /// Returns which guests come on the current day: the same mix as on the cafe's day 39, but at shorter
        /// intervals.
        /// </summary>
        public LevelData.LevelGameplayConfigDTO GetLevelGameplayConfig()
        {
            var config = Cafe.level_data.levels[BaseDay].GetLevelGameplayConfigDTO();
            return Find(-1) is { } day ? config with { qc = day.qc, qc_box = day.qc, tpc = day.Pace } : config;
        }

        public int CountLevels => Levels.Count;

        /// <summary>
        /// Returns the number of stars won on the road. If the player hasn't reached the road yet, this avoids creating
        /// its days.
        /// </summary>
        public int GetCurrentStars() =>
            Cafe.DayBest <= GameConfig.RTF_LEVEL_OFFSET ? 0 : Levels.Count(level => level.level < Cafe.DayBest);

        public int GetTotalStars() => Levels.Count;

        /// <summary>Returns true if the player held the record on this day when the game last checked.</summary>
        public bool IsHighscoreAtLevel(int level) => highscores.Value.Contains(level);

        public void SetHighscoreAtLevel(int level)
        {
            if (!IsHighscoreAtLevel(level))
                highscores.Change(days => days.Add(level));
        }

        public void RemoveHighscoreAtLevel(int level)
        {
            if (IsHighscoreAtLevel(level))
                highscores.Change(days => days.Remove(level));
        }

        /// <summary>
        /// Returns the most money that the player has earned on this day. 0 if the player hasn't won the day, or won it
        /// before scores were saved.
        /// </summary>
        public int GetScoreAtLevel(int level) => scores.Value.ElementAtOrDefault(level - GameConfig.RTF_LEVEL_OFFSET);

        public void SetScoreAtLevel(int level, int score)
        {
            if (score > GetScoreAtLevel(level))
                scores.Change(best =>
                {
                    while (best.Count <= level - GameConfig.RTF_LEVEL_OFFSET)
                        best.Add(0);
                    best[level - GameConfig.RTF_LEVEL_OFFSET] = score;
                });
        }

        /// <param name="req_level">The day that the player has to win before they can open the chest.</param>
        public bool GetPrizeClaimedAtLevel(int req_level) =>
            IndexOf(req_level) is >= 0 and var chest && claimed_prizes.Value.ElementAtOrDefault(chest);

        /// <inheritdoc cref="GetPrizeClaimedAtLevel"/>
        public void SetPrizeClaimedAtLevel(int req_level)
        {
            if (IndexOf(req_level) is not (>= 0 and var chest))
                return;
            claimed_prizes.Change(claimed =>
            {
                while (claimed.Count <= chest)
                    claimed.Add(false);
                claimed[chest] = true;
            });
        }

        static int IndexOf(int req_level) =>
            FameRoads.Chests.Select(static chest => chest.ReqLevel).ToList().IndexOf(req_level);

        /// <summary>
        /// Called when the cafe starts over in a new season. The player can then open the chests again, and no longer
        /// holds any records.
        /// </summary>
        public void ResetProgress()
        {
            highscores.Value = [];
            scores.Value = [];
            claimed_prizes.Value = [];
        }

        /// <summary>Applies new targets from the remote configuration.</summary>
        public void Recalibrate(IReadOnlyList<LevelCalibrationDTO4_CalibrationRTF> rows)
        {
            foreach (var row in rows)
            {
                if (Levels.ElementAtOrDefault(row.level - GameConfig.RTF_LEVEL_OFFSET) is not { } day)
                    continue;
                day.time = (int)MathF.Round(row.time);
                day.t_coins = (int)MathF.Round(row.t1);
                day.t_combo = row.combo;
                day.SetRules(row.rules);
            }
        }
    }

    /// <summary>A day of a fame road.</summary>
    internal sealed class RTFFameLevelDTO : RTFLevelData.RTFLevelDTO
    {
        /// <summary>Seconds from one group of guests to the next.</summary>
        internal float Pace { get; }

        internal RTFFameLevelDTO(FameRoads.Day day)
        {
            level = day.Level;
            qc = day.Qc;
            time = day.Time;
            t_coins = day.Coins;
            t_combo = day.Combo;
            rules = [.. day.Rules];
            Pace = day.Pace;
        }
    }
}
