namespace Kettlorum.Game.Core;

/// <summary>
/// Prices, limits, unlock conditions, and the checks that screens make before they show a button. Each part of this
/// class lies in the folder whose rules it contains.
/// </summary>
public static partial class GameConfig
{
    /// <summary>The number that players have to type to confirm that they want to delete all their progress.</summary>
    public const string CODE_CONFIRM_RESET_PROGRESS = "80796";

    public const string APP_LINK_URL = "https://kettlorum.example/get";

    /// <summary>How many gems a US dollar is worth.</summary>
    public const float USD_TO_GEM = 10;
}
