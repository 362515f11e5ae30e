namespace Kettlorum.Game.Stages;

/// <remarks>
/// Adds support for redesigned cafes. Some updates of the game replaced the days and machines of a cafe. Players of the
/// old version can keep their progress or start over, and get vouchers for the upgrades that they had bought.
/// </remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        const int MostVouchersForMachine = 6;

        /// <summary>
        /// The version of the cafe that the player's progress belongs to. 0 is the original, and 1 the first redesign.
        /// </summary>
        readonly Saved<int> current_reset = new($"current_reset_{row.Stage}", 0);

        /// <summary>The latest version of the cafe, counted like <see cref="current_reset"/>.</summary>
        public int last_reset { get; } = row.Reset;

        /// <summary>
        /// Returns true if the cafe was redesigned after the player started it, so that they have to choose whether to
        /// start over. Players who have hardly started aren't asked: this method moves them to the new version, and
        /// returns false.
        /// </summary>
        public bool IsNewRework()
        {
            if (!HasMachinesUpgrades() && instance.GetStage()?.DayBest <= 2)
                SetReset();
            return current_reset.Value < last_reset;
        }

        void SetReset() => current_reset.Value = last_reset;

        public bool HasMachinesUpgrades() => ReplacedMachines.Any(spot => spot.GetLevel(stage_id) > 1);

        /// <summary>
        /// The machines that the redesign replaced: all except the wifi corner, the warranty and the decoration.
        /// </summary>
        IEnumerable<SpotDTO> ReplacedMachines =>
            SpotManager
                .instance.GetOldItems(stage_id)
                .Where(static spot => !SpotDTO.IsWifiOrWarranty(spot.Id) && !SpotDTO.IsBeauty(spot.Id));

        /// <summary>
        /// Moves the player to the redesigned cafe. The player must be in the cafe, because vouchers and presents
        /// always go to the current one.
        /// </summary>
        /// <param name="resetProgress">
        /// If true, the player starts again on the first day. The old stars are saved, so that the rewards for them
        /// aren't paid twice.
        /// </param>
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

        /// <summary>
        /// Adds the cafe's score to a total that survives the reset. Otherwise, the local save would seem to have less
        /// progress than the cloud save, and would be replaced by it.
        /// </summary>
        void ResetOldSeasonProgress2() => SaveManager.instance.old_season_progress2.Value += GetCurrentScore();

        void SaveProgress2() => last_stars.Value = [.. stars.Value];

        void ResetProgress2()
        {
            dayBest.Value = day = 1;
            foreach (var list in new[] { scores, stars, bonuses_complete })
                list.Value = [];
        }

        /// <summary>
        /// Gives the player a voucher for each upgrade of a replaced machine. For an attraction, there's also one for
        /// buying it.
        /// </summary>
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
