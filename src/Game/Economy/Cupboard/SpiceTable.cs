namespace Kettlorum.Game.Economy;

/// <summary>Reads the spices from content/spices.json.</summary>
static class SpiceTable
{
    /// <param name="Cafes">The cafes that cook with this spice.</param>
    sealed record Row(string Id, StageId[] Cafes);

    internal static IngredientManager.IngredientDTO[] Read() =>
        Array.ConvertAll(
            Content.Table<Row[]>("spices.json"),
            static row => new IngredientManager.IngredientDTO(row.Id, row.Cafes)
        );
}
