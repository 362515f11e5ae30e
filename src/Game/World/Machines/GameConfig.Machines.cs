namespace Kettlorum.Game;

/// <summary>What is told apart by its name alone.</summary>
public static partial class GameConfig
{
    public static bool OverrideArcade(string name) => SpotDTO.IsArcade(name);

    /// <summary>Dishes that cannot burn.</summary>
    public static bool DiscardBurnedProduct(string string_output) => string_output is "MatchaTea_Jap" or "Meatballs_Thai";
}
