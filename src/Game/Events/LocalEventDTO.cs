namespace Kettlorum.Game;

public sealed partial class LocalEventManager
{
    /// <summary>One cafe's birthday.</summary>
    public sealed class LocalEventDTO
    {
        /// <summary>In place of a moment: the player has the suit.</summary>
        const int Redeemed = -1;

        /// <summary>Stars that were never counted.</summary>
        const int None = -1;

        public sealed record PrizeDTO(OutfitManager.OutfitId outfitCat, string itemId);

        /// <param name="index">Its place.</param>
        /// <param name="targetStar">Stars that light this candle.</param>
        /// <param name="pid">What the suit is then in the store.</param>
        /// <param name="isFree">It costs nothing.</param>
        public sealed record MilestoneDTO(int index, int targetStar, string pid, bool isFree);

        readonly int duration;
        readonly Moment last_unlock;
        readonly Saved<int> last_progress;
        readonly IReadOnlyList<PrizeDTO> boyPrizes, girlPrizes;

        public StageId stageId { get; }

        /// <summary>With ever more stars.</summary>
        public IReadOnlyList<MilestoneDTO> milestones { get; }

        internal LocalEventDTO(StageId stageId, int duration, IReadOnlyList<MilestoneDTO> milestones, IReadOnlyList<PrizeDTO> boyPrizes, IReadOnlyList<PrizeDTO> girlPrizes)
        {
            (this.stageId, this.duration, this.milestones, this.boyPrizes, this.girlPrizes) = (stageId, duration, milestones, boyPrizes, girlPrizes);
            (last_unlock, last_progress) = (new($"_loev_lu_{stageId}", Moment.LongAgo), new($"_loev_lu_l_Progress_{stageId}", None));
        }

        bool IsBegun => last_unlock.Start > 0;

        public bool IsAvailable() => IsBegun && last_unlock.Elapsed <= duration;

        /// <summary>Seconds until it is over.</summary>
        public int GetETA() => IsBegun ? last_unlock.Left(duration) : 0;

        public void Unlock()
        {
            if (last_unlock.Start != Moment.LongAgo) return;
            last_unlock.Begin();
            Save("party");
        }

        public int GetCurrentProgress() => last_progress.Value;

        /// <summary>The last candle that burns; null when none does.</summary>
        public MilestoneDTO? GetCurrentMilestone() => GetCurrentMilestone(GetCurrentProgress());

        public MilestoneDTO? GetCurrentMilestone(int progress) => milestones.LastOrDefault(candle => candle.targetStar <= progress);

        /// <summary>Looks how many stars there are now. When the party is over, candles stay as they are.</summary>
        public void SetCurrentProgress()
        {
            if (IsBegun && last_unlock.Left(duration) == 0 || LevelManager.instance.GetStage(stageId) is not { } cafe) return;
            last_progress.Value = cafe.GetCurrentStars(include_rtf: false, include_beauty: true);
        }

        /// <summary>Whoever has paid for a candle gets the suit, even if more of them burn by now.</summary>
        internal bool Sold(string pid) => last_unlock.Start != Redeemed && milestones.Any(candle => !candle.isFree && candle.pid == pid && candle.targetStar <= GetCurrentProgress());

        /// <summary>Takes the suit, or asks the store for it.</summary>
        public void Claim()
        {
            if (last_unlock.Start == Redeemed || GetCurrentMilestone() is not { } candle) return;
            if (candle.isFree) ClaimFree();
            else PurchaseManager.instance.BuyProductID(candle.pid, "LocalEventManager/Claim", null, $"{LevelManager.instance.Stage}", new Parameters().AddInt(P_STAGE_ID, (int)stageId));
        }

        /// <summary>Marked and given in one frame.</summary>
        void ClaimFree()
        {
            Redeem();
            PopupClaimPrize.CreateSequence(new PopupClaimPrizeDTO { Prizes = [.. GetInitialPackage()] });
        }

        public IReadOnlyList<Prize> GetInitialPackage() =>
        [
            .. (GenderManager.instance.IsBoy ? boyPrizes : girlPrizes)
                .Select(static piece => OutfitManager.instance.GetItem(piece.outfitCat)?.GetSelection(piece.itemId))
                .OfType<OutfitLevelDTO>().Select(static item => new PopupClaimOutfitPrize(item, false)),
        ];

        public void Redeem()
        {
            last_unlock.Start = Redeemed;
            Save("party suit");
            instance.TellUnlockUpdate();
        }

        /// <summary>The cafe begins anew, and so does a party that had begun.</summary>
        public void CheckReactiveEvent()
        {
            if (last_unlock.Start == Redeemed) return;
            if (IsBegun) last_unlock.Begin();
            last_progress.Value = None;
        }

        static void Save(string trace) => SaveManager.instance.Save(saveCloud: false, trace);
    }
}
