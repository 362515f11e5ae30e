namespace Kettlorum.Game.Economy;

/// <summary>
/// The spices in the cupboard. They come as prizes and in packs, and go into dishes that are cooked ahead (<see cref="EmpowerManager"/>).
/// </summary>
public sealed partial class IngredientManager : OnePerGame<IngredientManager>
{
    readonly Dictionary<string, IngredientDTO> dict_ingredients = [];

    /// <summary>Some stock has grown since the last frame.</summary>
    bool is_dirty = true;

    public IReadOnlyList<IngredientDTO> ingredients = SpiceTable.Read();

    /// <summary>Told when there are more spices, once a frame however many have come.</summary>
    public event Action? onIngredientsUpdate;

    protected override void FirstCreated()
    {
        foreach (var spice in ingredients)
            dict_ingredients.Add(spice.id, spice);
    }

    protected override void Step()
    {
        if (!is_dirty)
            return;
        is_dirty = false;
        onIngredientsUpdate.TellEach();
    }

    /// <summary>Null for a spice that there is not.</summary>
    public IngredientDTO? GetIngredient(string id) => dict_ingredients.GetValueOrDefault(id);
}
