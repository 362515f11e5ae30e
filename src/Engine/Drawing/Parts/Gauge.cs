namespace Kettlorum.Engine;

/// <summary>A drawing with a ring that shows a fraction, such as how much of a guest's patience is left.</summary>
public sealed class Gauge : Sprite
{
    GaugeArt art;

    public Gauge(string name, Look look = default)
        : this(Pictures.Gauge(name, look)) { }

    Gauge(GaugeArt art)
        : base(art.Ring) => this.art = art;

    /// <summary>The fraction of the ring that is shown, from 0 to 1.</summary>
    public float Fraction { get; set; } = 1;

    public Color RingTint { get; set; } = Color.White;

    public override void Show(string name, Look look = default)
    {
        art = Pictures.Gauge(name, look);
        Picture = art.Ring;
    }

    protected internal override void Draw(Painter painter, float opacity)
    {
        var (transform, ink, (size, pivot)) = (DrawTransform(), Ink(opacity), Frame());
        painter.Draw(art.Under, transform, size, pivot, ink);
        Span<Corner> corners = stackalloc Corner[Shapes.MaxRadialCorners];
        var count = Shapes.CutRadial(corners, -size * pivot, size, art.Turns(Fraction));
        painter.Draw(art.Ring, transform, corners[..count], ink with { Tint = ink.Tint * RingTint });
        painter.Draw(art.Over, transform, size, pivot, ink);
    }
}
