using System.Globalization;

namespace Kettlorum.Fairness;

/// <summary>
/// Plays the snowman's card game as the snowman does: keeps equal cards, or otherwise the two strongest. Doubles the
/// stake if the snowman has nothing.
/// </summary>
sealed class Snowman : IPractice
{
    const int Games = 300;
    const int Stockings = 3;

    public int Usual => Games;

    static PokerGameManager Rules => PokerGameManager.instance;

    public Way Play(int luck)
    {
        // Each player uses only one of the three stakes, so that the stakes can be compared.
        var pack = luck % Stockings;
        using var game = Wallet.Open(luck, new DateTime(2026, 12, 14));
        var before = Wallet.Worth;
        var chips = Owned;
        var won = 0;
        for (var i = 0; i < Games; i++)
        {
            Rules.Deal(pack);
            Pay(pack);
            if (PokerCroupier.GetPlayId(Rules.BotHand) == PokerPlay.JUNK)
            {
                Rules.Double();
                Pay(pack);
            }
            if (Rules.Draw(PokerCroupier.DetectSelectCardsBot(Rules.PlayerHand).ToHashSet()).Outcome > 0)
                won++;
        }
        return new(luck, chips - Owned, [.. game.Errors]) { Gems = Wallet.Worth - before, Won = won };
    }

    static void Pay(int pack) =>
        BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGameXmas, -Rules.PriceOf(pack).value, "practice");

    static int Owned => (int)TestGame.Owned(CurrencyId.TokenMiniGameXmas);

    public bool Report(List<Way> ways, int rounds)
    {
        var won = ways.Average(static way => way.Won) / Games;
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"Snowman poker: {ways.Count * Games:N0} games, of which {won:0.0%} are won."
            )
        );
        foreach (
            var stocking in ways.GroupBy(static way => way.Luck % Stockings).OrderBy(static stocking => stocking.Key)
        )
            Console.WriteLine($"  Stocking {stocking.Key + 1}: {Wallet.DescribeTokenValue([.. stocking])}");
        return Wallet.PrintFaults(ways) && won > .5;
    }
}
