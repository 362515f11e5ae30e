namespace Kettlorum.Game.Shop;

/// <summary>
/// A screenshot for the picture book, a developer tool: the recipe book on the day that adds the longest recipe.
/// </summary>
sealed class RecipeBookPages : Pages
{
    public RecipeBookPages() =>
        Page(
            "recipe-book",
            () =>
            {
                Preferences.Player = TestGame.SavedInDiner(33);
                Opening.Begin();
            },
            play: static game =>
            {
                game.ChooseDay(StageId.Usa, 33);
                game.BeginDay();
                game.Tap("recipes");
                game.Play(1);
            }
        );
}
