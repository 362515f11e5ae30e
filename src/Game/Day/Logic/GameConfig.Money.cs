namespace Kettlorum.Game.Core;

/// <summary>What guests pay besides the price.</summary>
public static partial class GameConfig
{
    /// <summary>No chain gets longer.</summary>
    public const int MAX_COMBO = 99;

    public const int COINS_PER_TIP = 3;
}
