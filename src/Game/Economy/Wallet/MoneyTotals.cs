namespace Kettlorum.Game.Economy;

/// <summary>
/// Adds up what the player earns or spends, and reports the totals to analytics when <see cref="Flush"/> is called. So
/// a burst of fifty coins is a single event there.
/// </summary>
/// <param name="report">Called with each total: what it's for, the currency, and the amount.</param>
sealed class MoneyTotals(Action<MoneyTotals.Tally, CurrencyId, double> report)
{
    /// <summary>The totals for one purpose, and the cafe in which the first amount was added.</summary>
    internal sealed class Tally(string tag, string stage_id)
    {
        internal readonly OrderedDictionary<CurrencyId, double> currencies = [];
        internal string tag { get; } = tag;
        internal string stage_id { get; } = stage_id;

        /// <summary>The item that the latest amount was for.</summary>
        internal string item_name = "";
    }

    OrderedDictionary<string, Tally> tallies = [];
    bool isFlushInProgress;

    internal void Add(string key, string item_name, string tag, CurrencyId currency, double value)
    {
        if (!tallies.TryGetValue(key, out var tally))
        {
            tally = new(tag, $"{LevelManager.instance.stage}");
            tallies.Add(key, tally);
        }
        tally.item_name = item_name;
        tally.currencies[currency] = tally.currencies.GetValueOrDefault(currency) + value;
    }

    /// <summary>
    /// Reports one purpose per frame, so that the player doesn't notice a delay. Whatever is added in the meantime is
    /// reported the next time.
    /// </summary>
    internal void Flush()
    {
        if (tallies.Count == 0 || isFlushInProgress)
            return;
        var due = tallies.Values;
        tallies = [];
        if (Tracking.Exists)
            Tracking.instance.StartRoutine(ReportOneByOne(due));
        else
            foreach (var tally in due)
                ReportTally(tally);
    }

    IEnumerator<object?> ReportOneByOne(IEnumerable<Tally> due)
    {
        isFlushInProgress = true;
        foreach (var tally in due)
        {
            ReportTally(tally);
            yield return null;
        }
        isFlushInProgress = false;
    }

    void ReportTally(Tally tally)
    {
        foreach (var (currency, value) in tally.currencies)
            if (value > 0)
                report(tally, currency, value);
    }
}
