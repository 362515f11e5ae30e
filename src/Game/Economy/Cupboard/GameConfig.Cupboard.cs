namespace Kettlorum.Game.Core;

/// <summary>What spices cost, and what they bring.</summary>
public static partial class GameConfig
{
    /// <summary>How many coins more a dish brings, by the number of its spices.</summary>
    public static readonly IReadOnlyList<int> COINS_PER_EMPOWER = [0, 2, 4, 6];

    /// <summary>Seconds that it stays on the stove, by the same.</summary>
    public static readonly IReadOnlyList<int> CUPBOARD_COOK_TIME = [0, 180, 240, 360];

    public const float CUPBOARD_COOK_PRICE_MULTI = 3;

    /// <summary>Seconds of cooking that a gem buys.</summary>
    public const float CUPBOARD_ACCEL_PRICE = 900;
}
