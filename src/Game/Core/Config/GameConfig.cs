namespace Kettlorum.Game.Core;

/// <summary>
/// Prices, limits, what opens when, and the questions that screens ask before they show a button. Each part stands in the folder whose rules it decides.
/// </summary>
public static partial class GameConfig
{
    /// <summary>Typed by a player who really wants to start from nothing.</summary>
    public const string CODE_CONFIRM_RESET_PROGRESS = "80796";

    public const string APP_LINK_URL = "https://kettlorum.example/get";

    /// <summary>What a dollar is worth.</summary>
    public const float USD_TO_GEM = 10;
}
