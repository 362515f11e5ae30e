namespace Kettlorum.Game;

/// <summary>
/// All chance comes from here, unless a generator of its own is handed in. Whoever needs a seed to keep takes it from here too, so that
/// one number at the start decides a whole evening.
/// </summary>
public static class Chance
{
    public static Random Shared { get; private set; } = new((int)Clock.UtcNow.Ticks);

    /// <summary>Starts over: the same number brings the same luck.</summary>
    public static void Seed(int seed) => Shared = new(seed);
}
