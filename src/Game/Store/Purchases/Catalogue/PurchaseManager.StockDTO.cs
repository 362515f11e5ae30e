using System.Text.Json.Serialization;

namespace Kettlorum.Game.Store;

public sealed partial class PurchaseManager
{
    /// <summary>
    /// A product that can sell out. It is restocked a fixed time after the first purchase, or never. This isn't done by
    /// a timer, so call <see cref="Tick"/> before you look at the stock.
    /// </summary>
    public abstract class StockDTO : ProductDTO
    {
        /// <summary>How many can be bought until the product is restocked; -1 for no limit.</summary>
        public int stock = -1;

        /// <summary>Seconds from the first purchase until the product is restocked; -1 for never.</summary>
        public int cooldown = -1;

        /// <summary>The path of the product's picture below content/art.</summary>
        public string icon_id = "";

        /// <summary>
        /// How many are left, and when the first was bought. Not saved until <see cref="OnLoadingData"/> gives it an
        /// id.
        /// </summary>
        Saved<List<int>> savedStock = new("", []);

        readonly Moment firstBought;

        private protected StockDTO(string pid)
            : base(pid) => firstBought = new(() => (last_purchase, 0), (moment, _) => SaveStock(currentStock, moment));

        /// <summary>How many are left. If the save is damaged, the product counts as never bought.</summary>
        [JsonIgnore]
        public int currentStock
        {
            get => savedStock.Value is [var left, _] ? left : stock;
            set => SaveStock(value, last_purchase);
        }

        [JsonIgnore]
        public int last_purchase => savedStock.Value is [_, var moment] ? moment : Moment.LongAgo;

        /// <summary>True if the product is sold out and will never be restocked.</summary>
        internal bool IsExiled => currentStock == 0 && cooldown == -1;

        internal bool CanClaim => stock == -1 || currentStock > 0;

        /// <summary>
        /// Loads the stock from the save, and saves all later changes there. Products that never sell out have nothing
        /// to save.
        /// </summary>
        internal void OnLoadingData()
        {
            if (stock >= 0 || cooldown >= 0)
                savedStock = new($"_{pid}", [stock, Moment.LongAgo]);
        }

        /// <summary>Reduces the stock by one.</summary>
        internal void Claim()
        {
            if (currentStock > 0)
                SaveStock(currentStock - 1, currentStock == stock ? TimeUtils.GetTimerEpoch() : last_purchase);
        }

        /// <summary>Restocks the product if its <see cref="cooldown"/> is over.</summary>
        internal void Tick()
        {
            if (cooldown >= 1 && GetETA() == 0)
                Refill();
        }

        internal virtual void Refill() => SaveStock(stock, TimeUtils.GetTimerEpoch());

        /// <summary>Seconds until the product is restocked; 0 if that is due, or never happens.</summary>
        internal int GetETA() => cooldown < 0 ? 0 : firstBought.SecondsLeft(cooldown);

        void SaveStock(int left, int moment) => savedStock.Value = [left, moment];

        /// <summary>Adds the product's prizes to those of a popup, without giving them to the player yet.</summary>
        internal abstract void GetPurchasePrizes(PopupClaimPrizeDTO extras);

        private protected static IEnumerable<Prize> Refills(IEnumerable<BalanceManager.UnlimitedRefillId> refills) =>
            refills.Select(static refill => new PopupClaimUnlimitedPrize(refill, TrackingAnalManager.SOURCE_IAP));

        private protected static IEnumerable<Prize> Money(CurrencySTO amount) =>
            Prize.Of(amount with { tag = TrackingAnalManager.SOURCE_IAP });
    }
}
