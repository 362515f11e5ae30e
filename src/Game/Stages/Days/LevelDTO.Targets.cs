namespace Kettlorum.Game.Stages;

/// <remarks>What earns the stars. The file's targets are only where it starts: they are tuned from afar, and by what the player has done.</remarks>
public sealed partial class LevelData
{
    public sealed partial class LevelDTO
    {
        const string traking_consume = "price_play_level";

        /// <summary>The targets for one star, two and three, as the file has them.</summary>
        public LevelTargetDTO[] targets = [];

        LevelTargetDTO[]? targets_finale;

        /// <summary>Ingredients that a play costs. Two stars bring them back.</summary>
        internal static int _consume => NumberUtils.TryParse(Tracking.instance.GetRemoteValue(traking_consume), 10);

        public LevelTargetDTO[] GetTargets() => CreateTargets();

        /// <summary>The stars that so much money is worth.</summary>
        public int ComputeStars(int score) =>
            Array.FindLastIndex(CreateTargets(), target => target.target_score <= score) + 1;

        /// <summary>The targets that count. Their rewards depend on the moment, so they are looked up each time.</summary>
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

        /// <summary>Shares of one score; 0 stands for the file's third target.</summary>
        public void RefreshTargets2(float tt, float rt1, float rt2, float rt3)
        {
            if (tt == 0)
                tt = targets[2].target_score;
            RefreshTargets4(tt * rt1, tt * rt2, tt * rt3);
        }

        /// <summary>Those of another day, made harder or easier.</summary>
        public void RefreshTargets2(LevelTargetDTO[] copy_from_targets, float factor, StageId stage_id, int level)
        {
            if (copy_from_targets.Length < 3)
            {
                MyLogger.LogWarning($"TFDAY - Insuficient copy_from_targets for {stage_id}/{level}");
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

        /// <summary>The first star at a share of the third, the second in the middle between them.</summary>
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
