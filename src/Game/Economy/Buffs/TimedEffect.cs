namespace Kettlorum.Game.Economy;

/// <summary>A buff at work. It is an object below the thing that it changes, and ends with it.</summary>
public abstract class TimedEffect : Component
{
    /// <summary>How long it lasts, in seconds. 0 lasts until somebody ends it.</summary>
    public float duration;

    /// <summary>Seconds before it works for the first time.</summary>
    public float startTime;

    /// <summary>0 works once.</summary>
    public float repeatTime;

    /// <summary>The object whose stats or status it changes.</summary>
    public SceneObject? target;

    public bool IsDestroy { get; private set; }

    public void Apply()
    {
        if (repeatTime > 0)
        {
            After(
                startTime,
                () =>
                {
                    ApplyEffect();
                    Every(repeatTime, ApplyEffect);
                }
            );
        }
        else if (startTime > 0)
            After(startTime, ApplyEffect);
        else
            ApplyEffect();
        EndInTime();
    }

    /// <summary>Starts its time anew.</summary>
    public void Reset()
    {
        CancelCalls(nameof(EndEffect));
        EndInTime();
    }

    void EndInTime()
    {
        if (duration > 0)
            After(duration, EndEffect);
    }

    protected virtual void ApplyEffect() { }

    public virtual void EndEffect()
    {
        IsDestroy = true;
        CancelCalls();
        Object.Destroy();
    }
}
