namespace Kettlorum.Game.Stages;

/// <remarks>
/// Adds fast days, which have no targets of their own. A fast day is a harder version of the day before it, based on
/// how well the player did on that day. The increase in difficulty is saved, so that the fast day stays the same when
/// the day before it is played again.
/// </remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        const float LeastHandicap = .1f;
        const int FirstHardDay = 2;
        const int LastHardDay = 40;

        readonly Saved<HardLevel> hardLevels = new($"hard_levels_{row.Stage}", new());

        /// <summary>
        /// How many of the repairs in <see cref="FixHardLevels"/> have already been applied to this save.
        /// </summary>
        readonly Saved<int> fix_hard_levels_handicap = new($"_fix_hlha{row.Stage}", 0);

        /// <summary>The fast days that the player has reached.</summary>
        public sealed class HardLevel
        {
            public List<HardLevelDTO> levels = [];

            public void RemoveLevelData(int level)
            {
                var i = levels.FindIndex(hard => hard.level == level);
                if (i >= 0)
                    levels.RemoveAt(i);
            }

            /// <param name="handicap">
            /// The fraction by which the fast day's targets are higher than those of the day before.
            /// </param>
            /// <param name="time">Duration in seconds.</param>
            public readonly record struct HardLevelDTO(int level, float handicap, float time);
        }

        /// <summary>
        /// If day n + 1 is a fast day, creates its targets. Does nothing if the player already has targets for it.
        /// </summary>
        /// <param name="n">The day that was just won, or the one before the selected day.</param>
        /// <param name="time">
        /// How many seconds the player needed for day n, or 0 to use the full length of that day.
        /// </param>
        public void ComputeHardLevel(int n, float time)
        {
            if (n + 1 is < FirstHardDay or > LastHardDay)
                return;
            if (
                GetLevel(n + 1) is not { game_mode: GameModeId.Fast } hardDay
                || hardLevels.Value.levels.Exists(hard => hard.level == n + 1)
            )
                return;
            var dayBefore = level_data.levels[n];
            var hard = new HardLevel.HardLevelDTO(
                n + 1,
                ComputeHardLevelHandicap(GetScoreAtLevel(n), dayBefore),
                time == 0 ? dayBefore.time_finale : time
            );
            SetHardLevelValues(dayBefore, hardDay, hard);
            hardLevels.Change(days => days.levels.Add(hard));
            SaveManager.instance.Save(saveCloud: false, "hard level");
        }

        /// <summary>
        /// Returns how far the player's money exceeded the target for three stars, as a fraction of that target.
        /// </summary>
        public static float ComputeHardLevelHandicap(int score, LevelData.LevelDTO level)
        {
            if (score == 0)
                return LeastHandicap;
            float t3 = level.GetTargets()[2].target_score;
            return Math.Max((score - t3) / t3, LeastHandicap);
        }

        public void SetHardLevelValues(
            LevelData.LevelDTO levelMinus1,
            LevelData.LevelDTO level,
            HardLevel.HardLevelDTO hl
        )
        {
            var multiplier = NumberUtils.TryParse(Tracking.instance.GetRemoteValue("calibration_hard_level_multi"), 1f);
            level.RefreshTime2(hl.time);
            level.RefreshTargets2(levelMinus1.GetTargets(), multiplier + hl.handicap, stage_id, hl.level);
        }

        /// <summary>
        /// Sets the targets of the fast days again. Called after the days have been read, because their file doesn't
        /// contain these targets.
        /// </summary>
        public void CheckHardLevels()
        {
            FixHardLevels();
            foreach (var hard in hardLevels.Value.levels)
                if (
                    hard.level >= 1
                    && hard.level < level_data.levels.Length
                    && level_data.levels[hard.level].game_mode == GameModeId.Fast
                )
                    SetHardLevelValues(level_data.levels[hard.level - 1], level_data.levels[hard.level], hard);
        }

        /// <summary>
        /// Repairs old saves in which some fast days were too hard, or one was based on the wrong day. Each
        /// repair is done once.
        /// </summary>
        public void FixHardLevels()
        {
            if (fix_hard_levels_handicap.Value == 0)
                FinishRepair(LowerHandicaps);
            if (fix_hard_levels_handicap.Value == 1)
                FinishRepair(ForgetWrongDay);
        }

        void LowerHandicaps(HardLevel days)
        {
            for (var i = 0; i < days.levels.Count; i++)
            {
                var hard = days.levels[i];
                if (GetLevel(hard.level - 1) is not { } dayBefore)
                    continue;
                var handicap = ComputeHardLevelHandicap(GetScoreAtLevel(hard.level - 1), dayBefore);
                if (handicap >= hard.handicap)
                    continue;
                MyLogger.Log($"HardLevel - in level {hard.level} fixing old value={hard.handicap} with {handicap}");
                days.levels[i] = hard with { handicap = handicap };
            }
        }

        void ForgetWrongDay(HardLevel days)
        {
            if (stage_id != StageId.Valentine)
                return;
            MyLogger.Log("HardLevel - Delete data from level 10");
            days.RemoveLevelData(10);
        }

        void FinishRepair(Action<HardLevel> repair)
        {
            hardLevels.Change(repair);
            fix_hard_levels_handicap.Value++;
            SaveManager.instance.Save(saveCloud: false, "hard level fix");
        }

        public void ResetHardLevels() => hardLevels.Value = new();
    }
}
