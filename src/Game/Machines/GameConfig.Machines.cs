namespace Kettlorum.Game.Core;

public static partial class GameConfig
{
    /// <summary>Returns true if the dish can't burn.</summary>
    public static bool DiscardBurnedProduct(string string_output) =>
        string_output is "MatchaTea_Jap" or "Meatballs_Thai";
}
