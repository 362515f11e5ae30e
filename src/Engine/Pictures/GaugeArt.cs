namespace Kettlorum.Engine;

/// <summary>A drawing with a ring that fills: what lies under the ring, the full ring, and what lies over it.</summary>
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

    /// <summary>Something that is not there has no ring either.</summary>
    internal static GaugeArt Of(Picture placeholder) => new(placeholder, placeholder, placeholder, [0, 1]);

    public Picture Under { get; }
    public Picture Ring { get; }
    public Picture Over { get; }

    /// <summary>Where a share of the ring's length ends, in turns from the top: on a long ring the corners take longer.</summary>
    internal float Turns(float share)
    {
        var at = Math.Clamp(share, 0, 1) * (turns.Length - 1);
        var step = Math.Min((int)at, turns.Length - 2);
        return float.Lerp(turns[step], turns[step + 1], at - step);
    }
}
