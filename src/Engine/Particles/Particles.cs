using System.Runtime.InteropServices;

namespace Kettlorum.Engine;

/// <summary>
/// A particle emitter, for effects such as steam, confetti, or coins that fly to the wallet. The game may wait until
/// particles arrive, so they also fly without a window, and every particle ends at some time: when its life is over, or
/// when an <see cref="Attractor"/> catches it.
/// </summary>
public partial class Particles : Drawn
{
    readonly List<Particle> live = [];
    Random? random;

    /// <summary>Particles move early in each step, before other components steer them.</summary>
    public override int Order => -10;

    /// <summary>The pictures of a particle, which it shows one after the other during its life.</summary>
    public IReadOnlyList<Picture> Faces { get; set; } = [];

    /// <summary>How long a particle exists, in seconds.</summary>
    public RandomRange Life
    {
        get;
        // Must be finite, because some code waits for the last particle to end.
        set =>
            field = float.IsFinite(value.Low + value.High)
                ? value
                : throw new ArgumentOutOfRangeException(nameof(value), value, "The life of particles must be finite.");
    } = 1;

    /// <summary>Speed at the start, in units a second.</summary>
    public RandomRange Speed { get; set; } = 0;

    /// <summary>Direction at the start, in degrees: 0 is to the right, 90 is up.</summary>
    public RandomRange Heading { get; set; } = new(0, 360);

    /// <summary>Length of the picture's longer side, in units.</summary>
    public RandomRange Size { get; set; } = 20;

    /// <summary>Rotation at the start, in degrees, anticlockwise.</summary>
    public RandomRange Rotation { get; set; } = 0;

    /// <summary>Speed of rotation, in degrees a second.</summary>
    public RandomRange Spin { get; set; } = 0;

    /// <summary>Acceleration in units per second squared. (0, -400) makes particles fall.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>
    /// Factors for the size, spread evenly over a particle's life. Values in between are interpolated: [1, 0] shrinks
    /// it to nothing.
    /// </summary>
    public IReadOnlyList<float> Sizes { get; set; } = [1];

    /// <summary>Colours, spread evenly over a particle's life. Values in between are interpolated.</summary>
    public IReadOnlyList<Color> Colours { get; set; } = [Color.White];

    /// <summary>
    /// True for additive blending: particles add light to what is behind them instead of covering it.
    /// </summary>
    public bool Glow { get; set; }

    /// <summary>
    /// True if particles in flight move together with the emitter's object. Otherwise, they stay behind when it moves.
    /// </summary>
    public bool CarriesAlong { get; set; }

    /// <summary>
    /// The seed for random values. With the same seed, particles always fly in the same way. By default, each emitter
    /// of a game has a different seed.
    /// </summary>
    public int Seed
    {
        set => random = new(value);
    }

    Random Chance => random ??= new((int)CreationIndex);

    /// <summary>
    /// All particles in flight, to read or to change. Valid until the next particle is emitted or ends.
    /// </summary>
    public Span<Particle> Live => CollectionsMarshal.AsSpan(live);

    public int Count => live.Count;

    /// <summary>Ends all particles within a circle on the screen.</summary>
    public void EndWithin(Vector2 centre, float radius)
    {
        var space = Space;
        foreach (ref var particle in Live)
            if (Vector2.DistanceSquared(Vector2.Transform(particle.Position, space), centre) <= radius * radius)
                particle.Age = particle.Life;
        RemoveEnded();
    }

    /// <summary>The transform from the coordinates of the particles to the screen.</summary>
    Matrix3x2 Space => CarriesAlong ? Object.WorldTransform : Matrix3x2.Identity;

    /// <summary>Converts a point on the screen to the particles' coordinates.</summary>
    internal Vector2 FromScreen(Vector2 point) => CarriesAlong ? Object.ToLocal(point) : point;

    protected internal override void LateStep()
    {
        var seconds = Time.Delta;
        foreach (ref var particle in Live)
        {
            particle.Velocity += Gravity * seconds;
            particle.Position += particle.Velocity * seconds;
            particle.Rotation += particle.Spin * seconds;
            particle.Age += seconds;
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

    void RemoveEnded() => ended += live.RemoveAll(static particle => !(particle.Age < particle.Life));

    protected internal override void Draw(Painter painter, float opacity)
    {
        if (Faces.Count == 0)
            return;
        var space = Space;
        foreach (ref var particle in Live)
        {
            var picture = Faces[Math.Min((int)(particle.Share * Faces.Count), Faces.Count - 1)];
            var size =
                picture.Size
                * (
                    particle.Size
                    * ValueAt(Sizes, particle.Share, float.Lerp)
                    / MathF.Max(picture.Size.X, picture.Size.Y)
                );
            var transform =
                Matrix3x2.CreateRotation(particle.Rotation * MathF.PI / 180)
                * Matrix3x2.CreateTranslation(particle.Position)
                * space;
            painter.Draw(
                picture,
                transform,
                size,
                new(.5f),
                new Ink((Tint * ValueAt(Colours, particle.Share, Color.Lerp)).Fade(opacity)) { Glow = Glow }
            );
        }
    }

    static T ValueAt<T>(IReadOnlyList<T> values, float fraction, Func<T, T, float, T> lerp)
    {
        var at = Math.Clamp(fraction, 0, 1) * (values.Count - 1);
        var step = Math.Min((int)at, values.Count - 2);
        return step < 0 ? values[0] : lerp(values[step], values[step + 1], at - step);
    }
}
