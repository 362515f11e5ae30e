namespace Kettlorum.Game.Core;

/// <summary>The prices and times for cooking dishes ahead, and what they earn.</summary>
public static partial class GameConfig
{
    /// <summary>
    /// Coins added to the price of a dish that was cooked ahead, indexed by the number of different spices in it.
    /// </summary>
    public static readonly IReadOnlyList<int> COINS_PER_EMPOWER = [0, 2, 4, 6];

    /// <summary>Seconds that it takes to cook each portion, indexed by the number of different spices in it.</summary>
    public static readonly IReadOnlyList<int> CUPBOARD_COOK_TIME = [0, 180, 240, 360];

    public const float CUPBOARD_COOK_PRICE_MULTI = 3;

    /// <summary>How many seconds of cooking time the player can skip for one gem.</summary>
    public const float CUPBOARD_ACCEL_PRICE = 900;
}
