namespace Kettlorum.Game.Core;

public static partial class GameConfig
{
    /// <summary>Dishes that cannot burn.</summary>
    public static bool DiscardBurnedProduct(string string_output) =>
        string_output is "MatchaTea_Jap" or "Meatballs_Thai";
}
