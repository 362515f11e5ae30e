namespace Kettlorum.Game.Unused;

/// <summary>Makes a text flicker like an old lamp.</summary>
public sealed class UiEffectBlinkText : Component
{
    /// <summary>
    /// Seconds until the flickering starts by itself. If negative, it only starts when <see cref="BlinkText"/> is
    /// called.
    /// </summary>
    public float blick_awake_delay = -1;

    /// <summary>Seconds between two changes.</summary>
    public RangedFloat blink_time = new(0, 0);

    Label txt = null!;
    Routine? rutine;

    protected override void Created()
    {
        txt = Object.GetRequired<Label>();
        if (blick_awake_delay >= 0)
            BlinkText(blick_awake_delay);
    }

    /// <summary>Starts the flickering after some seconds. It can't be started twice.</summary>
    public void BlinkText(float delayTime) => rutine ??= StartRoutine(Blink(delayTime));

    IEnumerator<object?> Blink(float delay)
    {
        var colour = txt.Tint;
        yield return Wait.Seconds(delay);
        for (var alpha = 0; ; alpha = 1 - alpha)
        {
            txt.Tint = colour with { A = alpha };
            yield return Wait.Seconds(blink_time.GetRandomValue());
        }
    }

    /// <summary>
    /// Allows the flickering to be started again when the object is next shown, because hiding it has stopped the
    /// routine.
    /// </summary>
    protected override void Disabled() => rutine = null;
}
