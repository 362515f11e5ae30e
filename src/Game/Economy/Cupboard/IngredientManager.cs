namespace Kettlorum.Game.Economy;

/// <summary>
/// The spices in the cupboard. The player wins or buys them, and uses them to cook dishes ahead (<see
/// cref="EmpowerManager"/>).
/// </summary>
public sealed partial class IngredientManager : OnePerGame<IngredientManager>
{
    readonly Dictionary<string, IngredientDTO> dict_ingredients = [];

    /// <summary>True if spices have been added since the last frame.</summary>
    bool is_dirty = true;

    public IReadOnlyList<IngredientDTO> ingredients = SpiceTable.Read();

    /// <summary>Raised when spices have been added, at most once per frame.</summary>
    public event Action? onIngredientsUpdate;

    protected override void InstanceCreated()
    {
        foreach (var spice in ingredients)
            dict_ingredients.Add(spice.id, spice);
    }

    protected override void Step()
    {
        if (!is_dirty)
            return;
        is_dirty = false;
        onIngredientsUpdate.Raise();
    }

    /// <summary>Returns null if there is no such spice.</summary>
    public IngredientDTO? GetIngredient(string id) => dict_ingredients.GetValueOrDefault(id);
}
