namespace Kettlorum.Game;

/// <summary>A time of the year, which comes back every year.</summary>
/// <param name="From">Its first day: "12-01".</param>
/// <param name="To">Ends it at midnight, maybe in the next year.</param>
sealed record YearlySeason(string From, string To)
{
    static readonly PerGame<Dictionary<TimerEvent, YearlySeason[]>> table = new(static () => Content.Read<Dictionary<TimerEvent, YearlySeason[]>>("seasons.json"));

    /// <summary>When a timed event comes back. Empty for one that does not.</summary>
    internal static IReadOnlyList<YearlySeason> Of(TimerEvent id) => table.Value.GetValueOrDefault(id, []);

    /// <summary>When it is on at this moment: from when until when. Null when it is not.</summary>
    internal (DateTime Start, DateTime End)? At(DateTime moment)
    {
        foreach (var year in new[] { moment.Year - 1, moment.Year })
        {
            var (start, end) = (Midnight(year, From), Midnight(year, To));
            if (end <= start) end = Midnight(year + 1, To);
            if (start <= moment && moment < end) return (start, end);
        }
        return null;
    }

    static DateTime Midnight(int year, string day) => GameConfig.Midnight($"{year}-{day}");
}
