using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game.Calendar;

public sealed partial class TokenEventManager
{
    /// <summary>
    /// A wheel of prizes and pranks. Three of its places hold SUPER prizes, which change every day. Whoever turns it a hundred times for gems may choose
    /// one of them.
    /// </summary>
    public sealed class TokenEventDTO
    {
        public const int SuperCooldownTime = 86_400;
        public const int pity_target = 100;
        const int Seeds = 999_999;
        const int SuperPlaces = 3;

        /// <param name="id">Its name. That of a modifier, in small letters, is the modifier's.</param>
        /// <param name="loc_desc">What it is, with gaps [0] and [t].</param>
        /// <param name="loc_desc_q">For the one: how much.</param>
        /// <param name="loc_desc_t">For the other: how long.</param>
        /// <param name="reward_type">"SUPER", "PRIZE" or "PRANK".</param>
        /// <param name="prize_type">What it does, where <paramref name="prize"/> is empty.</param>
        /// <param name="rarity">Its colour on the wheel.</param>
        /// <param name="chance">Its weight among the others.</param>
        /// <param name="prize">What it gives.</param>
        public sealed record SlotDTO(
            string id,
            string loc_desc,
            string reward_type,
            string prize_type,
            string rarity,
            float chance,
            TokenEventPrizeDTO prize,
            string loc_desc_q = "",
            string loc_desc_t = ""
        );

        readonly Saved<int> seed;
        readonly Moment lastSupers;
        readonly Saved<int> pity;
        readonly Saved<int> claims;
        readonly Saved<int> pranklessSpins;
        readonly Dictionary<string, SlotDTO> dict_slots = [];
        readonly Dictionary<string, string> dict_current_supers = [];

        /// <summary>The prizes by the place that gives them.</summary>
        readonly Dictionary<
            string,
            (
                OutfitCatalogManager.OutfitOfferPieceDTO? Outfit,
                DanceManager.DanceOfferPieceDTO? Dance,
                GachaLevelDTO? Keychain
            )
        > shown = [];

        public GlobalEventManager.GlobalEventId event_id { get; }
        public IReadOnlyList<SlotDTO> slots { get; }

        /// <summary>The ids of all that could stand on a SUPER place.</summary>
        public IReadOnlyList<string> all_supers { get; }

        /// <summary>Told when there are new SUPER prizes.</summary>
        public event Action? onSuperUpdate;

        internal TokenEventDTO(GlobalEventManager.GlobalEventId event_id, IReadOnlyList<SlotDTO> slots)
        {
            this.event_id = event_id;
            this.slots = slots;
            foreach (var slot in slots)
                dict_slots[slot.id] = slot;
            all_supers = [.. slots.Where(static slot => slot.reward_type == "SUPER").Select(static slot => slot.id)];
            seed = new($"ev_superseed_{event_id}", (int)(Clock.UtcNow.Ticks / TimeSpan.TicksPerSecond % Seeds)); // It is no chance that a day could be replayed by.
            lastSupers = new($"ev_superlast_{event_id}", TimeUtils.GetTimerMidnight(0));
            pity = new($"ev_pitycount_{event_id}", 0);
            claims = new($"ev_pityclaims_{event_id}", 0);
            pranklessSpins = new($"ev_prankless_spins_{event_id}", 0);
        }

        /// <summary>What is drawn today, and is drawn by this.</summary>
        public int super_seed => seed.Value;

        /// <summary>Whoever was away for some days finds new ones, which will change at the same hour as ever.</summary>
        internal void OnLoadData()
        {
            var days = lastSupers.Elapsed / SuperCooldownTime;
            // Written in any case: what was drawn on the first evening is only kept by that, and the next start would draw others.
            lastSupers.Start += days * SuperCooldownTime;
            seed.Value = days > 0 ? Chance.Shared.Next(Seeds) : super_seed;
            UpdateSupers();
        }

        internal void OnRealTick()
        {
            if (SuperGetETA() <= 0)
                ChangeSuperPrizes();
        }

        public void ChangeSuperPrizes()
        {
            seed.Value = Chance.Shared.Next(Seeds);
            UpdateSupers();
            lastSupers.Begin();
            SaveManager.instance.Save(saveCloud: false, "super prizes");
            onSuperUpdate.TellEach();
        }

        void UpdateSupers()
        {
            var drawn = new RandomSelector<string>(all_supers, new(super_seed)).Select(SuperPlaces);
            for (var i = 0; i < SuperPlaces; i++)
                dict_current_supers[$"SUPER{i}"] = drawn[i];
            shown.Clear();
        }

        /// <summary>
        /// What exactly a place gives, if that is to wear, to dance or to hang on one's keys. A SUPER prize stays the same until there are new ones: the player
        /// wins what he has seen on the cook.
        /// </summary>
        public (
            OutfitCatalogManager.OutfitOfferPieceDTO? Outfit,
            DanceManager.DanceOfferPieceDTO? Dance,
            GachaLevelDTO? Keychain
        ) GetPieces(SlotDTO slot)
        {
            if (shown.TryGetValue(slot.id, out var pieces))
                return pieces;
            slot.prize.GetSpoiler(super_seed, out pieces.Outfit, out pieces.Dance, out pieces.Keychain);
            if (slot.reward_type == "SUPER")
                shown[slot.id] = pieces;
            return pieces;
        }

        /// <param name="id">Its own, or "SUPER0" to "SUPER2" for what stands there today.</param>
        /// <param name="slot">Null when there is none.</param>
        public bool GetSlot(string id, [NotNullWhen(true)] out SlotDTO? slot) =>
            dict_slots.TryGetValue(dict_current_supers.GetValueOrDefault(id, id), out slot);

        /// <summary>Seconds until there are new SUPER prizes.</summary>
        public int SuperGetETA() => lastSupers.Left(SuperCooldownTime);

        public int SuperElapsedTime => lastSupers.Elapsed;

        /// <summary>Turns that count towards the prize that one may choose.</summary>
        public int pity_count => pity.Value;

        public int pity_claims => claims.Value;

        public void AddCurrentPity()
        {
            pity.Value = Math.Min(pity.Value + 1, pity_target);
            Save("pity");
        }

        public bool CanClaimPity() => pity_count >= pity_target;

        public float GetPityProgress() => (float)pity_count / pity_target;

        /// <summary>The count as the player reads it: it goes on after each prize.</summary>
        public int GetCurrentPityPretty() => pity_count + pity_target * pity_claims;

        /// <inheritdoc cref="GetCurrentPityPretty"/>
        public int GetPityTargetPretty() => pity_target * pity_claims + pity_target;

        public void OnClaimPity()
        {
            claims.Value = claims.Value + 1;
            pity.Value = 0;
            Save("pity claimed");
        }

        /// <summary>Turns on which no prank can come.</summary>
        public int GetPranklessSpins() => pranklessSpins.Value;

        public void AddPranklessSpins(int to_add)
        {
            pranklessSpins.Value += to_add;
            Save("prankless spins");
        }

        public void ConsumePranklessSpins()
        {
            if (pranklessSpins.Value > 0)
                AddPranklessSpins(-1);
        }

        public bool IsSomethingNew() => true;

        static void Save(string trace) => SaveManager.instance.Save(saveCloud: false, trace);
    }
}
