namespace Kettlorum.Game.Shop;

/// <summary>The recipe book on the day that has just brought the longest recipe.</summary>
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
