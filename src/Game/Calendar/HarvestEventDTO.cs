namespace Kettlorum.Game.Calendar;

public sealed partial class HarvestEventManager
{
    /// <summary>The cups of one season, and how full they are.</summary>
    public sealed class HarvestEventDTO
    {
        /// <param name="target">Tokens that fill it.</param>
        /// <param name="prize_free">For everybody.</param>
        /// <param name="prize_paid">For those who have the pass.</param>
        /// <param name="skipPrice">Fills it at once.</param>
        public sealed record MilestoneDTO(
            int target,
            HarvestEventPrizeDTO prize_free,
            HarvestEventPrizeDTO prize_paid,
            CurrencySTO skipPrice = default
        );

        readonly Saved<int> watched;
        readonly Saved<int> harvest;
        readonly Saved<List<bool>> normal;
        readonly Saved<List<bool>> golden;

        public GlobalEventManager.GlobalEventId event_id { get; }
        public IReadOnlyList<MilestoneDTO> milestones { get; }

        internal HarvestEventDTO(CalendarSeason season)
        {
            event_id = season.EventId;
            milestones = Content.Table<MilestoneDTO[]>($"season_tracks/{season.Id}.json");
            watched = new($"{event_id}_watched", 0);
            harvest = new($"{event_id}_current", 0);
            normal = new($"{event_id}_cfree", None);
            golden = new($"{event_id}_cpaid", None);
        }

        /// <summary>The names under which all of it is saved.</summary>
        internal IEnumerable<string> SaveIds => [watched.Id, harvest.Id, normal.Id, golden.Id];

        List<bool> None => [.. milestones.Select(static _ => false)];

        /// <summary>Points that the player has, up to the last cup.</summary>
        public int current_harvest => Math.Clamp(harvest.Value, 0, MaxMilestone);

        /// <summary>Those that he has seen flow.</summary>
        public int CurrentWatched => Math.Clamp(watched.Value, 0, MaxMilestone);

        public int MaxMilestone => milestones[^1].target;
        public int[] Milestones => [.. milestones.Select(static milestone => milestone.target)];
        public bool IsFull => current_harvest >= MaxMilestone;

        /// <summary>The fullest cup, its place, and the one after it. Null and -1 before the first.</summary>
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
            Pour(q);
            Save("harvest");
        }

        /// <summary>Harvests without saving, for whoever saves it together with something else.</summary>
        internal void Pour(int q) => harvest.Value = Math.Min(current_harvest + q, MaxMilestone);

        /// <summary>What has come since the player looked last.</summary>
        public int Watch()
        {
            var gain = current_harvest - CurrentWatched;
            if (gain == 0)
                return 0;
            watched.Value = current_harvest;
            Save("harvest seen");
            return gain;
        }

        public bool IsChecked(int index, bool isGolden) => (isGolden ? golden : normal).Value.ElementAtOrDefault(index);

        /// <summary>The prizes of full cups that the player has not taken, by their places.</summary>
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

        /// <summary>The prize of a full cup, which counts as taken from now on. Whoever asks for it gives it in the same frame.</summary>
        /// <param name="index">Of the cup.</param>
        /// <param name="isGolden">That of the pass.</param>
        /// <param name="bundle">Null for one of its own.</param>
        internal PopupClaimPrizeDTO Take(int index, bool isGolden, PopupClaimPrizeDTO? bundle = null)
        {
            const string Tag = "source_event",
                PassTag = "source_iap";
            bundle ??= new();
            if (isGolden)
                milestones[index].prize_paid.AddTo(bundle, PassTag, $"pass{index + 1}");
            else
                milestones[index].prize_free.AddTo(bundle, Tag, $"free{index + 1}");
            Check(isGolden ? golden : normal, index);
            return bundle;
        }

        public void CheckNormalPrize(int index) => Check(normal, index);

        public void CheckGoldenPrize(int index) => Check(golden, index);

        void Check(Saved<List<bool>> taken, int index)
        {
            if (index < 0 || index >= milestones.Count)
                return;
            taken.Change(flags =>
            {
                // A season may have been longer or shorter before.
                while (flags.Count < milestones.Count)
                    flags.Add(false);
                flags[index] = true;
            });
        }

        /// <summary>The season comes back with empty cups.</summary>
        internal void Empty()
        {
            watched.Value = 0;
            harvest.Value = 0;
            normal.Value = None;
            golden.Value = None;
        }

        static void Save(string trace) => SaveManager.instance.Save(saveCloud: false, trace);
    }
}
