using System.Globalization;

namespace Kettlorum.Fairness;

/// <summary>Plays the cat's memory game, and remembers all cards that it has seen.</summary>
sealed class Cat : IPractice
{
    const int Boards = 100;
    const int Price = 10;

    public int RoundsPerPlay => Boards;

    static MemoryGameManager Rules => MemoryGameManager.instance;

    public GameResult Play(int seed)
    {
        using var game = Wallet.Open(seed, new DateTime(2027, 1, 20));
        var before = Wallet.Worth;
        var pairs = 0;
        List<string> faults = [];
        for (var board = 0; board < Boards; board++)
        {
            Rules.StartBoard(6);
            while (!Rules.Board.IsOver)
                Try();
            pairs += Rules.Board.found_items.Count / 2;
            Rules.RevealRemaining();
            if (Rules.Board.Cards.GroupBy(static card => card).Any(static group => group.Count() % 2 == 1))
                faults.Add("A card has no partner.");
        }
        return new(seed, Boards * Price, [.. faults, .. game.Errors]) { Gems = Wallet.Worth - before, Won = pairs };
    }

    /// <summary>
    /// Turns over a known pair if there is one. Otherwise turns over a new card, and then its partner if that was seen
    /// before.
    /// </summary>
    static void Try()
    {
        var board = Rules.Board;
        int[] hidden = [.. Enumerable.Range(0, board.Cards.Count).Except(board.found_items)];
        var known = hidden
            .Where(card => board.Cards[card].Length > 0)
            .GroupBy(card => board.Cards[card])
            .FirstOrDefault(static group => group.Count() > 1)
            ?.ToArray();
        if (known is [var one, var other, ..])
        {
            Rules.Compare(one, other);
            return;
        }
        var blank = new RandomSelector<int>([.. hidden.Where(card => board.Cards[card].Length == 0)]).Select(2);
        var first = Rules.Turn(blank[0]);
        var partner = hidden.FirstOrDefault(card => card != blank[0] && board.Cards[card] == first.Id, blank[1]);
        Rules.Turn(partner);
        Rules.Compare(blank[0], partner);
    }

    public bool Report(List<GameResult> results, int rounds)
    {
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"""
                The cat's pairs: {results.Count * Boards:N0} boards.
                  {results.Average(static result => result.Won) / Boards:0.00} pairs on a board. {Wallet.DescribeTokenValue(
                    results
                )}
                """
            )
        );
        return Wallet.PrintFaults(results);
    }
}
