namespace Kettlorum.Game.Core;

/// <summary>
/// A countdown. Its owner has to call <see cref="Update"/>, and decides whether that's in game time or in real time.
/// </summary>
public sealed class Timer
{
    Action? onComplete;
    float counter;
    float goal = float.MaxValue;

    /// <summary>True until the callback has been called or cancelled.</summary>
    public bool Running => onComplete is not null;

    public void SetupTimer(Action onComplete, float timeToComplete, bool invokePreviousAction = false)
    {
        if (invokePreviousAction)
            this.onComplete?.Invoke();
        this.onComplete = onComplete;
        counter = 0;
        goal = timeToComplete;
    }

    public void Update(float dt)
    {
        if (!Running)
            return;
        // The time is checked before it's advanced, so the callback is called one update after the time is up.
        if (counter >= goal)
            Clear(invokeOnComplete: true);
        else
            counter += dt;
    }

    /// <summary>Stops the countdown. If the callback starts this timer again, that is cancelled as well.</summary>
    public void Clear(bool invokeOnComplete)
    {
        try
        {
            if (invokeOnComplete)
                onComplete?.Invoke();
        }
        catch (Exception fault)
        {
            MyLogger.LogError(fault);
            throw;
        }
        finally
        {
            onComplete = null;
        }
    }
}

/// <summary>Any number of countdowns at the same time. Timers that have ended are reused.</summary>
public sealed class TimerSystem
{
    readonly List<Timer> timers = [];

    public Timer SetupTimer(Action onComplete, float timeToComplete)
    {
        var timer = timers.Find(static timer => !timer.Running);
        if (timer is null)
        {
            timer = new Timer();
            timers.Add(timer);
        }
        timer.SetupTimer(onComplete, timeToComplete);
        return timer;
    }

    public void Update(float dt)
    {
        // No foreach, because a callback may add a timer.
        for (var i = 0; i < timers.Count; i++)
            timers[i].Update(dt);
    }

    public void Clear(bool invokeOnComplete)
    {
        for (var i = 0; i < timers.Count; i++)
            timers[i].Clear(invokeOnComplete);
    }
}

/// <summary>Makes a single delayed call, for code that has no component to do so.</summary>
public static class AutoTimer
{
    /// <summary>
    /// Calls back after a delay, which is in game time if <paramref name="useTimescale"/> is true, and in real time
    /// otherwise. Kill the tween to cancel the call.
    /// </summary>
    public static Tween Do(Action onComplete, float delay, bool useTimescale)
    {
        var tween = Tweens.Wait(onComplete, 0).Delay(delay).Then(onComplete);
        return useTimescale ? tween : tween.InRealTime();
    }
}
