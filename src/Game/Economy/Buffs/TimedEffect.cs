namespace Kettlorum.Game.Economy;

/// <summary>A buff that is affecting an object. It's a child of that object, and destroyed along with it.</summary>
public abstract class TimedEffect : Component
{
    /// <summary>
    /// How many seconds the effect lasts. If this is 0, it lasts until <see cref="EndEffect"/> is called.
    /// </summary>
    public float duration;

    /// <summary>Seconds until the effect is applied for the first time.</summary>
    public float startTime;

    /// <summary>Seconds between two applications of the effect, or 0 if it's applied only once.</summary>
    public float repeatTime;

    /// <summary>The object whose stat or status is changed.</summary>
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
        ScheduleEnd();
    }

    /// <summary>Restarts the countdown to the end of the effect.</summary>
    public void Reset()
    {
        CancelCalls(nameof(EndEffect));
        ScheduleEnd();
    }

    void ScheduleEnd()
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
