namespace Kettlorum.Game.Calendar;

public sealed partial class HarvestEventManager
{
    /// <summary>
    /// The cups of one season. They fill up with the tokens that the player earns, and each full cup contains prizes.
    /// </summary>
    public sealed class HarvestEventDTO
    {
        /// <param name="target">Tokens needed to fill the cup, counted from the start of the season.</param>
        /// <param name="prize_free">The prize for everybody.</param>
        /// <param name="prize_paid">The prize for players who own the pass.</param>
        /// <param name="skipPrice">The price for filling the cup immediately.</param>
        public sealed record MilestoneDTO(
            int target,
            HarvestEventPrizeDTO prize_free,
            HarvestEventPrizeDTO prize_paid,
            CurrencySTO skipPrice = default
        );

        readonly Saved<int> watched;
        readonly Saved<int> harvest;
        readonly Saved<List<bool>> claimedFree;
        readonly Saved<List<bool>> claimedGolden;

        public GlobalEventManager.GlobalEventId event_id { get; }
        public IReadOnlyList<MilestoneDTO> milestones { get; }

        internal HarvestEventDTO(CalendarSeason season)
        {
            event_id = season.EventId;
            milestones = Content.Table<MilestoneDTO[]>($"season_tracks/{season.Id}.json");
            watched = new($"{event_id}_watched", 0);
            harvest = new($"{event_id}_current", 0);
            claimedFree = new($"{event_id}_cfree", NoneClaimed);
            claimedGolden = new($"{event_id}_cpaid", NoneClaimed);
        }

        /// <summary>The IDs of everything that is saved for the cups.</summary>
        internal IEnumerable<string> SaveIds => [watched.Id, harvest.Id, claimedFree.Id, claimedGolden.Id];

        List<bool> NoneClaimed => [.. milestones.Select(static _ => false)];

        /// <summary>
        /// Tokens that the player has earned this season, but no more than it takes to fill the last cup.
        /// </summary>
        public int current_harvest => Math.Clamp(harvest.Value, 0, MaxMilestone);

        /// <summary>Tokens that the player has already seen flow into the cups.</summary>
        public int CurrentWatched => Math.Clamp(watched.Value, 0, MaxMilestone);

        public int MaxMilestone => milestones[^1].target;
        public int[] Milestones => [.. milestones.Select(static milestone => milestone.target)];
        public bool IsFull => current_harvest >= MaxMilestone;

        /// <summary>
        /// Returns the last full cup, its index, and the cup after it. If no cup is full yet, returns null and the
        /// index is -1.
        /// </summary>
        public MilestoneDTO? GetMilestone(int harvest, out int index, out MilestoneDTO? next)
        {
            index = milestones.Count - 1;
            while (index >= 0 && milestones[index].target > harvest)
                index--;
            next = index + 1 < milestones.Count ? milestones[index + 1] : null;
            return index < 0 ? null : milestones[index];
        }

        public void Harvest(int q)
        {
            AddWithoutSaving(q);
            Save("harvest");
        }

        /// <summary>Adds tokens to the cups. The caller has to save, together with whatever else it changes.</summary>
        internal void AddWithoutSaving(int q) => harvest.Value = Math.Min(current_harvest + q, MaxMilestone);

        /// <summary>
        /// Marks all tokens as seen, and returns how many the player has earned since they last looked at the cups.
        /// </summary>
        public int Watch()
        {
            var gain = current_harvest - CurrentWatched;
            if (gain == 0)
                return 0;
            watched.Value = current_harvest;
            Save("harvest seen");
            return gain;
        }

        public bool IsChecked(int index, bool isGolden) =>
            (isGolden ? claimedGolden : claimedFree).Value.ElementAtOrDefault(index);

        /// <summary>The unclaimed prizes of full cups, with the index of each cup.</summary>
        public IEnumerable<(int Index, bool IsGolden, HarvestEventPrizeDTO Prize)> Unclaimed(bool hasPass)
        {
            GetMilestone(current_harvest, out var last, out _);
            for (var i = 0; i <= last; i++)
            {
                if (!IsChecked(i, isGolden: false) && !milestones[i].prize_free.isSadPrize)
                    yield return (i, false, milestones[i].prize_free);
                if (hasPass && !IsChecked(i, isGolden: true) && !milestones[i].prize_paid.isSadPrize)
                    yield return (i, true, milestones[i].prize_paid);
            }
        }

        public bool HasUnclaimedPrizes() =>
            Unclaimed(GlobalEventManager.instance.GetEvent()?.IsPassOwned == true).Any();

        public bool IsSomethingNew() => HasUnclaimedPrizes() || LocalTracking.HasClaimableMissions();

        /// <summary>
        /// Adds the prize of a full cup to a bundle and marks it as claimed. The caller must give the bundle to the
        /// player in the same frame.
        /// </summary>
        /// <param name="index">Index of the cup.</param>
        /// <param name="isGolden">If true, takes the prize that comes with the pass.</param>
        /// <param name="bundle">The bundle to add the prize to, or null for a new one.</param>
        internal PopupClaimPrizeDTO ClaimPrize(int index, bool isGolden, PopupClaimPrizeDTO? bundle = null)
        {
            const string Tag = "source_event",
                PassTag = "source_iap";
            bundle ??= new();
            if (isGolden)
                milestones[index].prize_paid.AddTo(bundle, PassTag, $"pass{index + 1}");
            else
                milestones[index].prize_free.AddTo(bundle, Tag, $"free{index + 1}");
            MarkClaimed(isGolden ? claimedGolden : claimedFree, index);
            return bundle;
        }

        public void CheckNormalPrize(int index) => MarkClaimed(claimedFree, index);

        public void CheckGoldenPrize(int index) => MarkClaimed(claimedGolden, index);

        void MarkClaimed(Saved<List<bool>> claimed, int index)
        {
            if (index < 0 || index >= milestones.Count)
                return;
            claimed.Change(flags =>
            {
                // The season may have had fewer cups when this was saved.
                while (flags.Count < milestones.Count)
                    flags.Add(false);
                flags[index] = true;
            });
        }

        /// <summary>Empties the cups when the season comes back after a year.</summary>
        internal void Empty()
        {
            watched.Value = 0;
            harvest.Value = 0;
            claimedFree.Value = NoneClaimed;
            claimedGolden.Value = NoneClaimed;
        }

        static void Save(string trace) => SaveManager.instance.Save(saveCloud: false, trace);
    }
}
