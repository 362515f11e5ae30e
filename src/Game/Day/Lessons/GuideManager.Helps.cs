namespace Kettlorum.Game.Guides;

/// <remarks>
/// The hints of a day that each player sees only once. The saved value is 1 until the hint has been shown, then 0.
/// </remarks>
public sealed partial class GuideManager
{
    readonly Dictionary<string, Saved<int>> helps = (
        (string[])
            [
                "help_powerup",
                "help_machine_broken",
                "help_router_fail",
                .. PowerUpTable.Ids.Select(static id => $"pu_{id}_desc"),
            ]
    ).ToDictionary(static code => code, static code => new Saved<int>(code, 1));

    /// <summary>Returns true if a hint hasn't been shown yet, and marks it as shown.</summary>
    internal bool TryMarkHelpShown(string code)
    {
        if (!helps.TryGetValue(code, out var help) || help.Value < 1)
            return false;
        help.Value = 0;
        return true;
    }
}
