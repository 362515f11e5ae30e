using System.Text.Json.Serialization;

namespace Kettlorum.Game.Store;

public sealed partial class PurchaseManager
{
    /// <summary>
    /// A bundle of any goods, sometimes only for a limited time. <see cref="ProductDTO.offer"/> is its worth as a
    /// multiple of its price.
    /// </summary>
    public sealed class OfferDTO3(string pid) : StockDTO(pid)
    {
        /// <summary>The text id of the bundle's name.</summary>
        public string loc_title = "";

        /// <inheritdoc cref="ItemDTO.more_bg_id"/>
        public string more_bg_id = "";

        public DurationDTO duration = new();

        public List<CurrencySTO> rewards = [];
        public List<OutfitPrize> outfits = [];
        public List<BalanceManager.UnlimitedRefillId> refills = [];
        public List<DancePrize> dances = [];
        public List<PowerUpPrize> powerups = [];
        public List<KeychainPrize> keychains = [];

        /// <summary>
        /// Random spices. As in the next two lists, each entry is a quantity: <see cref="gacha_spins"/> are turns at
        /// the capsule machine, and <see cref="prank_free_spins"/> are spins of the carousel that can't stop at a
        /// prank.
        /// </summary>
        public List<int> species = [];
        public List<int> gacha_spins = [];
        public List<int> prank_free_spins = [];

        /// <summary>
        /// The store ids of the lucky bags in the bundle. <see cref="fukus_budget"/> is the budget for the contents of
        /// each, or 0 for the usual budget.
        /// </summary>
        public List<string> fukus = [];

        /// <inheritdoc cref="fukus"/>
        public List<float> fukus_budget = [];

        /// <summary>Pictures for extras that are not prizes, such as the removal of adverts.</summary>
        public List<string> pieces_generics = [];

        private protected override decimal FullPrice => Price * (decimal)offer;

        private protected override void StampOldPrice() => OldPriceStamp = StampWorth(offer);

        internal override void Refill()
        {
            base.Refill();
            duration.Regen();
        }

        internal override void GetPurchasePrizes(PopupClaimPrizeDTO extras)
        {
            const string Tag = TrackingAnalManager.SOURCE_IAP;
            IEnumerable<Prize?>[] all =
            [
                outfits.Select(static piece => piece.Draw()),
                rewards.SelectMany(Money),
                Refills(refills),
                species.SelectMany(static count => Prize.Of(new(CurrencyId.Spices, count, Tag))),
                powerups.Select(static piece => new PopupClaimPowerUpPrize(new(piece.id, piece.quantity, Tag))),
                dances.Select(static piece => piece.Draw()),
                keychains.Select(static piece => piece.Draw()),
                gacha_spins.SelectMany(static count => Prize.Of(new(CurrencyId.GachaSpin, count, Tag))),
                prank_free_spins.Select(static count => new PopupClaimEventSpecial(count)),
                pieces_generics.Select(static picture => new PopupClaimGenericPrize(picture)),
            ];
            extras.Prizes.AddRange(all.SelectMany(static prizes => prizes).OfType<Prize>());
            extras.Pieces_fukus = [.. fukus];
            extras.Pieces_fukus_budgets = [.. fukus_budget];
        }

        /// <summary>
        /// Limits how long an offer is available. The countdown starts when the player first sees the offer.
        /// </summary>
        public sealed class DurationDTO
        {
            /// <summary>The id under which the start of the countdown is saved.</summary>
            public string pid = "";

            /// <summary>How long the offer is available, in seconds; -1 for no limit.</summary>
            public int duration = -1;

            Moment firstSeen = new("");

            internal void OnLoadingData()
            {
                if (pid.Length > 0)
                    firstSeen = new($"_ls{pid}");
            }

            internal bool IsShown() =>
                duration == -1 || firstSeen.Start != Moment.Never && firstSeen.Elapsed <= duration;

            /// <summary>
            /// Starts the countdown. Returns false if the offer has no limit, or the countdown was started before.
            /// </summary>
            internal bool Show()
            {
                if (duration == -1 || firstSeen.Start != Moment.Never)
                    return false;
                firstSeen.SetToNow();
                return true;
            }

            /// <summary>Resets the countdown, so that it can be started again.</summary>
            internal void Regen() => firstSeen.Start = Moment.Never;

            /// <summary>
            /// Seconds until the offer expires, or 0 if there is no limit or the countdown hasn't started.
            /// </summary>
            internal int GetETA() =>
                duration == -1 || firstSeen.Start == Moment.Never ? 0 : firstSeen.SecondsLeft(duration);
        }
    }

    /// <summary>
    /// A random piece of clothing: one of the names listed or, without a list, any of this rarity. Boys and girls have
    /// separate lists.
    /// </summary>
    public sealed class OutfitPrize
    {
        public OutfitManager.OutfitId boyId;
        public OutfitManager.OutfitId girlId;
        public OutfitManager.RarityId rarity;
        public List<string> boyNames = [];
        public List<string> girlNames = [];

        [JsonIgnore]
        public OutfitManager.OutfitId OutfitId => GenderManager.instance.IsBoy ? boyId : girlId;

        [JsonIgnore]
        public List<string> OutfitNames => GenderManager.instance.IsBoy ? boyNames : girlNames;

        /// <summary>Draws a prize at random. Returns null if nothing matches.</summary>
        internal Prize? Draw()
        {
            var kind = OutfitManager.instance.GetItem(OutfitId);
            var item =
                OutfitNames.Count == 0
                    ? kind?.GetRandomGift(rarity, exclude_collected: false)
                    : kind?.GetSelection(AnyOf(OutfitNames));
            return item is null ? null : new PopupClaimOutfitPrize(item);
        }
    }

    /// <summary>A random dance: one of the names listed or, without a list, any of this rarity.</summary>
    public sealed class DancePrize
    {
        public DanceManager.DanceId catId;
        public DanceManager.RarityId rarity;
        public List<string> danceNames = [];

        /// <inheritdoc cref="OutfitPrize.Draw"/>
        internal Prize? Draw()
        {
            var all = DanceManager.instance.Dances;
            var dance = danceNames.Count == 0 ? all.GetRandomGift(rarity) : all.GetSelection(AnyOf(danceNames));
            return dance is null ? null : new PopupClaimDancePrize(dance);
        }
    }

    /// <summary>A random keychain: one of the names listed or, without a list, any of this rarity.</summary>
    public sealed class KeychainPrize
    {
        public GachaManager.GachaId catId;
        public GachaManager.RarityId rarity;
        public List<string> keychainNames = [];

        /// <inheritdoc cref="OutfitPrize.Draw"/>
        internal Prize? Draw()
        {
            var album = GachaManager.instance.GetItem(catId);
            var names =
                keychainNames.Count > 0
                    ? keychainNames
                    : album?.collection.FindAll(item => item.rarity == rarity).ConvertAll(static item => item.name);
            return names is { Count: > 0 } && album?.GetSelection(AnyOf(names)) is { } item
                ? new PopupClaimKeychain(item)
                : null;
        }
    }

    public sealed record PowerUpPrize(string id, int quantity);

    static string AnyOf(List<string> names) => names[Chance.Shared.Next(names.Count)];
}
