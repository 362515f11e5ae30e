namespace Kettlorum.Game.Testing;

/// <summary>How well a simulated player plays. Beginners and experts differ only in these values.</summary>
/// <param name="Name">The name that is shown in tables.</param>
/// <param name="SecondsPerTap">Seconds from one decision to the next.</param>
/// <param name="ErrandsAhead">How many errands the player gives the cook in advance.</param>
/// <param name="StepsPlanned">How many errands the player thinks ahead when choosing the next one.</param>
/// <param name="Slips">The probability of tapping a wrong machine.</param>
/// <param name="CooksAhead">If true, the player starts idle machines before anybody has ordered.</param>
public sealed record CookSkill(
    string Name,
    float SecondsPerTap,
    int ErrandsAhead,
    int StepsPlanned,
    float Slips,
    bool CooksAhead
)
{
    /// <summary>Completes the lesson at the start of the day, then does nothing.</summary>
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
