namespace Kettlorum.Game.Store;

/// <summary>Sales that last from one date to another, every year.</summary>
public sealed class TimedPromoManager : OnePerGame<TimedPromoManager>
{
    public enum PromoId
    {
        NewYear2022,
    }

    readonly PromoDTO[] promos = [new(PromoId.NewYear2022, null, DatedSales.Read().NewYear)];

    public PromoDTO? GetPromo(PromoId id) => Array.Find(promos, promo => promo.PromoId == id);

    /// <summary>A sale that comes back every year.</summary>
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

        /// <summary>The popup that presents the sale. Null if the sale only changes what is on a shelf.</summary>
        public PopupId? PopupId { get; }

        public bool IsAvailable() => range.At(Clock.UtcNow) is not null;

        public TimeSpan TimeLeftPromo() => range.At(Clock.UtcNow) is { End: var end } ? end - Clock.UtcNow : default;
    }
}
