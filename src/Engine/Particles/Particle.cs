namespace Kettlorum.Engine;

/// <summary>The current state of one particle. Code that steers particles changes these values.</summary>
public struct Particle
{
    /// <summary>
    /// Position on the screen or, if <see cref="Particles.CarriesAlong"/> is true, relative to the emitter.
    /// </summary>
    public Vector2 Position;

    /// <summary>In units per second.</summary>
    public Vector2 Velocity;

    /// <summary>Rotation in degrees, anticlockwise.</summary>
    public float Rotation;

    /// <summary>In degrees per second, anticlockwise.</summary>
    public float Spin;

    /// <summary>
    /// Length of the picture's longer side in units, before <see cref="Particles.Sizes"/> is applied.
    /// </summary>
    public float Size;

    /// <summary>Seconds since the particle was emitted.</summary>
    public float Age;

    /// <summary>Seconds after which the particle ends.</summary>
    public float Life;

    /// <summary>Its age as a fraction of its life.</summary>
    public readonly float Share => Age < Life ? Age / Life : 1;
}

/// <summary>A range of values, from which each particle gets one at random.</summary>
public readonly record struct RandomRange(float Low, float High)
{
    public static implicit operator RandomRange(float value) => new(value, value);

    public float Pick(Random random) => Low + (High - Low) * random.NextSingle();
}
