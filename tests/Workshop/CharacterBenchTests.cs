namespace Kettlorum.Tests.Workshop;

public class CharacterBenchTests
{
    [Fact]
    public void Suit_from_the_catalogue_is_shown_in_every_animation()
    {
        using var game = new TestGame(begin: Opening.BeginWorkshop);
        game.Play(.5f);
        game.Tap("ToolViewCharacters");
        game.Play(1);
        var suit = Scenes
            .FindAll<btn_admin>()
            .First(static cell => cell.Object.ActiveInTree && !cell.id.EndsWith("default", StringComparison.Ordinal));
        game.Tap(suit.Object.Name);
        game.Play(1.5f);
        Assert.Equal(0, ui_tween.instance.cg!.Opacity);

        Assert.Equal(["walk", "carry-one-walk", "carry-two-walk", "carry-one-walk", "carry-one-walk"], Row("walk"));
        Assert.Equal(
            ["sprint", "carry-one-sprint", "carry-two-sprint", "carry-one-sprint", "carry-one-sprint"],
            Row("run_back")
        );
        Assert.Equal(Enumerable.Range(1, 23).Select(static pose => $"cheer-{pose}"), Row("victory"));
        Assert.Equal(["lose-1"], Row("perder"));
        // Twelve dances side by side, the others below.
        var dances = Scenes.Find("victory")!.GetRequired<SetaniAdmin>().anim;
        Assert.Equal(
            (dances[0]!.Object.X, dances[11]!.Object.X),
            (dances[12]!.Object.X, dances[22]!.Object.X + dances[1]!.Object.X)
        );
        Assert.True(dances[12]!.Object.Y < dances[11]!.Object.Y);

        viewAdmin.instance.btn_select_admin("nobody's");
        game.Frame();
        Assert.Null(Scenes.Find("victory"));
        Assert.Empty(game.Errors);
    }

    static IEnumerable<string> Row(string name) =>
        Scenes.Find(name)!.GetRequired<SetaniAdmin>().anim.Select(static figure => figure!.State().Name);
}
