namespace Kettlorum.Tests.Maps;

public class CupboardButtonTests
{
    [Theory]
    [InlineData(19, false)]
    [InlineData(20, true)]
    public void The_cupboard_is_chained_up_until_day_20(int day, bool isOpen)
    {
        var saved = SavedInDiner(day);
        using var game = new TestGame(saved);
        game.EnterCafe(StageId.Usa);
        game.Tap("cupboard");
        game.Play(1);
        var place = Scenes.Find("cupboard place")!;
        Pointer.ReportMove(place.WorldPosition);
        game.Play(.1f);
        Assert.Equal((isOpen, !isOpen), (Sees<PopupCupboard>(), game.Sees("Opens on day 20")));
        Assert.Null(place.Find("name")); // It would lie below what the padlock says.
        Assert.Empty(game.Errors);
    }
}
