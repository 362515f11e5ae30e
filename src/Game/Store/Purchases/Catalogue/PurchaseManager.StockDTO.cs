using System.Text.Json.Serialization;

namespace Kettlorum.Game.Store;

public sealed partial class PurchaseManager
{
    /// <summary>
    /// A product with prizes in it. It may be sold out: then it comes back some time after the first of it was bought, or never. Nobody restocks it
    /// by a clock. Whoever looks at the shelf says <see cref="Tick"/> first.
    /// </summary>
    public abstract class StockDTO : ProductDTO
    {
        /// <summary>How often it can be bought until it is restocked; -1 for always.</summary>
        public int stock = -1;

        /// <summary>Seconds from the first purchase until it is restocked; -1 for never.</summary>
        public int cooldown = -1;

        /// <summary>The name of its picture, below content/art.</summary>
        public string icon_id = "";

        /// <summary>What is left, and when the first was bought. It is no more than a note until the product stands in the catalogue.</summary>
        Saved<List<int>> shelf = new("", []);

        readonly Moment firstBought;

        private protected StockDTO(string pid)
            : base(pid) => firstBought = new(() => (last_purchase, 0), (moment, _) => Keep(currentStock, moment));

        /// <summary>What was damaged in the save counts as never bought.</summary>
        [JsonIgnore]
        public int currentStock
        {
            get => shelf.Value is [var left, _] ? left : stock;
            set => Keep(value, last_purchase);
        }

        [JsonIgnore]
        public int last_purchase => shelf.Value is [_, var moment] ? moment : Moment.LongAgo;

        /// <summary>Sold out for good.</summary>
        internal bool IsExiled => currentStock == 0 && cooldown == -1;

        internal bool CanClaim => stock == -1 || currentStock > 0;

        /// <summary>Begins to remember what is left.</summary>
        internal void OnLoadingData()
        {
            if (stock >= 0 || cooldown >= 0)
                shelf = new($"_{pid}", [stock, Moment.LongAgo]);
        }

        /// <summary>One is taken from the shelf.</summary>
        internal void Claim()
        {
            if (currentStock > 0)
                Keep(currentStock - 1, currentStock == stock ? TimeUtils.GetTimerEpoch() : last_purchase);
        }

        /// <summary>Restocks it if its time has come.</summary>
        internal void Tick()
        {
            if (cooldown >= 1 && GetETA() == 0)
                Refill();
        }

        internal virtual void Refill() => Keep(stock, TimeUtils.GetTimerEpoch());

        /// <summary>Seconds until it is restocked.</summary>
        internal int GetETA() => cooldown < 0 ? 0 : firstBought.Left(cooldown);

        void Keep(int left, int moment) => shelf.Value = [left, moment];

        /// <summary>Puts what is in it into a bundle, which gives it.</summary>
        internal abstract void GetPurchasePrizes(PopupClaimPrizeDTO extras);

        private protected static IEnumerable<Prize> Refills(IEnumerable<BalanceManager.UnlimitedRefillId> refills) =>
            refills.Select(static refill => new PopupClaimUnlimitedPrize(refill, TrackingAnalManager.SOURCE_IAP));

        private protected static IEnumerable<Prize> Money(CurrencySTO sum) =>
            Prize.Of(sum with { tag = TrackingAnalManager.SOURCE_IAP });
    }
}
