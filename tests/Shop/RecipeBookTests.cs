using static Kettlorum.Tests.DinerDay;

namespace Kettlorum.Tests.Shop;

public class RecipeBookTests
{
    static PopupRecipes.PopupRecipesDTO Recipe(string dish, params List<string> machines) =>
        new(
            new Dictionary<string, int>
            {
                ["Stove"] = 1,
                ["Oven"] = 2,
                ["Mixer"] = 3,
            },
            machines,
            dish,
            is_new: false
        );

    [Fact]
    public void Recipes_are_sorted_by_their_latest_machine_and_then_by_the_number_of_machines()
    {
        List<PopupRecipes.PopupRecipesDTO> book =
        [
            Recipe("Water"),
            Recipe("Egg", "Stove"),
            Recipe("Cake", "Mixer", "Oven"),
            Recipe("Bread", "Oven"),
            Recipe("Juice", "Mixer"),
        ];
        book.Sort(static (x, y) => x.CompareTo(y));
        Assert.Equal(["Cake", "Juice", "Bread", "Egg", "Water"], book.Select(static recipe => recipe.result));
    }

    [Fact]
    public void Recipe_book_lists_each_dish_once_marks_new_ones_and_pauses_the_day()
    {
        using var game = Open(16);
        game.Tap("recipes");
        game.PlayUntil(static () => Sees<PopupRecipes>(), what: "the recipe book");
        var rows = PopupManager
            .instance.GetShowPopup<PopupRecipes>()!
            .Object.GetInChildren<ScrollView>()!
            .Content.Children;
        Assert.Equal(OmniPlayer.Human.MenuForSale.Order(), rows.Select(static row => row.Name).Order());
        Assert.Equal(
            "BerrySmoothie_Usa",
            Assert.Single(rows, static row => row.All<Label>().Any(static label => label.Text == "New!")).Name
        );

        Assert.True(TimeManager.instance.IsPaused);
        Keys.ReportPress(Key.Escape);
        game.PlayUntil(static () => !TimeManager.instance.IsPaused, what: "the day");
        Assert.Empty(game.Errors);
    }
}
