namespace Kettlorum.Game;

/// <summary>Sales between two fixed days. Whether one is on is looked at when the game starts, and when values come from afar.</summary>
public sealed class TimedPromoManager : OnePerGame<TimedPromoManager>
{
    public enum PromoId { NewYear2022 }

    /// <summary>The first sale of this kind, in universal time.</summary>
    static readonly DateTime[] NYEAR_2022_EXPIRE = [new(2021, 12, 25, 0, 0, 0, DateTimeKind.Utc), new(2022, 1, 2, 0, 0, 0, DateTimeKind.Utc)];

    readonly PromoDTO[] promos = [new(PromoId.NewYear2022, null, NYEAR_2022_EXPIRE)];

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

    /// <param name="promo_id">Which sale.</param>
    /// <param name="popup_id">What presents it; null for one that only dresses up a shelf.</param>
    /// <param name="range">Its first and its last moment.</param>
    public sealed class PromoDTO(PromoId promo_id, PopupId? popup_id, DateTime[] range)
    {
        bool flag_season;

        public PromoId PromoId { get; } = promo_id;
        public PopupId? PopupId { get; } = popup_id;

        public bool IsAvailable() => flag_season;

        public TimeSpan TimeLeftPromo() => range[1] > Clock.UtcNow ? range[1] - Clock.UtcNow : default;

        internal void OnRemoteUpdate() => flag_season = Clock.UtcNow >= range[0] && Clock.UtcNow <= range[1];
    }
}
