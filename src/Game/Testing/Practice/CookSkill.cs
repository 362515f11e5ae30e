namespace Kettlorum.Game.Testing;

/// <summary>How well somebody plays. All that tells a beginner from an excellent cook stands here.</summary>
/// <param name="Name">For tables.</param>
/// <param name="SecondsPerTap">From one decision to the next.</param>
/// <param name="ErrandsAhead">How many errands he gives the cook at once.</param>
/// <param name="StepsPlanned">How many errands he thinks of when he chooses one.</param>
/// <param name="Slips">How often he taps another machine than he meant, from 0 to 1.</param>
/// <param name="CooksAhead">Lets machines make what nobody has ordered yet.</param>
public sealed record CookSkill(
    string Name,
    float SecondsPerTap,
    int ErrandsAhead,
    int StepsPlanned,
    float Slips,
    bool CooksAhead
)
{
    /// <summary>Takes the day's lesson, and then only looks on.</summary>
    public static readonly CookSkill Idle = new(
        "idle",
        SecondsPerTap: 1,
        ErrandsAhead: 1,
        StepsPlanned: 1,
        Slips: 0,
        CooksAhead: false
    );

    public static readonly CookSkill Beginner = new(
        "beginner",
        SecondsPerTap: 1.2f,
        ErrandsAhead: 1,
        StepsPlanned: 1,
        Slips: .05f,
        CooksAhead: false
    );
    public static readonly CookSkill Good = new(
        "good",
        SecondsPerTap: 1,
        ErrandsAhead: 2,
        StepsPlanned: 1,
        Slips: .03f,
        CooksAhead: true
    );
    public static readonly CookSkill Excellent = new(
        "excellent",
        SecondsPerTap: .5f,
        ErrandsAhead: 2,
        StepsPlanned: 3,
        Slips: 0,
        CooksAhead: true
    );

    public static IReadOnlyList<CookSkill> All => [Idle, Beginner, Good, Excellent];
}
