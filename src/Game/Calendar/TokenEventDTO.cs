using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game.Calendar;

public sealed partial class TokenEventManager
{
    /// <summary>
    /// The data of the carousel, a wheel of fortune that stops at a prize or a prank. Three of its slots hold SUPER
    /// prizes, which change every day. After a hundred spins paid with gems, the player may choose one of these.
    /// </summary>
    public sealed class TokenEventDTO
    {
        public const int SuperCooldownTime = 86_400;
        public const int pity_target = 100;
        const int Seeds = 999_999;
        const int SuperPlaces = 3;

        /// <param name="id">The slot's ID. The slot of a modifier has the modifier's ID in lower case.</param>
        /// <param name="loc_desc">Text ID of the description, which has the placeholders [0] and [t].</param>
        /// <param name="loc_desc_q">The amount, which replaces [0].</param>
        /// <param name="loc_desc_t">The duration, which replaces [t].</param>
        /// <param name="reward_type">"SUPER", "PRIZE" or "PRANK".</param>
        /// <param name="prize_type">
        /// What the slot does if <paramref name="prize"/> is empty. Also selects the slot's icon.
        /// </param>
        /// <param name="rarity">Selects the slot's colour.</param>
        /// <param name="chance">How likely the carousel is to stop at the slot, relative to the others.</param>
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

        /// <summary>The exact items that the SUPER slots give, by slot ID.</summary>
        readonly Dictionary<
            string,
            (
                OutfitCatalogManager.OutfitOfferPieceDTO? Outfit,
                DanceManager.DanceOfferPieceDTO? Dance,
                GachaLevelDTO? Keychain
            )
        > superPieces = [];

        public GlobalEventManager.GlobalEventId event_id { get; }
        public IReadOnlyList<SlotDTO> slots { get; }

        /// <summary>The IDs of all slots that can become SUPER prizes.</summary>
        public IReadOnlyList<string> all_supers { get; }

        /// <summary>Raised when the SUPER prizes have changed.</summary>
        public event Action? onSuperUpdate;

        internal TokenEventDTO(GlobalEventManager.GlobalEventId event_id, IReadOnlyList<SlotDTO> slots)
        {
            this.event_id = event_id;
            this.slots = slots;
            foreach (var slot in slots)
                dict_slots[slot.id] = slot;
            all_supers = [.. slots.Where(static slot => slot.reward_type == "SUPER").Select(static slot => slot.id)];
            // The first seed may come from the clock instead of Chance, because the prizes don't affect the replay of a
            // recorded day.
            seed = new($"ev_superseed_{event_id}", (int)(Clock.UtcNow.Ticks / TimeSpan.TicksPerSecond % Seeds));
            lastSupers = new($"ev_superlast_{event_id}", TimeUtils.GetTimerMidnight(0));
            pity = new($"ev_pitycount_{event_id}", 0);
            claims = new($"ev_pityclaims_{event_id}", 0);
            pranklessSpins = new($"ev_prankless_spins_{event_id}", 0);
        }

        /// <summary>The random seed that determines today's SUPER prizes.</summary>
        public int super_seed => seed.Value;

        /// <summary>
        /// Chooses new SUPER prizes if they should have changed while the game was closed. They still change at the
        /// same time of day afterwards.
        /// </summary>
        internal void OnLoadData()
        {
            var days = lastSupers.Elapsed / SuperCooldownTime;
            // Written even if nothing has changed. Otherwise the values of the first session would not be saved, and
            // the next start would choose other prizes.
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
            lastSupers.SetToNow();
            SaveManager.instance.Save(saveCloud: false, "super prizes");
            onSuperUpdate.Raise();
        }

        void UpdateSupers()
        {
            var drawn = new RandomSelector<string>(all_supers, new(super_seed)).Select(SuperPlaces);
            for (var i = 0; i < SuperPlaces; i++)
                dict_current_supers[$"SUPER{i}"] = drawn[i];
            superPieces.Clear();
        }

        /// <summary>
        /// Returns the exact outfit, dance or keychain in a slot, if it contains one. A SUPER slot keeps its item until
        /// the SUPER prizes change, so that players win exactly what they have seen on the cook.
        /// </summary>
        public (
            OutfitCatalogManager.OutfitOfferPieceDTO? Outfit,
            DanceManager.DanceOfferPieceDTO? Dance,
            GachaLevelDTO? Keychain
        ) GetPieces(SlotDTO slot)
        {
            if (superPieces.TryGetValue(slot.id, out var pieces))
                return pieces;
            slot.prize.GetSpoiler(super_seed, out pieces.Outfit, out pieces.Dance, out pieces.Keychain);
            if (slot.reward_type == "SUPER")
                superPieces[slot.id] = pieces;
            return pieces;
        }

        /// <param name="id">A slot's own ID, or "SUPER0" to "SUPER2" for today's SUPER prizes.</param>
        /// <param name="slot">The slot, or null if there is none.</param>
        public bool GetSlot(string id, [NotNullWhen(true)] out SlotDTO? slot) =>
            dict_slots.TryGetValue(dict_current_supers.GetValueOrDefault(id, id), out slot);

        /// <summary>Seconds until there are new SUPER prizes.</summary>
        public int SuperGetETA() => lastSupers.SecondsLeft(SuperCooldownTime);

        public int SuperElapsedTime => lastSupers.Elapsed;

        /// <summary>The number of spins so far towards the prize that the player may choose.</summary>
        public int pity_count => pity.Value;

        public int pity_claims => claims.Value;

        public void AddCurrentPity()
        {
            pity.Value = Math.Min(pity.Value + 1, pity_target);
            Save("pity");
        }

        public bool CanClaimPity() => pity_count >= pity_target;

        public float GetPityProgress() => (float)pity_count / pity_target;

        /// <summary>
        /// The number of spins as shown to the player. Unlike <see cref="pity_count"/>, it isn't reset after a prize.
        /// </summary>
        public int GetCurrentPityPretty() => pity_count + pity_target * pity_claims;

        /// <summary>The target as shown to the player, which rises after each prize.</summary>
        public int GetPityTargetPretty() => pity_target * pity_claims + pity_target;

        public void OnClaimPity()
        {
            claims.Value = claims.Value + 1;
            pity.Value = 0;
            Save("pity claimed");
        }

        /// <summary>How many of the next spins can't stop at a prank.</summary>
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
