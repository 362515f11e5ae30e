namespace Kettlorum.Game.Stages;

/// <summary>
/// The fame roads of all cafes. Their days aren't written by hand, but calculated from a few numbers in
/// content/fame_roads.json, from the guests on day 39 of the cafe, and from what simulated cooks earn on the road
/// (content/fame_cooks.json).
/// </summary>
public static class FameRoads
{
    const int BaseDay = 39;

    /// <param name="Qc">Number of guests.</param>
    /// <param name="Time">Duration in seconds.</param>
    /// <param name="Pace">Seconds from one group of guests to the next.</param>
    /// <param name="Coins">Money that has to be earned.</param>
    /// <param name="Combo">The combo that has to be reached, or 0 if none is required.</param>
    /// <param name="ServableGuests">
    /// How many guests can be served under the day's rules. Rules that make the work harder lower this number.
    /// </param>
    /// <param name="Best">The money that an excellent cook earns, even on a bad day.</param>
    public sealed record Day(
        int Level,
        int Qc,
        int Time,
        float Pace,
        int Coins,
        int Combo,
        IReadOnlyList<string> Rules,
        float ServableGuests,
        float Best
    );

    /// <param name="ReqLevel">The day that the player has to win before they can open the chest.</param>
    /// <param name="SupMin">How many minutes of free supplies the chest contains, or empty for none.</param>
    /// <param name="Fuku">The id of the lucky bag in the chest, or empty for none.</param>
    public sealed record Chest(int ReqLevel, string SupMin, string Fuku);

    /// <summary>
    /// What simulated cooks achieve on the fame road of one cafe. The numbers are those of a bad day, so the cooks
    /// usually do better.
    /// </summary>
    /// <param name="Beginner">Coins that a beginner earns per guest who can be served.</param>
    /// <param name="Excellent">Coins that an excellent cook earns per guest who can be served.</param>
    /// <param name="Chain">The longest combo that an excellent cook reaches.</param>
    public sealed record Cooks(float Beginner, float Excellent, float Chain);

    /// <summary>The difficulty of one day, which is the same on all fame roads.</summary>
    /// <param name="Skill">
    /// The money that has to be earned, on a scale from 0 (what a beginner earns) to 1 (what an excellent cook earns).
    /// </param>
    /// <param name="Chain">
    /// The combo that has to be reached, as a fraction of an excellent cook's longest combo.
    /// </param>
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
    static readonly PerGame<Dictionary<StageId, Cooks>> cooksByCafe = new(static () =>
        Content.Table<Dictionary<StageId, Cooks>>("fame_cooks.json")
    );

    public static IReadOnlyList<Chest> Chests => table.Value.Prizes;

    /// <summary>Returns the days of a cafe's fame road, starting with day 41.</summary>
    public static IReadOnlyList<Day> Of(StageId cafe)
    {
        // A cafe has no fame road if its own days are damaged, or if the table doesn't list it. A cafe that isn't
        // listed can't be opened anyway.
        if (LevelManager.instance.GetStage(cafe)?.level_data.levels.ElementAtOrDefault(BaseDay) is not { } normalDay)
            return [];
        if (table.Value.Roads.FirstOrDefault(road => road.Value.Contains(cafe)).Key is not { } kind)
            return [];
        var rulesByDay = table.Value.Courses[kind];
        var cooks = cooksByCafe.Value.GetValueOrDefault(cafe) ?? EstimateCooks(normalDay);
        return [.. table.Value.Levels.Zip(rulesByDay, (step, rules) => BuildDay(step, rules, normalDay, cooks))];
    }

    /// <summary>
    /// Estimates what simulated cooks would earn in a cafe that content/fame_cooks.json doesn't list yet.
    /// </summary>
    static Cooks EstimateCooks(LevelData.LevelDTO normalDay)
    {
        var usual = table.Value.Usual;
        var coins = (float)normalDay.targets[^1].target_score / normalDay.qc;
        return usual with { Beginner = usual.Beginner * coins, Excellent = usual.Excellent * coins };
    }

    static Day BuildDay(Step step, string[] rules, LevelData.LevelDTO normalDay, Cooks cooks)
    {
        var groupSize = normalDay.burst.Select(static (fraction, i) => fraction * (i + 1)).Sum();
        var secondsPerGuest = Math.Max(table.Value.Pace * normalDay.tpc / groupSize, table.Value.ShortestGap);
        var guests = (int)((step.Time - 15) / (1.25f * secondsPerGuest));
        var servableGuests = rules.Aggregate(
            (float)guests,
            static (total, rule) => total * table.Value.Ease.GetValueOrDefault(rule, 1)
        );
        var coins = servableGuests * float.Lerp(cooks.Beginner, cooks.Excellent, step.Skill);
        var combo = Math.Clamp((int)(cooks.Chain * step.Chain), 3, table.Value.LongestChain);
        var target = (int)MathF.Floor(coins / 10 + .5f) * 10;
        return new(
            step.Level,
            guests,
            step.Time,
            secondsPerGuest * groupSize,
            target,
            rules.Contains(ModifierIds.ComboTarget) ? combo : 0,
            rules,
            servableGuests,
            servableGuests * cooks.Excellent
        );
    }

    /// <summary>
    /// Returns the record of a simulated player on this day. It's never below the day's target, because only players
    /// who have won the day can hold the record.
    /// </summary>
    internal static int RecordOf(Day day, float strength) =>
        (int)Math.Max(day.Coins, day.Best * (table.Value.Records.Base + table.Value.Records.PerStrength * strength));
}
