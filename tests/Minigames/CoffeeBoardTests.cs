namespace Kettlorum.Tests.Minigames;

/// <summary>Boards as their designer wrote them.</summary>
public class CoffeeBoardTests
{
    [Theory]
    [InlineData(StageId.Usa, 5), InlineData(StageId.Usa, 15), InlineData(StageId.Usa, 25), InlineData(StageId.Usa, 35)]
    [InlineData(StageId.Brazil, 5), InlineData(StageId.Brazil, 15), InlineData(StageId.Brazil, 25), InlineData(StageId.Brazil, 35)]
    public void Every_chip_finds_its_way_into_a_mill(StageId cafe, int day)
    {
        using var game = new TestGame(begin: () => TestCafe.OpenBoard(cafe, day));
        game.PlayUntil(static () => TestGame.Chip is not null, what: "the first chip");
        MGCoffeeLogic.instance.Modify(4);
        for (var x = -455; x <= 455; x += 70) game.DropChip(x);
        Assert.Empty(game.Errors);
    }
}
