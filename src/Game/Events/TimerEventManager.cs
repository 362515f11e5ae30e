namespace Kettlorum.Game;

/// <summary>Which seasons are on. Whoever wants to know asks here and compares no dates.</summary>
public sealed class TimerEventManager : OnePerGame<TimerEventManager>
{
    readonly Dictionary<TimerEvent, IReadOnlyList<DateTime>> timerEvents = new()
    {
        [TimerEvent.HERITANCE25] = GameConfig.TIMER_HERITANCE_25_EXPIRE,
        [TimerEvent.Suiza] = GameConfig.TIMER_SUIZA_EXPIRE,
        [TimerEvent.FTREvent] = GameConfigFoodtruck.TIMER_FTR_EVENT_EXPIRE,
        [TimerEvent.FTRGeneric] = GameConfigFoodtruck.TIMER_FTR_GENERIC_EXPIRE,
        [TimerEvent.Xmas25] = GameConfig.TIMER_XMAS25_EXPIRE,
        [TimerEvent.lny26] = GameConfig.TIMER_LNY26_EXPIRE,
        [TimerEvent.Valentine26] = GameConfig.TIMER_VALENTINE26_EXPIRE,
        [TimerEvent.Carnaval26] = GameConfig.TIMER_CARNAVAL26_EXPIRE,
        [TimerEvent.Stp26] = GameConfig.TIMER_STP26_EXPIRE,
        [TimerEvent.Af26] = GameConfig.TIMER_AF26_EXPIRE,
        [TimerEvent.Phi] = GameConfig.TIMER_PHI_EXPIRE,
    };

    /// <summary>From the first moment to the last, both included.</summary>
    public bool IsActive(TimerEvent id) => timerEvents.TryGetValue(id, out var season) && season[0] <= Clock.UtcNow && Clock.UtcNow <= season[1];

    /// <summary>Seconds until a season ends; 0 when it has, or when there is none.</summary>
    public int GetETA(TimerEvent id) => timerEvents.TryGetValue(id, out var season) ? (int)Math.Max(0, (season[1] - Clock.UtcNow).TotalSeconds) : 0;
}
