namespace Kettlorum.Engine;

/// <summary>What the attractor has not told of yet. Kept here, so that those which end before it wakes are told of too.</summary>
public partial class Particles
{
    int ended;
    bool isFirstToCome;

    /// <summary>How many have ended since the last time, and whether the first of a shower is among them.</summary>
    internal (int Count, bool HasFirst) TakeEnded()
    {
        var told = (ended, ended > 0 && isFirstToCome);
        if (ended > 0)
            isFirstToCome = false;
        ended = 0;
        return told;
    }
}
