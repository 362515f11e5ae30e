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

    /// <summary>For a missing drawing: the placeholder has no ring, and stands in for all three pictures.</summary>
    internal static GaugeArt Of(Picture placeholder) => new(placeholder, placeholder, placeholder, [0, 1]);

    public Picture Under { get; }
    public Picture Ring { get; }
    public Picture Over { get; }

    /// <summary>
    /// The angle at which the given fraction of the ring's length ends, in turns from the top. It doesn't grow evenly
    /// if the ring isn't a circle.
    /// </summary>
    internal float Turns(float share)
    {
        var at = Math.Clamp(share, 0, 1) * (turns.Length - 1);
        var step = Math.Min((int)at, turns.Length - 2);
        return float.Lerp(turns[step], turns[step + 1], at - step);
    }
}
