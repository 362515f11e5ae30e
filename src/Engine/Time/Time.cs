namespace Kettlorum.Engine;

/// <summary>
/// Two clocks: game time, which stops in a pause and runs faster in fast forward, and real time. Both advance only once
/// a frame.
/// </summary>
public static class Time
{
    /// <summary>Seconds of game time in one physics step.</summary>
    public const float FixedDelta = .02f;

    /// <summary>
    /// Longer frames count as this many seconds, so that guests don't walk through walls after a delay.
    /// </summary>
    public const float MaxFrameSeconds = .1f;

    /// <summary>Speed of game time: 1 is normal, 0 a pause.</summary>
    public static float Scale
    {
        get;
        set =>
            field =
                float.IsFinite(value) && value >= 0
                    ? value
                    : throw new ArgumentOutOfRangeException(
                        nameof(value),
                        value,
                        "The speed of game time must be finite, and must not be negative."
                    );
    } = 1;

    /// <summary>Game seconds since the last frame.</summary>
    public static float Delta { get; private set; }

    /// <summary>Real seconds since the last frame.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>Seconds of game time since the start.</summary>
    public static double Now { get; private set; }

    /// <summary>Real seconds since the start.</summary>
    public static double RealNow { get; private set; }

    public static long Frame { get; private set; }

    /// <summary>
    /// The time since the last physics step, as a fraction of a step. Used to interpolate what moves in such steps.
    /// </summary>
    public static float StepFraction => (float)(sinceFixedStep / FixedDelta);

    static double sinceFixedStep;

    internal static void Advance(float seconds)
    {
        RealDelta = Math.Clamp(seconds, 0, MaxFrameSeconds);
        Delta = RealDelta * Scale;
        RealNow += RealDelta;
        Now += Delta;
        sinceFixedStep += Delta;
        Frame++;
    }

    /// <summary>Returns true once for each physics step that is due in this frame.</summary>
    internal static bool TakeFixedStep()
    {
        // If only a tiny part of a step is missing, that's a rounding error, and the step is due.
        if (sinceFixedStep < FixedDelta - 1e-6)
            return false;
        sinceFixedStep -= FixedDelta;
        return true;
    }

    internal static void Reset()
    {
        Scale = 1;
        Delta = RealDelta = 0;
        Now = RealNow = sinceFixedStep = 0;
        Frame = 0;
    }
}
