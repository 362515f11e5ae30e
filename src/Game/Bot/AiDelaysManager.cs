namespace Kettlorum.Game.Bot;

/// <summary>Delays the bot's reactions, as if it needed time to understand what it has seen.</summary>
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

    /// <summary>Runs the reactions that are due. They may add or remove other delays.</summary>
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

/// <summary>A reaction that happens after a random delay.</summary>
sealed record AiDelay(Action Action, SeededTimeTrigger timeTrigger);
