namespace Kettlorum.Game.Bot;

/// <summary>What the bot has seen, but not yet understood.</summary>
sealed class AiDelaysManager
{
    readonly List<AiDelay> delays = [];

    internal bool IsEmpty => delays.Count == 0;

    internal AiDelay Add(Action action, RangedFloat range, Random rng)
    {
        var delay = new AiDelay(action, new(range.min, range.max, rng));
        delays.Add(delay);
        return delay;
    }

    internal void Remove(AiDelay delay) => delays.Remove(delay);

    /// <summary>What is due may add others, or take some away.</summary>
    internal void Update(float dt)
    {
        for (var i = 0; i < delays.Count; )
        {
            var delay = delays[i];
            if (!delay.timeTrigger.Update(dt))
            {
                i++;
                continue;
            }
            delays.RemoveAt(i);
            delay.Action();
        }
    }
}

/// <summary>Something to do after a moment.</summary>
sealed record AiDelay(Action Action, SeededTimeTrigger timeTrigger);
