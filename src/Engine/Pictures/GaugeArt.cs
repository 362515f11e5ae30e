namespace Kettlorum.Engine;

/// <summary>
/// A drawing with a ring that fills, split into three pictures: what lies under the ring, the full ring, and what lies
/// over it.
/// </summary>
public sealed class GaugeArt
{
    readonly float[] turns;

    internal GaugeArt(Picture under, Picture ring, Picture over, float[] turns)
    {
        Under = under;
        Ring = ring;
        Over = over;
        this.turns = turns;
    }

    /// <summary>
    /// Creates the gauge for a missing drawing. The placeholder has no ring, so it's used for all three pictures.
    /// </summary>
    internal static GaugeArt Of(Picture placeholder) => new(placeholder, placeholder, placeholder, [0, 1]);

    public Picture Under { get; }
    public Picture Ring { get; }
    public Picture Over { get; }

    /// <summary>
    /// Returns the angle at which a fraction of the ring's length ends, as a fraction of a turn from the top. If the
    /// ring isn't a circle, the angle doesn't grow evenly.
    /// </summary>
    internal float Turns(float fraction)
    {
        var at = Math.Clamp(fraction, 0, 1) * (turns.Length - 1);
        var step = Math.Min((int)at, turns.Length - 2);
        return float.Lerp(turns[step], turns[step + 1], at - step);
    }
}
