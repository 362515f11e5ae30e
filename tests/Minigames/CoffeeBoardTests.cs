namespace Kettlorum.Tests.Minigames;

/// <summary>The coffee boards as the content files define them.</summary>
public class CoffeeBoardTests
{
    [Theory]
    [InlineData(StageId.Usa, 5), InlineData(StageId.Usa, 15), InlineData(StageId.Usa, 25), InlineData(StageId.Usa, 35)]
    [
        InlineData(StageId.Brazil, 5),
        InlineData(StageId.Brazil, 15),
        InlineData(StageId.Brazil, 25),
        InlineData(StageId.Brazil, 35)
    ]
    public void Chip_reaches_a_mill_wherever_it_is_dropped(StageId cafe, int day)
    {
        using var game = new TestGame(begin: () => TestCafe.OpenBoard(cafe, day));
        game.PlayUntil(static () => TestGame.Chip is not null, what: "the first chip");
        MGCoffeeLogic.instance.Modify(4);
        for (var x = -455; x <= 455; x += 70)
            game.DropChip(x);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Everything_on_a_board_can_be_collected_once()
    {
        using var game = new TestGame(begin: static () => TestCafe.OpenBoard(StageId.Usa, 15));
        foreach (
            var (tag, currency, amount) in new[]
            {
                ("ChipCoin", CurrencyId.Coins, 1),
                ("ChipGem", CurrencyId.Gems, 1),
                ("ChipIngredient", CurrencyId.Ingredients, 5),
            }
        )
        {
            game.ReleaseChip(0);
            var thing = Scenes.FindAll<CircleCollider>().First(thing => thing.Object.Tag == tag).Object;
            var before = TestGame.Owned(currency);
            TestGame.Chip!.Object.Position = thing.Position;
            game.Play(.1f);
            Assert.Equal((before + amount, false), (TestGame.Owned(currency), thing.Active));
            game.PlayUntil(static () => TestGame.Chip is null or { IsRelease: false }, atMost: 60);
        }
    }

    [Fact]
    public void Mill_pays_the_amount_on_its_sign()
    {
        using var game = new TestGame(begin: static () => TestCafe.OpenBoard(StageId.Usa, 15));
        game.PlayUntil(static () => TestGame.Chip is not null, what: "the first chip");
        MGCoffeeLogic.instance.Modify(4);
        CurrencyId[] currencies = [CurrencyId.Coins, CurrencyId.Ingredients, CurrencyId.Gems];
        var mills = Scenes.FindAll<CoffeeMill>().ToList();
        Assert.Equal(currencies.Order(), mills.Select(static mill => mill.reward_id).Distinct().Order());
        foreach (var mill in mills)
        {
            var before = Array.ConvertAll(currencies, TestGame.Owned);
            var chip = TestGame.Chip!;
            chip.Mill(mill.Object.All<Collider>().First(static place => place.Object.Tag == CoffeeMill.Zone));
            game.Play(.5f);
            Assert.Equal(
                currencies.Select(currency => currency == mill.reward_id ? mill.reward_value : 0),
                currencies.Select((currency, i) => TestGame.Owned(currency) - before[i])
            );
            Assert.Equal($"+{mill.reward_value}", mill.label!.txt_reward.Text);
            game.PlayUntil(() => TestGame.Chip is { } next && next != chip, what: "the next chip");
        }
    }
}
