namespace Kettlorum.Engine;

/// <summary>A drawing with a ring that fills: a guest's patience, a machine's time.</summary>
public sealed class Gauge : Sprite
{
    GaugeArt art;

    public Gauge(string name, Look look = default)
        : this(Pictures.Gauge(name, look)) { }

    Gauge(GaugeArt art)
        : base(art.Ring) => this.art = art;

    /// <summary>How much of the ring is seen, from 0 to 1.</summary>
    public float Share { get; set; } = 1;

    /// <summary>Colours the ring alone.</summary>
    public Color RingTint { get; set; } = Color.White;

    public override void Show(string name, Look look = default)
    {
        art = Pictures.Gauge(name, look);
        Picture = art.Ring;
    }

    protected internal override void Draw(Painter painter, float opacity)
    {
        var (place, ink, (size, pivot)) = (Place(), Ink(opacity), Frame());
        painter.Draw(art.Under, place, size, pivot, ink);
        Span<Corner> pieces = stackalloc Corner[Shapes.LongestFan];
        var count = Shapes.Fan(pieces, -size * pivot, size, art.Turns(Share));
        painter.Draw(art.Ring, place, pieces[..count], ink with { Tint = ink.Tint * RingTint });
        painter.Draw(art.Over, place, size, pivot, ink);
    }
}
