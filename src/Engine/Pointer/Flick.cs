namespace Kettlorum.Engine;

/// <summary>
/// Whole steps of what the wheel tells. A mouse tells of each notch. A touchpad tells of one flick in dozens of small turns, which run out slowly and never go
/// quite straight.
/// </summary>
public sealed class Flick
{
    /// <summary>After so long a rest of the fingers another flick begins.</summary>
    const float RestSeconds = .2f;

    /// <summary>Some mice tell of a notch in eighths.</summary>
    const float Notch = .99f;

    Vector2 way;
    double last;
    bool hasLeafed;

    /// <summary>Notches that are full now, on the axis on which it went further. To be asked of every turn.</summary>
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

    /// <summary>For whoever leafs: one page for the whole flick, however long it runs on.</summary>
    public Vector2 Leaf(Vector2 turn)
    {
        var step = Step(turn);
        if (step == default || hasLeafed)
            return default;
        hasLeafed = true;
        return step;
    }
}
