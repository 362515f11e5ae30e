namespace Kettlorum.Game;

/// <summary>Sales between two days of the year. Whether one is on is looked at when the game starts, and when values come from afar.</summary>
public sealed class TimedPromoManager : OnePerGame<TimedPromoManager>
{
    public enum PromoId { NewYear2022 }

    readonly PromoDTO[] promos = [new(PromoId.NewYear2022, null, DatedSales.Read().NewYear)];

    protected override void Started()
    {
        Tracking.instance.onRemoteUpdate += OnRemoteUpdate;
        OnRemoteUpdate();
    }

    protected override void Gone()
    {
        if (Tracking.Exists) Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }

    void OnRemoteUpdate()
    {
        foreach (var promo in promos) promo.OnRemoteUpdate();
    }

    /// <summary>Null where there is none.</summary>
    public PromoDTO? GetPromo(PromoId id) => Array.Find(promos, promo => promo.PromoId == id);

    /// <summary>One sale.</summary>
    public sealed class PromoDTO
    {
        readonly YearlySeason range;
        bool flag_season;

        internal PromoDTO(PromoId promo_id, PopupId? popup_id, YearlySeason range) => (PromoId, PopupId, this.range) = (promo_id, popup_id, range);

        public PromoId PromoId { get; }

        /// <summary>What presents it; null for one that only dresses up a shelf.</summary>
        public PopupId? PopupId { get; }

        public bool IsAvailable() => flag_season;

        public TimeSpan TimeLeftPromo() => range.At(Clock.UtcNow) is { End: var end } ? end - Clock.UtcNow : default;

        internal void OnRemoteUpdate() => flag_season = range.At(Clock.UtcNow) is not null;
    }
}
