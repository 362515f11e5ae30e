using System.Text.Json.Serialization;

namespace Kettlorum.Game.Store;

public sealed partial class PurchaseManager
{
    /// <summary>Anything together for one price, sometimes only for a while. <see cref="ProductDTO.offer"/> is how many times its price it is worth.</summary>
    public sealed class OfferDTO3(string pid) : StockDTO(pid)
    {
        /// <summary>Its name.</summary>
        public string loc_title = "";

        /// <summary>What lies behind the offer.</summary>
        public string more_bg_id = "";

        public DurationDTO duration = new();

        public List<CurrencySTO> rewards = [];
        public List<OutfitPrize> outfits = [];
        public List<BalanceManager.UnlimitedRefillId> refills = [];
        public List<DancePrize> dances = [];
        public List<PowerUpPrize> powerups = [];
        public List<KeychainPrize> keychains = [];

        /// <summary>Numbers of spices, of turns at the capsule machine, and of turns of a season's wheel on which no prank can come.</summary>
        public List<int> species = [];
        public List<int> gacha_spins = [];
        public List<int> prank_free_spins = [];

        /// <summary>Lucky bags by their names in the store, and what goes into each; 0 for as much as usual.</summary>
        public List<string> fukus = [];

        /// <inheritdoc cref="fukus"/>
        public List<float> fukus_budget = [];

        /// <summary>Pictures of what is no prize but comes with it.</summary>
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
            extras.Prizes.AddRange(all.SelectMany(static kind => kind).OfType<Prize>());
            extras.Pieces_fukus = [.. fukus];
            extras.Pieces_fukus_budgets = [.. fukus_budget];
        }

        /// <summary>How long an offer stays. The time runs from when the player first sees it.</summary>
        public sealed class DurationDTO
        {
            /// <summary>The product's id, by which the game remembers when it was offered.</summary>
            public string pid = "";

            /// <summary>How long it is offered, in seconds; -1 for ever.</summary>
            public int duration = -1;

            Moment seen = new("");

            internal void OnLoadingData()
            {
                if (pid.Length > 0)
                    seen = new($"_ls{pid}");
            }

            internal bool IsShown() => duration == -1 || seen.Start != Moment.Never && seen.Elapsed <= duration;

            /// <summary>Starts the time. False when there is none, or it runs already.</summary>
            internal bool Show()
            {
                if (duration == -1 || seen.Start != Moment.Never)
                    return false;
                seen.Begin();
                return true;
            }

            /// <summary>The time can begin again.</summary>
            internal void Regen() => seen.Start = Moment.Never;

            /// <summary>Seconds left.</summary>
            internal int GetETA() => duration == -1 || seen.Start == Moment.Never ? 0 : seen.Left(duration);
        }
    }

    /// <summary>Something to wear: one of these names, or anything so rare. What boys and girls get is told apart.</summary>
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

        /// <summary>Null where there is nothing of the kind.</summary>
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

    /// <summary>A dance: one of these names, or any as rare.</summary>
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

    /// <summary>A keychain: one of these names, or any as rare.</summary>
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

    /// <param name="id">Which power-up.</param>
    /// <param name="quantity">How many.</param>
    public sealed record PowerUpPrize(string id, int quantity);

    static string AnyOf(List<string> names) => names[Chance.Shared.Next(names.Count)];
}
