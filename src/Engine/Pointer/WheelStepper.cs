namespace Kettlorum.Engine;

/// <summary>
/// Converts wheel events to whole steps. A mouse reports one event for each notch. A touchpad reports dozens of small
/// movements for a single swipe, which fade out slowly and aren't quite straight.
/// </summary>
public sealed class WheelStepper
{
    /// <summary>If the wheel rests for this long, the next event begins a new swipe.</summary>
    const float RestSeconds = .2f;

    /// <summary>
    /// How many notches the wheel has to turn for a step. This is slightly less than 1, because some mice report a
    /// notch as eight small parts, and their sum may be a little too low.
    /// </summary>
    const float Notch = .99f;

    Vector2 accumulated;
    double last;
    bool hasTurnedPage;

    /// <summary>
    /// To be called for every wheel event. Adds up their movements, and returns the steps as soon as they make at least
    /// one. Until then, returns zero. Only the axis with the larger movement counts.
    /// </summary>
    public Vector2 Step(Vector2 turn)
    {
        if (turn == default)
            return default;
        if (Time.RealNow - last > RestSeconds)
        {
            accumulated = default;
            hasTurnedPage = false;
        }
        last = Time.RealNow;
        accumulated += turn;
        var dominant =
            MathF.Abs(accumulated.X) > MathF.Abs(accumulated.Y) ? new Vector2(accumulated.X, 0) : new(0, accumulated.Y);
        if (dominant.Length() < Notch)
            return default;
        accumulated = default;
        return new(MathF.Round(dominant.X), MathF.Round(dominant.Y));
    }

    /// <summary>
    /// Like <see cref="Step"/>, but returns only one step for a whole swipe. Used to turn pages one at a time.
    /// </summary>
    public Vector2 TurnPage(Vector2 turn)
    {
        var step = Step(turn);
        if (step == default || hasTurnedPage)
            return default;
        hasTurnedPage = true;
        return step;
    }
}
