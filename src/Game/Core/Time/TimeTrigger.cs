namespace Kettlorum.Game.Core;

/// <summary>
/// A timer that goes off repeatedly, each time after a new random interval. Its owner has to call <see cref="Update"/>.
/// </summary>
public class TimeTrigger
{
    readonly float min_cycle;
    readonly float max_cycle;
    readonly Random rng;
    float waitT;
    float cycleT;

    public TimeTrigger(float min_cycle, float max_cycle)
        : this(min_cycle, max_cycle, Chance.Shared) { }

    protected TimeTrigger(float min_cycle, float max_cycle, Random rng)
    {
        this.min_cycle = min_cycle;
        this.max_cycle = max_cycle;
        this.rng = rng;
        cycleT = GetRandom();
    }

    /// <summary>
    /// Advances the timer, and returns true if it goes off. That happens only once per call, however much time has
    /// passed.
    /// </summary>
    public bool Update(float dt)
    {
        waitT += dt;
        if (cycleT > waitT)
            return false;
        waitT = 0;
        cycleT = GetRandom();
        return true;
    }

    /// <summary>Restarts the current interval.</summary>
    public void Reset() => waitT = 0;

    float GetRandom() => rng.NextFloat(min_cycle, max_cycle);
}

/// <summary>
/// A trigger that draws its intervals from its owner's random generator. A bot that uses it hesitates in the same way
/// each time a day is replayed.
/// </summary>
public sealed class SeededTimeTrigger(float min_cycle, float max_cycle, Random rng)
    : TimeTrigger(min_cycle, max_cycle, rng);
