namespace Kettlorum.Game.Shop;

/// <summary>Writes a recipe as a sum: machine + machine = dish.</summary>
static class PopupRecipeBox
{
    const float Height = 92;
    const float StepSize = 84;
    const float DishSize = 64;
    const float NameWidth = 290;
    const float NameBesideNews = 172;

    internal static void Build(Box list, PopupRecipes.PopupRecipesDTO recipe) =>
        list.Card(
                card =>
                    card.Row(
                        row =>
                        {
                            // If there are three machines, they're drawn smaller, so that they fit into the space of
                            // two.
                            var size = Math.Min(StepSize, 2 * StepSize / recipe.machines.Count);
                            for (var i = 0; i < recipe.machines.Count; i++)
                            {
                                if (SpotManager.instance.GetItem(recipe.machines[i]) is { hideInRecetario: true })
                                    continue;
                                Icon(row, recipe.machines[i], PictureOf(recipe.machines[i]), size);
                                row.Text($"{(i == recipe.machines.Count - 1 ? '=' : '+')}", 34);
                            }
                            Icon(
                                row,
                                recipe.result,
                                DLCManager.instance.GetProductIco(recipe.result)?.ico_gift,
                                DishSize
                            );
                            row.Text(new(ProductManager.instance.GetItem(recipe.result)?.name_identifier ?? ""), 21)
                                .Get(out Label name)
                                .Spring();
                            name.Wrap(recipe.is_new ? NameBesideNews : NameWidth, shrinks: true);
                            if (recipe.is_new)
                                row.Plate("recipe_book_new").Named("new");
                        },
                        spacing: 10,
                        height: Height - 16
                    ),
                isChosen: recipe.is_new
            )
            .Named(recipe.result);

    /// <summary>The picture of a machine at its current level.</summary>
    static Picture? PictureOf(string machine)
    {
        var icon = DLCManager.instance.GetSpotIco(machine);
        if (icon?.ico_recipe != icon?.ico_gift)
            return icon?.ico_recipe;
        return DLCManager.instance.GetThumb(machine, SpotManager.instance.GetItem(machine)?.GetLevel() ?? 1)
            ?? icon?.ico_gift;
    }

    static void Icon(Box row, string name, Picture? picture, float size) =>
        row.Piece(
            name,
            size,
            size,
            place =>
            {
                if (picture is not null)
                    place.Add(new Sprite(picture));
            }
        );
}
