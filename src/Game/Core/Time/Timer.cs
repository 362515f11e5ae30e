namespace Kettlorum.Game.Core;

/// <summary>A countdown that its owner moves on, in whatever time the owner lives by.</summary>
public sealed class Timer
{
    Action? onComplete;
    float counter;
    float goal = float.MaxValue;

    /// <summary>Something is still to come.</summary>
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
        // Looked at before the step: the call comes in the update after the one that fills the time.
        if (counter >= goal)
            Clear(invokeOnComplete: true);
        else
            counter += dt;
    }

    /// <summary>Lets go of what was to come. A call that sets this same timer up again loses that, too.</summary>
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

/// <summary>As many countdowns as are needed at once; those that have ended are used again.</summary>
public sealed class TimerSystem
{
    readonly List<Timer> timers = [];

    public Timer SetupTimer(Action onComplete, float timeToComplete)
    {
        var timer = timers.Find(static timer => !timer.Running);
        if (timer is null)
            timers.Add(timer = new Timer());
        timer.SetupTimer(onComplete, timeToComplete);
        return timer;
    }

    public void Update(float dt)
    {
        // By number: a call may set up another one.
        for (var i = 0; i < timers.Count; i++)
            timers[i].Update(dt);
    }

    public void Clear(bool invokeOnComplete)
    {
        for (var i = 0; i < timers.Count; i++)
            timers[i].Clear(invokeOnComplete);
    }
}

/// <summary>One call after a while, for those who have no component to keep it.</summary>
public static class AutoTimer
{
    /// <summary>On game time, or on real time without <paramref name="useTimescale"/>. Killing the tween cancels the call.</summary>
    public static Tween Do(Action onComplete, float delay, bool useTimescale)
    {
        var tween = Tweens.Wait(onComplete, 0).Delay(delay).Then(onComplete);
        return useTimescale ? tween : tween.Real();
    }
}
