namespace Kettlorum.Game.Stages;

/// <remarks>
/// Some cafes were rebuilt, with other days and other machines. Who had played one before keeps his days there or begins anew, and gets
/// vouchers for what he had made better.
/// </remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        const int MostVouchersForMachine = 6;

        /// <summary>The rebuilding that the player's progress belongs to.</summary>
        readonly Saved<int> current_reset = new($"current_reset_{row.Stage}", 0);

        /// <summary>The number of the latest rebuilding.</summary>
        public int last_reset { get; } = row.Reset;

        /// <summary>The cafe was rebuilt since the player began it. Who has hardly begun is moved over without a word.</summary>
        public bool IsNewRework()
        {
            if (!HasMachinesUpgrades() && instance.GetStage()?.DayBest <= 2)
                SetReset();
            return current_reset.Value < last_reset;
        }

        void SetReset() => current_reset.Value = last_reset;

        public bool HasMachinesUpgrades() => ReplacedMachines.Any(spot => spot.GetLevel(stage_id) > 1);

        /// <summary>Those of before. Rebuilding does not touch the others.</summary>
        IEnumerable<SpotDTO> ReplacedMachines =>
            SpotManager
                .instance.GetOldItems(stage_id)
                .Where(static spot => !SpotDTO.IsComfort(spot.Id) && !SpotDTO.IsBeauty(spot.Id));

        /// <summary>Goes over to the rebuilt cafe. To be called in the cafe itself.</summary>
        /// <param name="resetProgress">The player begins again on the first day. His old stars are remembered, so that nobody is paid for them twice.</param>
        public void ResetNewRework(bool resetProgress)
        {
            SetReset();
            if (resetProgress)
            {
                ResetOldSeasonProgress2();
                SaveProgress2();
                ResetProgress2();
                ResetTutosVistos();
                ResetHardLevels();
                LocalEventManager.instance.GetEvent()?.CheckReactiveEvent();
            }
            SetVouchersMachines2();
            SpotManager.instance.EvalPreviousGifts();
            ProductManager.instance.EvalPreviousGifts();
            SpotManager.instance.EvalDefaultRecipes();
            SaveManager.instance.Save(saveCloud: true, "rework");
        }

        /// <summary>What was earned still counts when the game is compared with its copy in the cloud.</summary>
        void ResetOldSeasonProgress2() => SaveManager.instance.old_season_progress2.Value += GetCurrentScore();

        void SaveProgress2() => last_stars.Value = [.. stars.Value];

        void ResetProgress2()
        {
            dayBest.Value = day = 1;
            foreach (var list in new[] { scores, stars, bonuses_complete })
                list.Value = [];
        }

        /// <summary>One for each improvement, and of an attraction for its purchase, too.</summary>
        void SetVouchersMachines2()
        {
            var vouchers = ReplacedMachines.Sum(VouchersFor);
            BalanceManager.instance.AddCurrency(
                CurrencyId.VoucherRework,
                vouchers,
                TrackingAnalManager.SOURCE_REWORK_REFUND,
                subTag: $"{stage_id}"
            );
        }

        int VouchersFor(SpotDTO spot)
        {
            var level = spot.GetLevel(stage_id);
            return SpotDTO.IsArcade(spot.Id) ? level : Math.Clamp(level - 1, 0, MostVouchersForMachine);
        }
    }
}
