namespace Kettlorum.Engine;

/// <summary>
/// Defines how up to three values change during an animation. Values that belong together, such as X and Y, share a
/// curve.
/// </summary>
sealed class Curve
{
    enum Flow
    {
        Smooth,
        Linear,
        In,
        Out,
        Snap,
    }

    /// <summary>A keyframe, and the easing that leads to it from the previous one.</summary>
    record struct Key(float At, Vector3 Value, Vector3 Slope, Flow Flow);

    readonly Key[] keys;
    readonly float seconds;
    readonly bool loops;

    /// <param name="isFoot">
    /// If true, the curve moves a foot. Between two keyframes on the ground, the foot then moves at a constant speed,
    /// so that it doesn't slide.
    /// </param>
    internal Curve(
        IReadOnlyList<(float At, Vector3 Value, string? Ease)> keyframes,
        float seconds,
        bool loops,
        bool isFoot
    )
    {
        this.seconds = seconds;
        this.loops = loops;
        keys = new Key[keyframes.Count];
        for (var i = 0; i < keys.Length; i++)
        {
            var (at, value, ease) = keyframes[i];
            var before = keyframes[
                i > 0 ? i - 1
                : loops ? keys.Length - 1
                : 0
            ].Value;
            keys[i] = new(at, value, default, isFoot && value.Y == 0 && before.Y == 0 ? Flow.Linear : Read(ease));
        }
        for (var i = 0; i < keys.Length; i++)
            keys[i].Slope = Slope(SlopeBetween(KeyAt(i - 1), KeyAt(i)), SlopeBetween(KeyAt(i), KeyAt(i + 1)));
    }

    internal Vector3 At(double time)
    {
        if (seconds == 0 || keys.Length == 1)
            return keys[0].Value;
        var moment = (float)(loops ? (time % seconds + seconds) % seconds : Math.Clamp(time, 0, seconds));
        var next = 0;
        while (next < keys.Length && keys[next].At <= moment)
            next++;
        var a = KeyAt(next - 1);
        var b = KeyAt(next);
        var span = b.At - a.At;
        if (span <= 0)
            return a.Value;
        var u = (moment - a.At) / span;
        return b.Flow switch
        {
            Flow.Linear => Vector3.Lerp(a.Value, b.Value, u),
            Flow.In => Vector3.Lerp(a.Value, b.Value, u * u),
            Flow.Out => Vector3.Lerp(a.Value, b.Value, 1 - (1 - u) * (1 - u)),
            // Overshoots and comes back.
            Flow.Snap => a.Value + (b.Value - a.Value) * (1 + (u - 1) * (u - 1) * (2.7f * (u - 1) + 1.7f)),
            _ => a.Value
                + (b.Value - a.Value) * (u * u * (3 - 2 * u))
                + span * u * (1 - u) * (a.Slope * (1 - u) - b.Slope * u),
        };
    }

    /// <summary>
    /// Returns the keyframe with this index. If the index is out of range, a loop continues with the neighbouring
    /// cycle, and any other curve repeats its first or last keyframe.
    /// </summary>
    Key KeyAt(int i)
    {
        if (i >= 0 && i < keys.Length)
            return keys[i];
        if (!loops)
            return keys[i < 0 ? 0 : ^1];
        return i < 0 ? keys[^1] with { At = keys[^1].At - seconds } : keys[0] with { At = keys[0].At + seconds };
    }

    static Vector3 SlopeBetween(Key a, Key b) => b.At > a.At ? (b.Value - a.Value) / (b.At - a.At) : default;

    /// <summary>The slope at a keyframe, chosen so that the curve never overshoots it.</summary>
    static Vector3 Slope(Vector3 before, Vector3 after)
    {
        return new(Mean(before.X, after.X), Mean(before.Y, after.Y), Mean(before.Z, after.Z));
        static float Mean(float a, float b) => a * b <= 0 ? 0 : 2 * a * b / (a + b);
    }

    static Flow Read(string? ease) =>
        ease switch
        {
            null => Flow.Smooth,
            "linear" => Flow.Linear,
            "in" => Flow.In,
            "out" => Flow.Out,
            "snap" => Flow.Snap,
            _ => throw new InvalidDataException($"There is no easing '{ease}'. Use linear, in, out or snap."),
        };
}
