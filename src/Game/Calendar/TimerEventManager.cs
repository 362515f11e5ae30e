namespace Kettlorum.Game.Calendar;

/// <summary>The state of all timed events. Other code checks it here instead of comparing dates.</summary>
public sealed class TimerEventManager : OnePerGame<TimerEventManager>
{
    const int FifteenDays = 15 * 86_400;

    readonly Dictionary<TimerEvent, TimerEventDTO> timer_events_dict = [];

    public IReadOnlyList<TimerEventDTO> timerEvents { get; } =
    [
        new(TimerEvent.HERITANCE25, GameConfig.TIMER_HERITANCE_25_EXPIRE),
        new(TimerEvent.Suiza, GameConfig.TIMER_SUIZA_EXPIRE),
        new(TimerEvent.FTREvent, GameConfigFoodtruck.TIMER_FTR_EVENT_EXPIRE),
        new(TimerEvent.FTRGeneric, GameConfigFoodtruck.TIMER_FTR_GENERIC_EXPIRE),
        new(TimerEvent.Xmas25, GameConfig.TIMER_XMAS25_EXPIRE),
        new(TimerEvent.lny26, GameConfig.TIMER_LNY26_EXPIRE),
        new(TimerEvent.Valentine26, GameConfig.TIMER_VALENTINE26_EXPIRE),
        new(TimerEvent.Carnaval26, GameConfig.TIMER_CARNAVAL26_EXPIRE),
        new(TimerEvent.Stp26, GameConfig.TIMER_STP26_EXPIRE),
        new(TimerEvent.Af26, GameConfig.TIMER_AF26_EXPIRE),
        new(TimerEvent.Phi, GameConfig.TIMER_PHI_EXPIRE),
    ];

    /// <summary>Events that start separately for each player, when they first see them.</summary>
    public IReadOnlyList<TimerEventOnViewDTO> onViewTimerEvents { get; } =
    [new(TimerEvent.MergeMiniGame, GameConfigMinigames.TIMER_HW25_MINIGAME_EXPIRE, FifteenDays, version: 1)];

    protected override void InstanceCreated()
    {
        foreach (var timerEvent in timerEvents.Concat(onViewTimerEvents))
            timer_events_dict.Add(timerEvent.id, timerEvent);
    }

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 1);

    void OnLoadData()
    {
        foreach (var timerEvent in timer_events_dict.Values)
            timerEvent.OnLoadData();
    }

    public bool IsActive(TimerEvent id) => timer_events_dict.GetValueOrDefault(id)?.IsActive == true;

    /// <summary>Seconds until the event ends, or 0 if it has ended or doesn't exist.</summary>
    public int GetETA(TimerEvent id) => timer_events_dict.GetValueOrDefault(id)?.GetETA() ?? 0;

    /// <summary>Returns true if the event has ended or doesn't exist.</summary>
    public bool IsDatePassed(TimerEvent id) => timer_events_dict.GetValueOrDefault(id)?.IsDatePassed() ?? true;

    /// <summary>Called when the player sees the event. Some events only start then.</summary>
    public void UnlockOnView(TimerEvent id) => timer_events_dict.GetValueOrDefault(id)?.UnlockOnView();
}
