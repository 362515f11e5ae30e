namespace Kettlorum.Game.Economy;

/// <summary>
/// Sums up what comes in or goes out, and tells it in one piece when the player moves on: a shower of coins is one event, not fifty.
/// </summary>
/// <param name="tell">Gets each sum: what for, under which tag, which currency, how much, and in which cafe it began.</param>
sealed class MoneyBook(Action<MoneyBook.Tally, CurrencyId, double> tell)
{
    /// <summary>All money under one heading.</summary>
    internal sealed class Tally(string tag, string stage_id)
    {
        internal readonly OrderedDictionary<CurrencyId, double> currencies = [];
        internal string tag { get; } = tag;
        internal string stage_id { get; } = stage_id;

        /// <summary>The latest under this heading.</summary>
        internal string item_name = "";
    }

    OrderedDictionary<string, Tally> tallies = [];
    bool isFlushInProgress;

    internal void Add(string key, string item_name, string tag, CurrencyId currency, double value)
    {
        if (!tallies.TryGetValue(key, out var tally))
            tallies.Add(key, tally = new(tag, $"{LevelManager.instance.stage}"));
        tally.item_name = item_name;
        tally.currencies[currency] = tally.currencies.GetValueOrDefault(currency) + value;
    }

    /// <summary>Tells one heading a frame, so that nobody feels it. What is added meanwhile waits for the next time.</summary>
    internal void Flush()
    {
        if (tallies.Count == 0 || isFlushInProgress)
            return;
        var due = tallies.Values;
        tallies = [];
        if (Tracking.Exists)
            Tracking.instance.Run(TellOneByOne(due));
        else
            foreach (var tally in due)
                Tell(tally);
    }

    IEnumerator<object?> TellOneByOne(IEnumerable<Tally> due)
    {
        isFlushInProgress = true;
        foreach (var tally in due)
        {
            Tell(tally);
            yield return null;
        }
        isFlushInProgress = false;
    }

    void Tell(Tally tally)
    {
        foreach (var (currency, value) in tally.currencies)
            if (value > 0)
                tell(tally, currency, value);
    }
}
