namespace Kettlorum.Game.Stages;

/// <summary>The fame road: further days of a cafe under rules of their own. Every cafe that can be played has one.</summary>
public sealed class RTFLevelManager : OnePerGame<RTFLevelManager>
{
    /// <summary>A rule that a day can have.</summary>
    /// <param name="id">What days call it.</param>
    /// <param name="loc">The text that explains it.</param>
    public sealed record RTFRuleDTO(string id, string loc);

    /// <summary>The fame roads of the cafes that have one.</summary>
    public readonly Dictionary<StageId, RTFStageDTO> stage_roads = Kitchens.All.ToDictionary(
        static cafe => cafe,
        static cafe => new RTFStageDTO(cafe)
    );

    /// <summary>All rules, those of the truck's days too.</summary>
    public IReadOnlyList<RTFRuleDTO> rules { get; } = Content.Table<RTFRuleDTO[]>("rules.json");

    /// <summary>Those that the player has met. "Visto" is Spanish for seen.</summary>
    readonly Saved<List<string>> visto_rules = new("rtf_visto_rules", []);

    public RTFRuleDTO? GetRule(string id) => rules.FirstOrDefault(rule => rule.id == id);

    public bool RuleIsVisto(string id) => visto_rules.Value.Contains(id);

    public void RuleSetVisto(string id)
    {
        if (!RuleIsVisto(id))
            visto_rules.Change(seen => seen.Add(id));
    }

    /// <summary>Of <see cref="StageId.None"/>, the cafe the player is in. Null where there is no fame road.</summary>
    public RTFStageDTO? GetStage(StageId stage_id) =>
        stage_roads.GetValueOrDefault(stage_id == StageId.None ? LevelManager.instance.stage : stage_id);

    /// <summary>The road of one cafe, and what the player has won there.</summary>
    public sealed class RTFStageDTO(StageId stage_id)
    {
        /// <summary>The cafe's day whose crowd comes to the road, too.</summary>
        const int BaseDay = 39;

        readonly Saved<List<int>> highscores = new($"hscoresRTF{stage_id}", []);

        /// <summary>The most that the player has earned on each day, from the road's first on.</summary>
        readonly Saved<List<int>> scores = new($"scoresRTF{stage_id}", []);

        readonly Saved<List<bool>> claimed_prizes = new($"prizesRTF{stage_id}", []);

        RTFFameLevelDTO[]? levels;

        /// <summary>From day 41 on. Made when somebody first asks, as the cafe's own days are.</summary>
        internal IReadOnlyList<RTFFameLevelDTO> Levels =>
            levels ??= [.. FameRoads.Of(stage_id).Select(static day => new RTFFameLevelDTO(day))];

        LevelManager.StageDTO Cafe =>
            LevelManager.instance.GetStage(stage_id)
            ?? throw new InvalidOperationException($"There is no cafe {stage_id}.");

        /// <summary>Of -1, the current day. Null before the road begins; the last day for all after it.</summary>
        public RTFLevelData.RTFLevelDTO? GetLevel(int level) => Find(level);

        RTFFameLevelDTO? Find(int level)
        {
            var index = (level == -1 ? Cafe.Day : level) - GameConfig.RTF_LEVEL_OFFSET;
            return index < 0 || Levels.Count == 0 ? null : Levels[Math.Min(index, Levels.Count - 1)];
        }

        /// <summary>The crowd of the cafe's calm day, in more of a hurry.</summary>
        public LevelData.LevelGameplayConfigDTO GetLevelGameplayConfig()
        {
            var crowd = Cafe.level_data.levels[BaseDay].GetLevelGameplayConfigDTO();
            return Find(-1) is { } day ? crowd with { qc = day.qc, qc_box = day.qc, tpc = day.Pace } : crowd;
        }

        /// <summary>How many days the road has.</summary>
        public int CountLevels => Levels.Count;

        /// <summary>Nobody needs to know a road that the player has not reached.</summary>
        public int GetCurrentStars() =>
            Cafe.DayBest <= GameConfig.RTF_LEVEL_OFFSET ? 0 : Levels.Count(level => level.level < Cafe.DayBest);

        public int GetTotalStars() => Levels.Count;

        /// <summary>Whether, as far as we know, nobody has earned more on this day than the player.</summary>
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

        /// <summary>The most that the player has earned on this day; 0 for one that he has not won, or won before anybody counted.</summary>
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

        /// <param name="req_level">The day that opens the chest.</param>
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

        /// <summary>The cafe begins a new season: its chests are full again, and its records are somebody else's until we know better.</summary>
        public void ResetProgress()
        {
            highscores.Value = [];
            scores.Value = [];
            claimed_prizes.Value = [];
        }

        /// <summary>New targets from afar.</summary>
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
