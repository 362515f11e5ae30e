namespace Kettlorum.Tests.Workshop;

public class ClothesBenchTests
{
    static InventoryOutfitsOnlyTool Tool => InventoryOutfitsOnlyTool.instance;

    [Fact]
    public void All_suits_can_be_turned_and_animated_together()
    {
        using var game = Enter();
        var boys = OutfitManager.instance.GetItem(OutfitManager.OutfitId.Suits_Boy)!.collection.Count;
        Assert.Equal(boys, Tool.anim.Count);
        game.Tap("dance_disco");
        game.Play(.2f);
        Assert.All(Tool.anim, static figure => Assert.Equal("cheer-3", figure.State().Name));
        game.Tap("walk");
        game.Play(.2f);
        Assert.All(Tool.anim, static figure => Assert.Equal("walk", figure.State().Name));

        game.Tap("back");
        game.Play(.1f);
        Assert.All(Tool.anim, static figure => Assert.True(figure.Object.GetRequired<Puppet>().IsBack));
        Assert.False(game.CanTap("knobs/back"));
        game.Tap("gender");
        game.Play(.1f);
        Assert.All(
            Tool.anim,
            static figure =>
                Assert.Equal(("Stop", "girl"), (figure.State().Name, figure.Object.GetRequired<Puppet>().Who.Name))
        );
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Press_on_a_figure_shows_the_details_of_its_suit_and_a_drag_does_not()
    {
        using var game = Enter();
        var place = Scenes.Find("place 1")!;
        var at = place.WorldPosition + new Vector2(0, 60);
        Pointer.ReportPress(at);
        game.Frame();
        Pointer.ReportMove(at + new Vector2(0, 6));
        game.Frame();
        Pointer.ReportMove(at);
        Pointer.ReportRelease(at);
        game.Frame();
        Assert.False(game.Sees("Rarity:"));

        game.Tap("suits/place 1");
        game.Play(.3f);
        Assert.True(game.Sees($"Id: {place.GetRequired<CharacterSelectedOnlyTool>().nameBoy}"));
        Assert.True(game.Sees("BanItems: None"));
        game.Tap("info/panel/close");
        Assert.False(game.Sees("Rarity:"));
    }

    [Theory]
    [InlineData("25", "10.0", 10)]
    [InlineData("0", "0.1", .1f)]
    [InlineData("x", "1", 1)]
    public void Animation_speed_can_be_set_between_a_tenth_and_ten(string typed, string shown, float speed)
    {
        using var game = Enter();
        var field = Scenes.Find("speed")!.GetRequired<TextField>();
        field.Text = typed;
        Assert.Equal((shown, speed), (field.Text, Tool.anim[0].Number("walkSpeed")));
    }

    static TestGame Enter()
    {
        var game = new TestGame(begin: Opening.BeginWorkshop);
        game.Play(.5f);
        game.Tap("ToolViewClothes");
        game.Play(.5f);
        return game;
    }
}
