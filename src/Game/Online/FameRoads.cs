namespace Kettlorum.Game;

/// <summary>
/// The fame roads of all cafes: content/fame_roads.json. Nobody writes their days: they follow from a few numbers there and from day 39 of the
/// cafe, whose crowd comes here too.
/// </summary>
public static class FameRoads
{
    const int BaseDay = 39;

    /// <param name="Qc">How many guests come.</param>
    /// <param name="Time">Seconds.</param>
    /// <param name="Pace">From one group of guests to the next, in seconds.</param>
    /// <param name="Coins">To be earned.</param>
    /// <param name="Combo">To be reached; 0 for none.</param>
    public sealed record Day(int Level, int Qc, int Time, float Pace, int Coins, int Combo, IReadOnlyList<string> Rules);

    /// <param name="ReqLevel">The day that opens the chest.</param>
    /// <param name="SupMin">Minutes of free supplies. Empty for none.</param>
    /// <param name="Fuku">A lucky bag. Empty for none.</param>
    public sealed record Chest(int ReqLevel, string SupMin, string Fuku);

    sealed record Step(int Level, int Time, float Coins, int Combo = 0);
    sealed record RecordRow(float Base, float PerStrength);

    sealed record Table(float Pace, float ShortestGap, Step[] Levels, Dictionary<string, float> Ease, Dictionary<string, string[][]> Courses,
        Dictionary<string, StageId[]> Roads, Chest[] Prizes, RecordRow Records);

    static readonly Lazy<Table> table = new(static () => Content.Read<Table>("fame_roads.json"));

    public static IReadOnlyList<Chest> Chests => table.Value.Prizes;

    /// <summary>From day 41 on.</summary>
    public static IReadOnlyList<Day> Of(StageId cafe)
    {
        var course = table.Value.Courses[table.Value.Roads.First(road => road.Value.Contains(cafe)).Key];
        // Where the cafe's own days are damaged there is no road either.
        if (LevelManager.instance.GetStage(cafe)!.level_data.levels.ElementAtOrDefault(BaseDay) is not { } crowd) return [];
        return [.. table.Value.Levels.Zip(course, (step, rules) => Make(step, rules, crowd))];
    }

    static Day Make(Step step, string[] rules, LevelData.LevelDTO crowd)
    {
        var group = crowd.burst.Select(static (share, i) => share * (i + 1)).Sum();
        var hurry = Math.Max(table.Value.Pace * crowd.tpc / group, table.Value.ShortestGap);
        var guests = (int)((step.Time - 15) / (1.25f * hurry));
        var ease = rules.Aggregate(1f, static (all, rule) => all * table.Value.Ease.GetValueOrDefault(rule, 1));
        var coins = step.Coins * guests * crowd.targets[^1].target_score / crowd.qc * ease;
        return new(step.Level, guests, step.Time, hurry * group, (int)MathF.Floor(coins / 10 + .5f) * 10, rules.Contains("COMBO_TARGET") ? step.Combo : 0, rules);
    }

    /// <summary>What somebody of the town has earned on a day.</summary>
    internal static int RecordOf(Day day, float strength) => (int)(day.Coins * (table.Value.Records.Base + table.Value.Records.PerStrength * strength));
}
