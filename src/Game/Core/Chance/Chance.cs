namespace Kettlorum.Game.Core;

/// <summary>
/// All chance comes from here, unless a generator of its own is handed in. Whoever needs a seed to keep takes it from here too, so that
/// one number at the start decides a whole evening.
/// </summary>
public static class Chance
{
    static readonly PerGame<Random> shared = new(static () => new((int)Clock.UtcNow.Ticks));

    public static Random Shared => shared.Value;

    /// <summary>Starts over: the same number brings the same luck.</summary>
    public static void Seed(int seed) => shared.Value = new(seed);
}
