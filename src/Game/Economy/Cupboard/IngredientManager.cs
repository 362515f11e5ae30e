namespace Kettlorum.Game;

/// <summary>The spices in the cupboard. So far it is empty.</summary>
public sealed partial class IngredientManager : OnePerGame<IngredientManager>
{
    /// <summary>Some of one spice, as a prize.</summary>
    public sealed class IngredientPrizeDTO(string ingredient_id, int quantity)
    {
        public string ingredient_id = ingredient_id;
        public int quantity = quantity;
    }
}
