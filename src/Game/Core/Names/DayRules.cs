namespace Kettlorum.Game.Core;

/// <summary>
/// What a day can be told to do otherwise: pranks, the orders of a fame road, the customs of a house. Saves, recordings and content know them by these
/// texts.
/// </summary>
public static class DayRules
{
    public const string
        AllAngry = "ALL_ANGRY", CustomersAngry = "CUSTOMERS_ANGRY", MachineBreak = "MACHINE_BREAK", BurnedDishes = "BURNED_DISHES", RecipeHide = "RECIPE_HIDE",
        Trashless = "TRASHLESS", EverybodyServed = "100_PERCENT", GiantDishes = "GIANT_DISHES", OneHand = "ONE_HAND", TinyPlayer = "TINY_PLAYER",
        Zombify = "ZOMBIFY", Storm = "DISTRACT_RAYO", Balloons = "BALLOONS", ComboTarget = "COMBO_TARGET";

    /// <summary>Customs of a house that are no pranks: nobody shows his face, and whoever is lost costs a star.</summary>
    public const string Masked = "MASKED", Strict = "STRICT";
}
