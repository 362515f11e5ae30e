using System.Runtime.InteropServices;

namespace Kettlorum.Engine;

/// <summary>
/// Many small pictures that fly and fade: steam, confetti, coins on their way to the purse. The game may wait for them, so they fly
/// without a window too, and each one ends: by its age, or earlier where an <see cref="Attractor"/> catches it.
/// </summary>
public partial class Particles : Drawn
{
    readonly List<Particle> live = [];
    Random? chance;

    /// <summary>Moved before those who steer them in the same step.</summary>
    public override int Order => -10;

    /// <summary>Shown one after the other over a particle's life.</summary>
    public IReadOnlyList<Picture> Faces { get; set; } = [];

    /// <summary>Seconds from birth to end.</summary>
    public Spread Life
    {
        get;
        // Whoever waits for the last particle would wait for ever.
        set =>
            field = float.IsFinite(value.Low + value.High)
                ? value
                : throw new ArgumentOutOfRangeException(nameof(value), value, "Particles must end.");
    } = 1;

    /// <summary>Units a second at birth.</summary>
    public Spread Speed { get; set; } = 0;

    /// <summary>The direction in which a particle sets out, in degrees against the clock from the right.</summary>
    public Spread Heading { get; set; } = new(0, 360);

    /// <summary>Units along the picture's longer side.</summary>
    public Spread Size { get; set; } = 20;

    /// <summary>Degrees at birth, and degrees a second.</summary>
    public Spread Turn { get; set; } = 0;

    /// <inheritdoc cref="Turn"/>
    public Spread Spin { get; set; } = 0;

    /// <summary>How fast it gathers speed, in units a second each second: (0, -400) falls.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>Spread evenly over its life, each passing into the next: [1, 0] shrinks to nothing.</summary>
    public IReadOnlyList<float> Sizes { get; set; } = [1];

    /// <inheritdoc cref="Sizes"/>
    public IReadOnlyList<Color> Colours { get; set; } = [Color.White];

    /// <summary>Adds light in place of covering.</summary>
    public bool Glow { get; set; }

    /// <summary>True: those in flight move with the object. False: it leaves them behind.</summary>
    public bool CarriesAlong { get; set; }

    /// <summary>The same number gives the same flight. Unless it is set, each emitter of a game has its own.</summary>
    public int Seed
    {
        set => chance = new(value);
    }

    Random Chance => chance ??= new((int)Birth);

    /// <summary>All in flight, to read and to steer. Valid until the next is emitted or ends.</summary>
    public Span<Particle> Live => CollectionsMarshal.AsSpan(live);

    public int Count => live.Count;

    /// <summary>Ends all in flight within a circle on the screen.</summary>
    public void EndWithin(Vector2 centre, float radius)
    {
        var space = Space;
        foreach (ref var one in Live)
            if (Vector2.DistanceSquared(Vector2.Transform(one.Position, space), centre) <= radius * radius)
                one.Age = one.Life;
        RemoveEnded();
    }

    /// <summary>Leads from the space in which particles fly to the screen.</summary>
    Matrix3x2 Space => CarriesAlong ? Object.World : Matrix3x2.Identity;

    /// <summary>A point of the screen in the space that particles fly in.</summary>
    internal Vector2 FromScreen(Vector2 point) => CarriesAlong ? Object.ToLocal(point) : point;

    protected internal override void LateStep()
    {
        var seconds = Time.Delta;
        foreach (ref var one in Live)
        {
            one.Velocity += Gravity * seconds;
            one.Position += one.Velocity * seconds;
            one.Turn += one.Spin * seconds;
            one.Age += seconds;
        }
        RemoveEnded();
        EmitInTime(seconds);
    }

    protected internal override void Enabled() => Restart();

    protected internal override void Disabled()
    {
        live.Clear();
        ended = 0;
    }

    void RemoveEnded() => ended += live.RemoveAll(static one => !(one.Age < one.Life));

    protected internal override void Draw(Painter painter, float opacity)
    {
        if (Faces.Count == 0)
            return;
        var space = Space;
        foreach (ref var one in Live)
        {
            var face = Faces[Math.Min((int)(one.Share * Faces.Count), Faces.Count - 1)];
            var size =
                face.Size * (one.Size * Over(Sizes, one.Share, float.Lerp) / MathF.Max(face.Size.X, face.Size.Y));
            var place =
                Matrix3x2.CreateRotation(one.Turn * MathF.PI / 180) * Matrix3x2.CreateTranslation(one.Position) * space;
            painter.Draw(
                face,
                place,
                size,
                new(.5f),
                new Ink((Tint * Over(Colours, one.Share, Color.Lerp)).Fade(opacity)) { Glow = Glow }
            );
        }
    }

    static T Over<T>(IReadOnlyList<T> values, float share, Func<T, T, float, T> mix)
    {
        var at = Math.Clamp(share, 0, 1) * (values.Count - 1);
        var step = Math.Min((int)at, values.Count - 2);
        return step < 0 ? values[0] : mix(values[step], values[step + 1], at - step);
    }
}
