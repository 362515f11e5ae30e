namespace Kettlorum.Game.Core;

/// <summary>The prices and times for cooking dishes ahead, and what they earn.</summary>
public static partial class GameConfig
{
    /// <summary>The coins that are added to the price of a dish, by the number of kinds of spices in it.</summary>
    public static readonly IReadOnlyList<int> COINS_PER_EMPOWER = [0, 2, 4, 6];

    /// <summary>Seconds that each portion has to cook, by the number of kinds of spices in it.</summary>
    public static readonly IReadOnlyList<int> CUPBOARD_COOK_TIME = [0, 180, 240, 360];

    public const float CUPBOARD_COOK_PRICE_MULTI = 3;

    /// <summary>The seconds of cooking that a gem saves.</summary>
    public const float CUPBOARD_ACCEL_PRICE = 900;
}
