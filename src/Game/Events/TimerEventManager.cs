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

    readonly Dictionary<TimerEvent, YearlySeason[]> yearlySeasons = Content.Read<Dictionary<TimerEvent, YearlySeason[]>>("seasons.json");

    /// <summary>From the first moment to the last, both included, and whenever it comes back.</summary>
    public bool IsActive(TimerEvent id) =>
        timerEvents.TryGetValue(id, out var season) && season[0] <= Clock.UtcNow && Clock.UtcNow <= season[1] || EndOfReturned(id) is not null;

    /// <summary>Seconds until a season ends; 0 when it has, or when there is none.</summary>
    public int GetETA(TimerEvent id) =>
        (EndOfReturned(id) ?? timerEvents.GetValueOrDefault(id)?[1]) is { } end ? (int)Math.Max(0, (end - Clock.UtcNow).TotalSeconds) : 0;

    /// <summary>The player has been shown what belongs to it. So far no season waits for that.</summary>
    public void UnlockOnView(TimerEvent id) { }

    DateTime? EndOfReturned(TimerEvent id) =>
        yearlySeasons.GetValueOrDefault(id, []).Select(static season => season.EndAt(Clock.UtcNow)).FirstOrDefault(static end => end is not null);
}
