using System.Globalization;

namespace Kettlorum.Fairness;

/// <summary>Somebody who keeps what is alike, and else his two strongest, as the snowman does.</summary>
sealed class Snowman : IPractice
{
    const int Games = 300, Price = 5;

    public int Usual => Games;

    static PokerGameManager Rules => PokerGameManager.instance;

    public Way Play(int luck)
    {
        using var game = Purse.Open(luck, new DateTime(2026, 12, 14));
        var (before, chips, won) = (Purse.Worth, Owned, 0);
        for (var i = 0; i < Games; i++)
        {
            Rules.Deal(0);
            BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGameXmas, -Price, "practice");
            if (Rules.Draw(PokerHand.DetectSelectCardsBot(Rules.PlayerHand).ToHashSet()).Outcome > 0) won++;
        }
        return new(luck, chips - Owned, [.. game.Errors]) { Gems = Purse.Worth - before, Won = won };
    }

    static int Owned => (int)TestGame.Owned(CurrencyId.TokenMiniGameXmas);

    public bool Report(List<Way> ways, int rounds)
    {
        var won = ways.Average(static way => way.Won) / Games;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"""
            Snowman poker: {ways.Count * Games:N0} games for the green stocking.
              {won:0.0%} are won. {Purse.Tell(ways)}
            """));
        return Purse.TellFaults(ways) && won > .5;
    }
}
