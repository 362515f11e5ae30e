namespace Kettlorum.Game.Core;

/// <summary>Goes off again and again, after a time that is drawn anew for each turn. Its owner moves it on.</summary>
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

    /// <summary>True when it goes off: once at most, however long the step.</summary>
    public bool Update(float dt)
    {
        waitT += dt;
        if (cycleT > waitT)
            return false;
        (waitT, cycleT) = (0, GetRandom());
        return true;
    }

    /// <summary>Begins this turn again.</summary>
    public void Reset() => waitT = 0;

    float GetRandom() => rng.NextFloat(min_cycle, max_cycle);
}

/// <summary>Draws from a generator of its owner, so that a bot hesitates alike each time a day is replayed.</summary>
public sealed class SeededTimeTrigger(float min_cycle, float max_cycle, Random rng)
    : TimeTrigger(min_cycle, max_cycle, rng);
