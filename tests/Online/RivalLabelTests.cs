namespace Kettlorum.Tests.Online;

public class RivalLabelTests
{
    [Fact]
    public void Pause_menu_of_a_duel_shows_a_code_that_identifies_the_rival()
    {
        using var game = new TestGame(begin: static () =>
        {
            TestCafe.StartAtDay(StageId.Usa, 36);
            ScreenGameLoader.destination = ScreenGameLoader.Destination.AI;
            OmniPlayerAI.Rival.seed = 1234;
            PopupManager.instance.ShowPopup(PopupId.SettingsGameVS);
        });
        game.Play(1);
        var recipes = ProductManager.instance.CountLearnedProducts(StageId.Usa);
        Assert.True(
            game.Sees($"1234.{OmniPlayerAI.Rival.difficulty.name[0]}.35.{recipes}"),
            string.Join(" | ", game.Texts)
        );
        var recorded = SceneObject.Build<UiLabelMatch>(
            "recorded",
            static root =>
            {
                root.Add(new Label());
                root.Add(new UiLabelMatch { vs = new() { loadedMatch = new("m17", "Usa") } });
            }
        );
        recorded.ShowText();
        Assert.Equal($"m17.35.{recipes}", recorded.Object.GetRequired<Label>().Text);
        Assert.Empty(game.Errors);
    }
}
