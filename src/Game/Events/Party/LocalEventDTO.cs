namespace Kettlorum.Game.Events;

public sealed partial class LocalEventManager
{
    /// <summary>The birthday party of one cafe.</summary>
    public sealed class LocalEventDTO
    {
        /// <summary>Saved in place of the party's start once the player has the suit.</summary>
        const int Redeemed = -1;

        /// <summary>Saved in place of the number of stars until they are counted for the first time.</summary>
        const int None = -1;

        public sealed record PrizeDTO(OutfitManager.OutfitId outfitCat, string itemId);

        /// <summary>A candle on the birthday cake. Each one makes the party suit cheaper.</summary>
        /// <param name="targetStar">Number of stars that light the candle.</param>
        /// <param name="pid">The store's id for the suit at this candle's price.</param>
        /// <param name="isFree">If true, the suit is free once this candle burns.</param>
        public sealed record MilestoneDTO(int index, int targetStar, string pid, bool isFree);

        readonly int duration;
        readonly Moment last_unlock;
        readonly Saved<int> last_progress;
        readonly Row row;

        public StageId stageId { get; }

        /// <summary>The candles, in the order in which they are lit.</summary>
        public IReadOnlyList<MilestoneDTO> milestones { get; }

        internal LocalEventDTO(Row row, int duration, IReadOnlyList<MilestoneDTO> milestones)
        {
            this.row = row;
            stageId = row.StageId;
            this.duration = duration;
            this.milestones = milestones;
            last_unlock = new($"_loev_lu_{stageId}", Moment.LongAgo);
            last_progress = new($"_loev_lu_l_Progress_{stageId}", None);
        }

        bool IsBegun => last_unlock.Start > 0;

        /// <summary>Returns true if the cafe has never had a party, so that one can start.</summary>
        public bool CanUnlock() => last_unlock.Start == Moment.LongAgo;

        internal Words Title => new(row.Title);

        /// <summary>Colours of the cake.</summary>
        internal string Colours => $"main:{row.Colours[0]} light:{row.Colours[1]}";

        IReadOnlyList<PrizeDTO> Suit => GenderManager.instance.IsBoy ? row.BoyPrizes : row.GirlPrizes;

        /// <summary>
        /// What the cook wears in the popup: the party suit, and things that go with it but aren't part of the prize.
        /// </summary>
        internal IEnumerable<(OutfitManager.OutfitId, string)> Look =>
            Suit.Concat((GenderManager.instance.IsBoy ? row.BoyPlaceholders : row.GirlPlaceholders) ?? [])
                .Select(static piece => (piece.outfitCat, piece.itemId));

        /// <summary>
        /// Returns true while the party is on, and afterwards until the player has taken a suit that has become free.
        /// </summary>
        public bool IsAvailable() =>
            IsBegun && (last_unlock.Elapsed <= duration || GetCurrentMilestone()?.isFree == true);

        /// <summary>Seconds until the party is over.</summary>
        public int GetETA() => IsBegun ? last_unlock.SecondsLeft(duration) : 0;

        public void Unlock()
        {
            if (!CanUnlock())
                return;
            SetCurrentProgress();
            last_unlock.SetToNow();
            Save("party");
        }

        public int GetCurrentProgress() => last_progress.Value;

        /// <summary>Returns the last candle that has been lit, or null if none has.</summary>
        public MilestoneDTO? GetCurrentMilestone() => GetCurrentMilestone(GetCurrentProgress());

        public MilestoneDTO? GetCurrentMilestone(int progress) =>
            milestones.LastOrDefault(candle => candle.targetStar <= progress);

        /// <summary>
        /// Updates the number of stars that light the candles. It no longer changes once the party is over.
        /// </summary>
        public void SetCurrentProgress()
        {
            if (
                IsBegun && last_unlock.SecondsLeft(duration) == 0
                || LevelManager.instance.GetStage(stageId) is not { } cafe
            )
                return;
            last_progress.Value = cafe.GetCurrentStars(include_rtf: false, include_beauty: true);
        }

        /// <summary>
        /// Returns true if this purchase was for the party's suit. Accepts the price of every lit candle, because more
        /// candles may have been lit since the player paid.
        /// </summary>
        internal bool IsSuitPurchase(string pid) =>
            last_unlock.Start != Redeemed
            && milestones.Any(candle =>
                !candle.isFree && candle.pid == pid && candle.targetStar <= GetCurrentProgress()
            );

        /// <summary>The suit's current price in the store, as text.</summary>
        public string GetPriceStamp() =>
            PurchaseManager
                .instance.FindSpecialItem(GetCurrentMilestone()?.pid ?? GameConfig.PID_BOOSTSKILLS)
                ?.PriceStamp
            ?? "????";

        /// <summary>Gives the player the suit if it is free, or starts a purchase in the store.</summary>
        public void Claim()
        {
            if (last_unlock.Start == Redeemed || GetCurrentMilestone() is not { } candle)
                return;
            if (candle.isFree)
            {
                PopupClaimPrize.CreateSequence(GrantSuit());
                return;
            }
            var parameters = new Parameters().AddInt(P_STAGE_ID, (int)stageId);
            PurchaseManager.instance.BuyProductID(
                candle.pid,
                "LocalEventManager/Claim",
                null,
                $"{LevelManager.instance.Stage}",
                parameters
            );
        }

        /// <summary>Gives the player the suit and marks it as taken. The caller must save in the same frame.</summary>
        internal PopupClaimPrizeDTO GrantSuit()
        {
            var suit = new PopupClaimPrizeDTO { Prizes = [.. GetInitialPackage()] };
            foreach (var piece in suit.Prizes)
                piece.Give();
            Redeem();
            return suit;
        }

        /// <summary>The parts of the party suit, which the player keeps.</summary>
        internal IEnumerable<OutfitLevelDTO> Clothes =>
            Suit.Select(static piece => OutfitManager.instance.GetItem(piece.outfitCat)?.GetSelection(piece.itemId))
                .OfType<OutfitLevelDTO>();

        public IReadOnlyList<Prize> GetInitialPackage() =>
            [.. Clothes.Select(static item => new PopupClaimOutfitPrize(item, false))];

        /// <summary>
        /// Marks the suit as taken. The caller must give it to the player, and save the game, in the same frame.
        /// </summary>
        public void Redeem()
        {
            last_unlock.Start = Redeemed;
            instance.RaiseUnlockUpdate();
        }

        /// <summary>Called when the player starts the cafe over. A party that has begun starts over, too.</summary>
        public void CheckReactiveEvent()
        {
            if (last_unlock.Start == Redeemed)
                return;
            if (IsBegun)
                last_unlock.SetToNow();
            last_progress.Value = None;
        }

        static void Save(string trace) => SaveManager.instance.Save(saveCloud: false, trace);
    }
}
