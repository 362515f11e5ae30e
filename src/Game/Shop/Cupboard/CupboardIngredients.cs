namespace Kettlorum.Game.Shop;

/// <summary>The list of all spices. Those that this cafe needs come first.</summary>
public sealed class CupboardIngredients : CupboardCategory
{
    const int Columns = 9;

    readonly List<CupboardIngredientItem> items = [];

    public override bool Populate()
    {
        var cafe = LevelManager.instance.Stage;
        var spices = IngredientManager.instance.ingredients.ToLookup(spice =>
            cafe != StageId.None && spice.Contains(cafe)
        );
        Page.Column(
            page =>
            {
                if (spices[true].Any())
                    Shelf(page, "cupboard_featured", spices[true]);
                Shelf(page, "cupboard_all", spices[false]);
            },
            spacing: 8
        );
        return true;
    }

    void Shelf(Box page, Words title, IEnumerable<IngredientManager.IngredientDTO> spices)
    {
        page.Text(title, 22)
            .Grid(
                Columns,
                CupboardIngredientItem.CellWidth,
                CupboardIngredientItem.CellHeight,
                static _ => { },
                spacing: 8
            )
            .Get(out SceneObject shelf);
        foreach (var spice in spices)
            items.Add(CupboardIngredientItem.BuildCell(shelf, spice));
    }

    public override void Refresh() => items.ForEach(static item => item.UpdateStock());
}
