namespace Kettlorum.Game.Core;

/// <summary>
/// What a day can be told to do otherwise: pranks, the orders of a fame road, the customs of a house. Saves, recordings and content know them by these
/// texts.
/// </summary>
public static class DayRules
{
    public const string AllAngry = "ALL_ANGRY";
    public const string CustomersAngry = "CUSTOMERS_ANGRY";
    public const string MachineBreak = "MACHINE_BREAK";
    public const string BurnedDishes = "BURNED_DISHES";
    public const string RecipeHide = "RECIPE_HIDE";
    public const string Trashless = "TRASHLESS";
    public const string EverybodyServed = "100_PERCENT";
    public const string GiantDishes = "GIANT_DISHES";
    public const string OneHand = "ONE_HAND";
    public const string TinyPlayer = "TINY_PLAYER";
    public const string Zombify = "ZOMBIFY";
    public const string Storm = "DISTRACT_RAYO";
    public const string Balloons = "BALLOONS";
    public const string ComboTarget = "COMBO_TARGET";

    /// <summary>Customs of a house that are no pranks: nobody shows his face, and whoever is lost costs a star.</summary>
    public const string Masked = "MASKED";
    public const string Strict = "STRICT";
}
