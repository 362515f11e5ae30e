namespace Kettlorum.Game.Stages;

/// <remarks>
/// Adds the targets: the money that is needed for each star. The targets in the file are only the starting point,
/// because the remote configuration and the player's own results change them.
/// </remarks>
public sealed partial class LevelData
{
    public sealed partial class LevelDTO
    {
        const string traking_consume = "price_play_level";

        /// <summary>The targets for one, two and three stars, as they are in the file.</summary>
        public LevelTargetDTO[] targets = [];

        LevelTargetDTO[]? targets_finale;

        /// <summary>How many baskets it costs to play the day. The player gets them back for two stars.</summary>
        internal static int _consume => NumberUtils.TryParse(Tracking.instance.GetRemoteValue(traking_consume), 10);

        public LevelTargetDTO[] GetTargets() => CreateTargets();

        /// <summary>Returns how many stars this much money is worth.</summary>
        public int ComputeStars(int score) =>
            Array.FindLastIndex(CreateTargets(), target => target.target_score <= score) + 1;

        /// <summary>
        /// Returns the current targets. Their rewards can change at any time, so they are updated with every call.
        /// </summary>
        LevelTargetDTO[] CreateTargets()
        {
            targets_finale ??= Array.ConvertAll(
                targets,
                static target => new LevelTargetDTO(target.reward_id, target.reward_value, target.target_score)
            );
            if (targets_finale.Length > 1)
                Reward(targets_finale[1], IsFirstDayEver ? (CurrencyId.Coins, 2) : (CurrencyId.Ingredients, _consume));
            if (targets_finale.Length > 2)
                Reward(targets_finale[2], (targets[2].reward_id, targets[2].reward_value));
            return targets_finale;
        }

        static void Reward(LevelTargetDTO target, (CurrencyId, int) reward) =>
            (target.reward_id, target.reward_value) = reward;

        static bool IsFirstDayEver => LevelManager.instance.GetStage() is { stage_id: StageId.Usa, day: 1 };

        /// <summary>Sets the three targets to different fractions of one score.</summary>
        /// <param name="tt">
        /// The score to take the fractions of. If it's 0, the score of the third target in the file is used.
        /// </param>
        public void RefreshTargets2(float tt, float rt1, float rt2, float rt3)
        {
            if (tt == 0)
                tt = targets[2].target_score;
            RefreshTargets4(tt * rt1, tt * rt2, tt * rt3);
        }

        /// <summary>Copies the targets of another day, multiplied by a factor.</summary>
        public void RefreshTargets2(LevelTargetDTO[] copy_from_targets, float factor, StageId stage_id, int level)
        {
            if (copy_from_targets.Length < 3)
            {
                Log.Error($"TFDAY - Insuficient copy_from_targets for {stage_id}/{level}");
                return;
            }
            SetScores(k => (int)(copy_from_targets[k].target_score * factor));
        }

        public void RefreshTargets4(float t0, float t1, float t2) =>
            SetScores(k =>
                (int)
                    MathF.Round(
                        k switch
                        {
                            0 => t0,
                            1 => t1,
                            _ => t2,
                        }
                    )
            );

        /// <summary>Sets the first target to a fraction of the third, and the second halfway between them.</summary>
        public void RefreshLevelByPercent(float percent)
        {
            var t2 = CreateTargets()[2].target_score;
            var t0 = (int)MathF.Round(t2 * percent);
            SetScores(k =>
                k switch
                {
                    0 => t0,
                    1 => (t0 + t2) / 2,
                    _ => t2,
                }
            );
        }

        void SetScores(Func<int, int> score)
        {
            var all = CreateTargets();
            for (var k = 0; k < 3; k++)
                all[k].target_score = score(k);
        }
    }
}
