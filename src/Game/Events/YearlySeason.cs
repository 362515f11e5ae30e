namespace Kettlorum.Game;

/// <summary>A season of content/seasons.json, which comes back every year.</summary>
/// <param name="From">Its first day: "12-01".</param>
/// <param name="To">Ends it at midnight, maybe in the next year.</param>
sealed record YearlySeason(string From, string To)
{
    /// <summary>The end of the season that is on at this moment. Null when none is.</summary>
    internal DateTime? EndAt(DateTime moment)
    {
        foreach (var year in new[] { moment.Year - 1, moment.Year })
        {
            var (start, end) = (Midnight(year, From), Midnight(year, To));
            if (end < start) end = Midnight(year + 1, To);
            if (start <= moment && moment < end) return end;
        }
        return null;
    }

    static DateTime Midnight(int year, string day) => GameConfig.Midnight($"{year}-{day}");
}
