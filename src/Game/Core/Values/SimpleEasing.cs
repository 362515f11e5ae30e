using System.Numerics;

namespace Kettlorum.Game.Core;

/// <summary>
/// The easing curves of the engine, for code that doesn't use tweens. Each has three forms. One converts a fraction of
/// the time to a fraction of the distance, and the others interpolate between two numbers or two points. The back and
/// elastic curves differ a little from those of the engine.
/// </summary>
public static class SimpleEasing
{
    public static float Liner(float t) => t;

    public static float Liner(float start, float end, float duration, float time) =>
        Interpolate(start, end, Liner(time / duration));

    public static Vector3 Liner(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, Liner(time / duration));

    public static float QuadIn(float t) => Ease.InQuad.At(t);

    public static float QuadIn(float start, float end, float duration, float time) =>
        Interpolate(start, end, QuadIn(time / duration));

    public static Vector3 QuadIn(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, QuadIn(time / duration));

    public static float QuadOut(float t) => Ease.OutQuad.At(t);

    public static float QuadOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, QuadOut(time / duration));

    public static Vector3 QuadOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, QuadOut(time / duration));

    public static float QuadInOut(float t) => Ease.InOutQuad.At(t);

    public static float QuadInOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, QuadInOut(time / duration));

    public static Vector3 QuadInOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, QuadInOut(time / duration));

    public static float CubicIn(float t) => Ease.InCubic.At(t);

    public static float CubicIn(float start, float end, float duration, float time) =>
        Interpolate(start, end, CubicIn(time / duration));

    public static Vector3 CubicIn(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, CubicIn(time / duration));

    public static float CubicOut(float t) => Ease.OutCubic.At(t);

    public static float CubicOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, CubicOut(time / duration));

    public static Vector3 CubicOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, CubicOut(time / duration));

    public static float CubicInOut(float t) => Ease.InOutCubic.At(t);

    public static float CubicInOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, CubicInOut(time / duration));

    public static Vector3 CubicInOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, CubicInOut(time / duration));

    public static float QuartIn(float t) => Ease.InQuart.At(t);

    public static float QuartIn(float start, float end, float duration, float time) =>
        Interpolate(start, end, QuartIn(time / duration));

    public static Vector3 QuartIn(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, QuartIn(time / duration));

    public static float QuartOut(float t) => Ease.OutQuart.At(t);

    public static float QuartOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, QuartOut(time / duration));

    public static Vector3 QuartOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, QuartOut(time / duration));

    public static float QuartInOut(float t) => Ease.InOutQuart.At(t);

    public static float QuartInOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, QuartInOut(time / duration));

    public static Vector3 QuartInOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, QuartInOut(time / duration));

    public static float QuintIn(float t) => Ease.InQuint.At(t);

    public static float QuintIn(float start, float end, float duration, float time) =>
        Interpolate(start, end, QuintIn(time / duration));

    public static Vector3 QuintIn(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, QuintIn(time / duration));

    public static float QuintOut(float t) => Ease.OutQuint.At(t);

    public static float QuintOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, QuintOut(time / duration));

    public static Vector3 QuintOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, QuintOut(time / duration));

    public static float QuintInOut(float t) => Ease.InOutQuint.At(t);

    public static float QuintInOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, QuintInOut(time / duration));

    public static Vector3 QuintInOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, QuintInOut(time / duration));

    public static float SineIn(float t) => Ease.InSine.At(t);

    public static float SineIn(float start, float end, float duration, float time) =>
        Interpolate(start, end, SineIn(time / duration));

    public static Vector3 SineIn(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, SineIn(time / duration));

    public static float SineOut(float t) => Ease.OutSine.At(t);

    public static float SineOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, SineOut(time / duration));

    public static Vector3 SineOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, SineOut(time / duration));

    public static float SineInOut(float t) => Ease.InOutSine.At(t);

    public static float SineInOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, SineInOut(time / duration));

    public static Vector3 SineInOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, SineInOut(time / duration));

    public static float BackIn(float t) => Back(t, 1.7f);

    public static float BackIn(float start, float end, float duration, float time) =>
        Interpolate(start, end, BackIn(time / duration));

    public static Vector3 BackIn(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, BackIn(time / duration));

    public static float BackOut(float t) => 1 - BackIn(1 - t);

    public static float BackOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, BackOut(time / duration));

    public static Vector3 BackOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, BackOut(time / duration));

    public static float BackInOut(float t) => InOut(u => Back(u, 1.525f), t);

    public static float BackInOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, BackInOut(time / duration));

    public static Vector3 BackInOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, BackInOut(time / duration));

    public static float CircIn(float t) => Ease.InCirc.At(t);

    public static float CircIn(float start, float end, float duration, float time) =>
        Interpolate(start, end, CircIn(time / duration));

    public static Vector3 CircIn(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, CircIn(time / duration));

    public static float CircOut(float t) => Ease.OutCirc.At(t);

    public static float CircOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, CircOut(time / duration));

    public static Vector3 CircOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, CircOut(time / duration));

    public static float CircInOut(float t) => Ease.InOutCirc.At(t);

    public static float CircInOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, CircInOut(time / duration));

    public static Vector3 CircInOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, CircInOut(time / duration));

    public static float BounceIn(float t) => Ease.InBounce.At(t);

    public static float BounceIn(float start, float end, float duration, float time) =>
        Interpolate(start, end, BounceIn(time / duration));

    public static Vector3 BounceIn(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, BounceIn(time / duration));

    public static float BounceOut(float t) => Ease.OutBounce.At(t);

    public static float BounceOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, BounceOut(time / duration));

    public static Vector3 BounceOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, BounceOut(time / duration));

    public static float BounceInOut(float t) => Ease.InOutBounce.At(t);

    public static float BounceInOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, BounceInOut(time / duration));

    public static Vector3 BounceInOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, BounceInOut(time / duration));

    public static float ElasticIn(float t) => IsAtAnEnd(t) ? t : Elastic(t, .3f);

    public static float ElasticIn(float start, float end, float duration, float time) =>
        Interpolate(start, end, ElasticIn(time / duration));

    public static Vector3 ElasticIn(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, ElasticIn(time / duration));

    public static float ElasticOut(float t) => 1 - ElasticIn(1 - t);

    public static float ElasticOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, ElasticOut(time / duration));

    public static Vector3 ElasticOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, ElasticOut(time / duration));

    public static float ElasticInOut(float t) => InOut(u => Elastic(u, .45f), t);

    public static float ElasticInOut(float start, float end, float duration, float time) =>
        Interpolate(start, end, ElasticInOut(time / duration));

    public static Vector3 ElasticInOut(Vector3 start, Vector3 end, float duration, float time) =>
        Interpolate(start, end, ElasticInOut(time / duration));

    static float Interpolate(float start, float end, float share) => (end - start) * share + start;

    static Vector3 Interpolate(Vector3 start, Vector3 end, float share) => (end - start) * share + start;

    static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    static float Elastic(float t, float period) =>
        MathF.Pow(2, 10 * (t - 1)) * MathF.Cos((t - 1) * 2 * MathF.PI / period);

    static bool IsAtAnEnd(float t) => MathF.Round(t * 1e6f) is 0 or 1e6f;

    /// <summary>Uses a curve for the first half, and its reverse for the second.</summary>
    static float InOut(Func<float, float> curve, float t) => t < .5f ? curve(2 * t) / 2 : 1 - curve(2 - 2 * t) / 2;

    /// <summary>Makes a coroutine wait while a value goes from 0 to 1.</summary>
    public sealed class WaitForEasing : Wait
    {
        readonly Action<float> onValueChange;
        readonly float duration;
        readonly Func<float, float> func;
        float? elapsed;

        public WaitForEasing(Action<float> onValueChange, float duration, Func<float, float> func)
        {
            this.onValueChange = onValueChange;
            this.duration = duration;
            this.func = func;
            onValueChange(0);
        }

        /// <summary>
        /// True until the time is up. Each time this is read, the value advances by one frame, except for the first
        /// time, which starts the clock.
        /// </summary>
        public bool keepWaiting
        {
            get
            {
                if (elapsed is { } before)
                {
                    elapsed = before + Time.Delta;
                    onValueChange(func(elapsed.Value / duration));
                }
                else
                    elapsed = 0;
                if (elapsed < duration)
                    return true;
                onValueChange(1);
                return false;
            }
        }

        protected override bool IsOver() => !keepWaiting;
    }
}
