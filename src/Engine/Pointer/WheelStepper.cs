namespace Kettlorum.Engine;

/// <summary>
/// Converts wheel events to whole steps. A mouse reports each notch. A touchpad reports a single swipe as dozens of
/// small turns, which fade out slowly and are never quite straight.
/// </summary>
public sealed class WheelStepper
{
    /// <summary>After a pause of this length, another swipe begins.</summary>
    const float RestSeconds = .2f;

    /// <summary>
    /// How far the wheel has to turn for a step. Slightly less than 1, because some mice report a notch in eighths,
    /// whose sum may be rounded.
    /// </summary>
    const float Notch = .99f;

    Vector2 way;
    double last;
    bool hasLeafed;

    /// <summary>
    /// Returns the steps that are complete now, on the axis with the larger movement. Must be called for every turn of
    /// the wheel.
    /// </summary>
    public Vector2 Step(Vector2 turn)
    {
        if (turn == default)
            return default;
        if (Time.RealNow - last > RestSeconds)
        {
            way = default;
            hasLeafed = false;
        }
        last = Time.RealNow;
        way += turn;
        var ahead = MathF.Abs(way.X) > MathF.Abs(way.Y) ? new Vector2(way.X, 0) : new(0, way.Y);
        if (ahead.Length() < Notch)
            return default;
        way = default;
        return new(MathF.Round(ahead.X), MathF.Round(ahead.Y));
    }

    /// <summary>For turning pages: returns only one step for a whole swipe, however long that goes on.</summary>
    public Vector2 TurnPage(Vector2 turn)
    {
        var step = Step(turn);
        if (step == default || hasLeafed)
            return default;
        hasLeafed = true;
        return step;
    }
}
