namespace Kettlorum.Engine;

/// <summary>
/// Two clocks: game time, which stops during a pause and runs faster in fast-forward mode, and real time. Both only
/// advance once a frame.
/// </summary>
public static class Time
{
    /// <summary>The length of a physics step, in seconds of game time.</summary>
    public const float FixedDelta = .02f;

    /// <summary>
    /// The longest time by which a single frame can advance the game, in seconds. If a frame takes longer, the rest of
    /// its time is skipped, so that guests don't walk through walls.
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
    /// The time since the last physics step, as a fraction of a step. Used to interpolate positions that only change in
    /// such steps.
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
        // If a step is almost complete, only a rounding error is missing, so it counts as complete.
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
