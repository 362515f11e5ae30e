namespace Kettlorum.Engine;

/// <summary>Easing functions: how a movement gains and loses speed.</summary>
public enum Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
}

public static class Eases
{
    /// <summary>Returns the progress of a movement, from 0 to 1, after this fraction of its time.</summary>
    public static float At(this Ease ease, float time)
    {
        if (ease == Ease.Linear)
            return time;
        var curve = (int)(ease - 1) / 3;
        return ((int)(ease - 1) % 3) switch
        {
            0 => In(curve, time),
            1 => 1 - In(curve, 1 - time),
            _ => time < .5f ? In(curve, time * 2) / 2 : 1 - In(curve, 2 - time * 2) / 2,
        };
    }

    const float Overshoot = 1.70158f;

    /// <summary>
    /// Computes the "In" form of each curve. The other forms are based on it: "Out" is the same curve reversed, and
    /// "InOut" combines the two.
    /// </summary>
    static float In(int curve, float t) =>
        curve switch
        {
            0 => 1 - MathF.Cos(t * MathF.PI / 2),
            1 => t * t,
            2 => t * t * t,
            3 => t * t * t * t,
            4 => t * t * t * t * t,
            5 => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
            6 => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t)),
            7 => t * t * ((Overshoot + 1) * t - Overshoot),
            8 => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * 2 * MathF.PI / .3f),
            _ => 1 - Bounce(1 - t),
        };

    /// <summary>A ball that drops to the ground and bounces three times, lower each time.</summary>
    static float Bounce(float t) =>
        t switch
        {
            < 1 / 2.75f => 7.5625f * t * t,
            < 2 / 2.75f => Hop(t - 1.5f / 2.75f, .75f),
            < 2.5f / 2.75f => Hop(t - 2.25f / 2.75f, .9375f),
            _ => Hop(t - 2.625f / 2.75f, .984375f),
        };

    static float Hop(float t, float ground) => 7.5625f * t * t + ground;
}
