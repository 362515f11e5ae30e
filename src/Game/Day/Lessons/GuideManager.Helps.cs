namespace Kettlorum.Game.Guides;

/// <remarks>Hints of a day that come once in a player's life: 1 is still to come, 0 was seen.</remarks>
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

    /// <summary>Whether this one may still come. From then on it may not.</summary>
    internal bool SpendHelp(string code)
    {
        if (!helps.TryGetValue(code, out var help) || help.Value < 1)
            return false;
        help.Value = 0;
        return true;
    }
}
