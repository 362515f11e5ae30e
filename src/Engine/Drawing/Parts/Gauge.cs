namespace Kettlorum.Engine;

/// <summary>A drawing with a ring that fills: a guest's patience, a machine's time.</summary>
public sealed class Gauge(string name, Look look = default) : Drawn
{
    public GaugeArt Art { get; set; } = Pictures.Gauge(name, look);

    /// <summary>How much of the ring is seen, from 0 to 1.</summary>
    public float Share { get; set; } = 1;

    /// <summary>Colours the ring alone.</summary>
    public Color RingTint { get; set; } = Color.White;

    protected internal override void Draw(Painter painter, float opacity)
    {
        var (size, pivot) = Object.Size == default ? (Art.Ring.Size, Art.Ring.Origin) : (Object.Size, Object.Pivot);
        var tint = Tint.Fade(opacity);
        painter.Draw(Art.Under, Object.World, size, pivot, tint);
        Span<Corner> pieces = stackalloc Corner[Shapes.LongestFan];
        var count = Shapes.Fan(pieces, -size * pivot, size, Art.Turns(Share));
        painter.Draw(Art.Ring, Object.World, pieces[..count], tint * RingTint);
        painter.Draw(Art.Over, Object.World, size, pivot, tint);
    }
}
