namespace Kettlorum.Game.Core;

/// <remarks>This part decides from which day on machines and the wifi can break.</remarks>
public static partial class GameConfig
{
    public static bool Can_Fail_Spot(string spot_id) => CanFail(spot_id, DayKind.Today.Day);

    /// <summary>
    /// Returns true if the spot's machine can break on this day. Nothing breaks on the first days, while everything is
    /// still new to the player.
    /// </summary>
    internal static bool CanFail(string spot_id, int day)
    {
        if (spot_id.Length > 3 && spot_id.StartsWith("mac", StringComparison.OrdinalIgnoreCase))
            return day >= 3;
        return spot_id != "Wifi" || day >= 2;
    }
}
