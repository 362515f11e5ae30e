namespace Kettlorum.Game.Store;

/// <summary>Sales between two days of the year.</summary>
public sealed class TimedPromoManager : OnePerGame<TimedPromoManager>
{
    public enum PromoId
    {
        NewYear2022,
    }

    readonly PromoDTO[] promos = [new(PromoId.NewYear2022, null, DatedSales.Read().NewYear)];

    /// <summary>Null where there is none.</summary>
    public PromoDTO? GetPromo(PromoId id) => Array.Find(promos, promo => promo.PromoId == id);

    /// <summary>One sale.</summary>
    public sealed class PromoDTO
    {
        readonly YearlySeason range;

        internal PromoDTO(PromoId promo_id, PopupId? popup_id, YearlySeason range)
        {
            PromoId = promo_id;
            PopupId = popup_id;
            this.range = range;
        }

        public PromoId PromoId { get; }

        /// <summary>What presents it; null for one that only dresses up a shelf.</summary>
        public PopupId? PopupId { get; }

        public bool IsAvailable() => range.At(Clock.UtcNow) is not null;

        public TimeSpan TimeLeftPromo() => range.At(Clock.UtcNow) is { End: var end } ? end - Clock.UtcNow : default;
    }
}
