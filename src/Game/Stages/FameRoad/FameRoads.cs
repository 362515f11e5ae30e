namespace Kettlorum.Game.Stages;

/// <summary>
/// The fame roads of all cafes: content/fame_roads.json. Nobody writes their days: they follow from a few numbers there, from day 39 of the cafe, whose
/// crowd comes here too, and from what cooks have earned on the road in a rehearsal.
/// </summary>
public static class FameRoads
{
    const int BaseDay = 39;

    /// <param name="Qc">How many guests come.</param>
    /// <param name="Time">Seconds.</param>
    /// <param name="Pace">From one group of guests to the next, in seconds.</param>
    /// <param name="Coins">To be earned.</param>
    /// <param name="Combo">To be reached; 0 for none.</param>
    /// <param name="Worth">Guests who can be served under its rules.</param>
    /// <param name="Best">What an excellent cook earns, even if it is not his day.</param>
    public sealed record Day(
        int Level,
        int Qc,
        int Time,
        float Pace,
        int Coins,
        int Combo,
        IReadOnlyList<string> Rules,
        float Worth,
        float Best
    );

    /// <param name="ReqLevel">The day that opens the chest.</param>
    /// <param name="SupMin">Minutes of free supplies. Empty for none.</param>
    /// <param name="Fuku">A lucky bag. Empty for none.</param>
    public sealed record Chest(int ReqLevel, string SupMin, string Fuku);

    /// <summary>What cooks manage on the road of one cafe, even if it is not their day.</summary>
    /// <param name="Beginner">Coins for each guest who can be served.</param>
    /// <param name="Excellent">Coins that an excellent cook earns with each of them.</param>
    /// <param name="Chain">The longest of an excellent cook.</param>
    public sealed record Cooks(float Beginner, float Excellent, float Chain);

    /// <param name="Skill">0 asks for what a beginner earns, 1 for what an excellent cook does.</param>
    /// <param name="Chain">The share of an excellent cook's.</param>
    sealed record Step(int Level, int Time, float Skill, float Chain = 0);

    sealed record RecordRow(float Base, float PerStrength);

    sealed record Table(
        float Pace,
        float ShortestGap,
        int LongestChain,
        Cooks Usual,
        Step[] Levels,
        Dictionary<string, float> Ease,
        Dictionary<string, string[][]> Courses,
        Dictionary<string, StageId[]> Roads,
        Chest[] Prizes,
        RecordRow Records
    );

    static readonly PerGame<Table> table = new(static () => Content.Table<Table>("fame_roads.json"));
    static readonly PerGame<Dictionary<StageId, Cooks>> rehearsed = new(static () =>
        Content.Table<Dictionary<StageId, Cooks>>("fame_cooks.json")
    );

    public static IReadOnlyList<Chest> Chests => table.Value.Prizes;

    /// <summary>The days of a cafe's fame road, from day 41 on.</summary>
    public static IReadOnlyList<Day> Of(StageId cafe)
    {
        // Where the cafe's own days are damaged there is no road either, and none leads to a cafe that stays closed.
        if (LevelManager.instance.GetStage(cafe)?.level_data.levels.ElementAtOrDefault(BaseDay) is not { } crowd)
            return [];
        if (table.Value.Roads.FirstOrDefault(road => road.Value.Contains(cafe)).Key is not { } kind)
            return [];
        var course = table.Value.Courses[kind];
        var cooks = rehearsed.Value.GetValueOrDefault(cafe) ?? Guess(crowd);
        return [.. table.Value.Levels.Zip(course, (step, rules) => Make(step, rules, crowd, cooks))];
    }

    /// <summary>Guesses what cooks would earn in a cafe in which nobody has rehearsed yet.</summary>
    static Cooks Guess(LevelData.LevelDTO crowd)
    {
        var usual = table.Value.Usual;
        var coins = (float)crowd.targets[^1].target_score / crowd.qc;
        return usual with { Beginner = usual.Beginner * coins, Excellent = usual.Excellent * coins };
    }

    static Day Make(Step step, string[] rules, LevelData.LevelDTO crowd, Cooks cooks)
    {
        var group = crowd.burst.Select(static (share, i) => share * (i + 1)).Sum();
        var hurry = Math.Max(table.Value.Pace * crowd.tpc / group, table.Value.ShortestGap);
        var guests = (int)((step.Time - 15) / (1.25f * hurry));
        var worth = rules.Aggregate(
            (float)guests,
            static (all, rule) => all * table.Value.Ease.GetValueOrDefault(rule, 1)
        );
        var coins = worth * float.Lerp(cooks.Beginner, cooks.Excellent, step.Skill);
        var chain = Math.Clamp((int)(cooks.Chain * step.Chain), 3, table.Value.LongestChain);
        var target = (int)MathF.Floor(coins / 10 + .5f) * 10;
        return new(
            step.Level,
            guests,
            step.Time,
            hurry * group,
            target,
            rules.Contains(DayRules.ComboTarget) ? chain : 0,
            rules,
            worth,
            worth * cooks.Excellent
        );
    }

    /// <summary>What somebody of the town has earned on a day. Whoever holds a record has also won.</summary>
    internal static int RecordOf(Day day, float strength) =>
        (int)Math.Max(day.Coins, day.Best * (table.Value.Records.Base + table.Value.Records.PerStrength * strength));
}
