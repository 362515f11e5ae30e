namespace Kettlorum.Engine;

/// <summary>
/// This part counts the particles that have ended, for the <see cref="Attractor"/>. The emitter counts them itself, so
/// that those that end before the attractor is enabled are included.
/// </summary>
public partial class Particles
{
    int ended;
    bool isFirstPending;

    /// <summary>
    /// Returns how many particles have ended since the last call, and whether the first one of a burst was among them.
    /// </summary>
    internal (int Count, bool HasFirst) TakeEnded()
    {
        var result = (ended, ended > 0 && isFirstPending);
        if (ended > 0)
            isFirstPending = false;
        ended = 0;
        return result;
    }
}
