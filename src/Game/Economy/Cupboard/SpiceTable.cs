namespace Kettlorum.Game.Economy;

/// <summary>What a designer writes about spices: content/spices.json.</summary>
static class SpiceTable
{
    /// <param name="Cafes">Those that cook with it.</param>
    sealed record Row(string Id, StageId[] Cafes);

    internal static IngredientManager.IngredientDTO[] Read() =>
        Array.ConvertAll(
            Content.Table<Row[]>("spices.json"),
            static row => new IngredientManager.IngredientDTO(row.Id, row.Cafes)
        );
}
