namespace Kettlorum.Engine;

/// <summary>
/// This part counts the particles that have ended, for the <see cref="Attractor"/>. The emitter counts them itself, so
/// that those that end before the attractor is enabled are included.
/// </summary>
public partial class Particles
{
    int ended;
    bool isFirstToCome;

    /// <summary>
    /// Returns how many particles have ended since the last call, and whether the first one of a burst was among them.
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
