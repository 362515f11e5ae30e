namespace Kettlorum.Game;

/// <summary>The foodtruck's days. So far there are none.</summary>
public sealed class LevelManagerFoodtruck : OnePerGame<LevelManagerFoodtruck>
{
    /// <summary>Which of several sets of days; -1 until one is chosen.</summary>
    public int GetVariantVersion() => -1;
}
