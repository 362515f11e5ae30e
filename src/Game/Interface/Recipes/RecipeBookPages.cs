namespace Kettlorum.Game;

/// <summary>The recipe book in the middle of a day that has just brought something new.</summary>
sealed class RecipeBookPages : Pages
{
    public RecipeBookPages() => Page("recipe-book", () =>
    {
        Preferences.Player = TestGame.SavedInDiner(16);
        Opening.Begin();
    }, play: static game =>
    {
        game.ChooseDay(StageId.Usa, 16);
        game.BeginDay();
        game.Tap("recipes");
        game.Play(1);
    });
}
