namespace Kettlorum.Game;

/// <summary>Offers of a season. So far there is none.</summary>
public sealed class TimedPromoManager : OnePerGame<TimedPromoManager>
{
    public enum PromoId { NewYear2022 }

    /// <summary>Null where there is none.</summary>
    public PromoDTO? GetPromo(PromoId id) => null;

    public sealed class PromoDTO
    {
        public bool IsAvailable() => false;
        public TimeSpan TimeLeftPromo() => default;
    }
}
