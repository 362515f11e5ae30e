namespace Kettlorum.Game.Unused;

/// <summary>A text that goes out and comes back like an old lamp.</summary>
public sealed class UiEffectBlinkText : Component
{
    /// <summary>Seconds until it begins by itself. Less than nothing: it waits to be told.</summary>
    public float blick_awake_delay = -1;

    /// <summary>Seconds from one change to the next.</summary>
    public RangedFloat blink_time = new(0, 0);

    Label txt = null!;
    Routine? rutine;

    protected override void Created()
    {
        txt = Object.Need<Label>();
        if (blick_awake_delay >= 0)
            BlinkText(blick_awake_delay);
    }

    /// <summary>Begins after some seconds. Once it has begun it goes on.</summary>
    public void BlinkText(float delayTime) => rutine ??= Run(Blink(delayTime));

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

    /// <summary>Routines stop with their object: shown again, it can begin again.</summary>
    protected override void Disabled() => rutine = null;
}
