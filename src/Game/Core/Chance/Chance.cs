namespace Kettlorum.Game.Core;

/// <summary>
/// The source of all randomness, unless a generator is passed in. Seeds that are saved are drawn from it too, so a
/// single seed reproduces a whole session.
/// </summary>
public static class Chance
{
    static readonly PerGame<Random> shared = new(static () => new((int)Clock.UtcNow.Ticks));

    public static Random Shared => shared.Value;

    /// <summary>Restarts the shared generator. The same seed always leads to the same numbers.</summary>
    public static void Seed(int seed) => shared.Value = new(seed);
}
