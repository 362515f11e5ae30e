namespace Kettlorum.Game.Core;

/// <summary>What guests pay in addition to the price.</summary>
public static partial class GameConfig
{
    /// <summary>The combo stops growing at this number of guests.</summary>
    public const int MAX_COMBO = 99;

    public const int COINS_PER_TIP = 3;
}
