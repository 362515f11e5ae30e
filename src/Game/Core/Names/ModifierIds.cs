namespace Kettlorum.Game.Core;

/// <summary>
/// The ids of the modifiers, which change how a day is played. They are the pranks of April, the rules of the fame
/// road, and some that always apply in a certain cafe. Saves, recordings and content files contain these strings.
/// </summary>
public static class ModifierIds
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

    /// <summary>
    /// Always applies in certain cafes: all guests wear masks, so their faces don't show how they feel.
    /// </summary>
    public const string Masked = "MASKED";

    /// <summary>Always applies in certain cafes: every guest who leaves in anger costs a star.</summary>
    public const string Strict = "STRICT";
}
