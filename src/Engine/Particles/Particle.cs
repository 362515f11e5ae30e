namespace Kettlorum.Engine;

/// <summary>One coin of a shower, as it is now. Whoever steers particles changes these.</summary>
public struct Particle
{
    /// <summary>On the screen, or seen from the emitter when that is <see cref="Particles.CarriesAlong"/>.</summary>
    public Vector2 Position;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity;

    /// <summary>Degrees, and degrees a second.</summary>
    public float Turn;
    public float Spin;

    /// <summary>Units along the picture's longer side, before <see cref="Particles.Sizes"/>.</summary>
    public float Size;

    /// <summary>Seconds. It ends when its age reaches its life.</summary>
    public float Age;
    public float Life;

    /// <summary>How much of its life is over, from 0 at birth to 1 at the end.</summary>
    public readonly float Share => Age < Life ? Age / Life : 1;
}

/// <summary>A measure that is drawn by lot between two ends for each particle.</summary>
public readonly record struct Spread(float Low, float High)
{
    public static implicit operator Spread(float value) => new(value, value);

    public float Pick(Random chance) => Low + (High - Low) * chance.NextSingle();
}
