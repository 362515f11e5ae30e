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

    public int RoundsPerPlay => Games;

    static PokerGameManager Rules => PokerGameManager.instance;

    public GameResult Play(int seed)
    {
        // Each player uses only one of the three stakes, so that the stakes can be compared.
        var stake = seed % Stockings;
        using var game = Wallet.Open(seed, new DateTime(2026, 12, 14));
        var before = Wallet.Worth;
        var chips = Owned;
        var won = 0;
        for (var i = 0; i < Games; i++)
        {
            Rules.Deal(stake);
            Pay(stake);
            if (PokerCroupier.GetPlayId(Rules.BotHand) == PokerPlay.JUNK)
            {
                Rules.Double();
                Pay(stake);
            }
            if (Rules.Draw(PokerCroupier.DetectSelectCardsBot(Rules.PlayerHand).ToHashSet()).Outcome > 0)
                won++;
        }
        return new(seed, chips - Owned, [.. game.Errors]) { Gems = Wallet.Worth - before, Won = won };
    }

    static void Pay(int stake) =>
        BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGameXmas, -Rules.PriceOf(stake).value, "practice");

    static int Owned => (int)TestGame.Owned(CurrencyId.TokenMiniGameXmas);

    public bool Report(List<GameResult> results, int rounds)
    {
        var won = results.Average(static result => result.Won) / Games;
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"Snowman poker: {results.Count * Games:N0} games, of which {won:0.0%} are won."
            )
        );
        foreach (
            var stocking in results
                .GroupBy(static result => result.Luck % Stockings)
                .OrderBy(static stocking => stocking.Key)
        )
            Console.WriteLine($"  Stocking {stocking.Key + 1}: {Wallet.DescribeTokenValue([.. stocking])}");
        return Wallet.PrintFaults(results) && won > .5;
    }
}
