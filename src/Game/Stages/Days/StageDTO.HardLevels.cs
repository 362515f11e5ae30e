namespace Kettlorum.Game.Stages;

/// <remarks>
/// A fast day has no targets of its own: it is the day before it, as the player has played that, made harder. How much harder is kept, so
/// that the day stays the same when the one before it is played again.
/// </remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        const float LeastHandicap = .1f;
        const int FirstHardDay = 2;
        const int LastHardDay = 40;

        readonly Saved<HardLevel> hardLevels = new($"hard_levels_{row.Stage}", new());

        /// <summary>How many of the repairs of old values are done: see <see cref="FixHardLevels"/>.</summary>
        readonly Saved<int> fix_hard_levels_handicap = new($"_fix_hlha{row.Stage}", 0);

        /// <summary>The fast days that the player has come to.</summary>
        public sealed class HardLevel
        {
            public List<HardLevelDTO> levels = [];

            public void RemoveLevelData(int level)
            {
                var i = levels.FindIndex(hard => hard.level == level);
                if (i >= 0)
                    levels.RemoveAt(i);
            }

            /// <param name="level">Which day.</param>
            /// <param name="handicap">By how much its targets are above those of the day before.</param>
            /// <param name="time">Its length in seconds.</param>
            public readonly record struct HardLevelDTO(int level, float handicap, float time);
        }

        /// <summary>Makes day n + 1 from day n when it is a fast day that was not reached before.</summary>
        /// <param name="n">The day that was won, or that comes before the chosen one.</param>
        /// <param name="time">What the player needed for it; 0 for the whole day.</param>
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

        /// <summary>The share by which the player was above the third star.</summary>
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

        /// <summary>The days were read anew: the fast ones become again what they were.</summary>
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

        /// <summary>Old games kept some days too hard, and one that had been given the wrong day before it. Each is put right once.</summary>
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
