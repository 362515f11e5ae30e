namespace Kettlorum.Engine;

/// <summary>
/// Counts the particles that have ended, for the <see cref="Attractor"/>. The count is kept here so that it includes
/// those that end before the attractor is awake.
/// </summary>
public partial class Particles
{
    int ended;
    bool isFirstToCome;

    /// <summary>
    /// How many particles have ended since the last call, and whether the first of a burst is among them.
    /// </summary>
    internal (int Count, bool HasFirst) TakeEnded()
    {
        var told = (ended, ended > 0 && isFirstToCome);
        if (ended > 0)
            isFirstToCome = false;
        ended = 0;
        return told;
    }
}
