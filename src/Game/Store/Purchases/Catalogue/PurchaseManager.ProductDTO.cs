using System.Text.Json.Serialization;

namespace Kettlorum.Game.Store;

public sealed partial class PurchaseManager
{
    /// <summary>Something that the store sells for money. How it is called and what it costs there is known when the store has opened.</summary>
    /// <param name="pid">Its name in the store.</param>
    public abstract class ProductDTO(string pid)
    {
        /// <summary>What a discount leaves at least: more than 99 % off is a price that nobody believes.</summary>
        private protected const decimal MostDiscount = .99m;

        public string pid { get; } = pid;

        /// <summary>How much better this is than others. Of what, each kind tells.</summary>
        public float offer;

        /// <summary>What it is worth, in dollars.</summary>
        public float value;

        [JsonIgnore]
        public string Title { get; private set; } = "";

        [JsonIgnore]
        public decimal Price { get; private set; }

        [JsonIgnore]
        public string PriceCode { get; private set; } = "";

        /// <summary>"$4.99"</summary>
        [JsonIgnore]
        public string PriceStamp { get; private set; } = "";

        /// <summary>What it would cost otherwise. Empty where nothing is to be crossed out.</summary>
        [JsonIgnore]
        public string OldPriceStamp { get; private protected set; } = "";

        /// <summary>What its goods would cost otherwise, in whole coins. Empty where that is no more than the price.</summary>
        internal string Worth =>
            Math.Round(FullPrice) is var worth && worth > Price + .5m ? Stamp(worth, decimals: 0) : "";

        /// <summary>The price without what <see cref="offer"/> makes better.</summary>
        private protected abstract decimal FullPrice { get; }

        internal void TakePrice(StoreProduct product)
        {
            Title = product.title();
            Price = product.price;
            PriceCode = product.currency;
            PriceStamp = Stamp(Price, ifUnknown: product.price_text);
            StampOldPrice();
        }

        private protected virtual void StampOldPrice() { }

        /// <summary>An amount as it is written in the currency of the price.</summary>
        private protected string Stamp(decimal amount, string ifUnknown = "", int decimals = -1) =>
            CurrencyUtils.FormatCurrency(amount, PriceCode, out var text, decimals) ? text : ifUnknown;

        /// <summary>So many times the price, up to the next whole coin.</summary>
        private protected string StampWorth(float times) => Stamp(Math.Ceiling(Price * (decimal)times), decimals: 0);
    }

    /// <summary>A product whose goods are no prizes: what it brings stands in the redeem chain. <see cref="ProductDTO.offer"/> is a discount: .5 is half the price.</summary>
    public sealed class SpecialItemDTO(string pid) : StockDTO(pid)
    {
        /// <summary>What the goods need to know: how long, or how many.</summary>
        public List<int> parametersInt = [];

        internal override void GetPurchasePrizes(PopupClaimPrizeDTO extras) { }

        private protected override decimal FullPrice => Price / (1 - Math.Min((decimal)offer, MostDiscount));

        private protected override void StampOldPrice() => OldPriceStamp = offer > 0 ? Stamp(FullPrice) : "";
    }
}
