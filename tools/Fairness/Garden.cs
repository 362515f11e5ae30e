using System.Globalization;

namespace Kettlorum.Fairness;

/// <summary>Plays the breakfast garden: waters a box with a butterfly if there is one, and otherwise any box.</summary>
sealed class Garden : IPractice
{
    const int Prizes = 8;
    const int Places = 5;
    const int SeasonWeeks = 9;

    public int RoundsPerPlay => 280;

    static GardenGameManager Rules => GardenGameManager.instance;

    public GameResult Play(int seed)
    {
        using var game = Wallet.Open(seed, new DateTime(2027, 2, 20));
        Rules.EnsureSown();
        var before = Wallet.Worth;
        var digs = 0;
        List<string> faults = [];
        while (!MiniGameManager.instance.isMinigameEnd() && faults.Count == 0)
        {
            var boxes = Rules.save_data.table_saveData;
            int[] closed = [.. Enumerable.Range(0, boxes.Count).Where(i => !boxes[i].isOpen)],
                shown = [.. closed.Where(i => boxes[i].has_Help)];
            if (!closed.Any(i => boxes[i].has_itemHidden))
                faults.Add("There is no flower.");
            Rules.Water(new RandomSelector<int>(shown.Length > 0 ? shown : closed).Select(1)[0]);
            digs++;
        }
        return new(seed, digs, [.. faults, .. game.Errors]) { Gems = Wallet.Worth - before };
    }

    public bool Report(List<GameResult> results, int rounds)
    {
        var flowers = results.Count * Prizes * Places;
        var weeks = Wallet.WeeksFor(results.Average(static result => result.Tokens));
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"""
                The breakfast garden: {results.Sum(static result => result.Tokens):N0} boxes in {results.Count} gardens.
                  The last prize takes {Table.Spread(results)}.
                  A flower takes {(double)results.Sum(static result => result.Tokens)
                    / flowers:0.0} boxes. {Wallet.DescribeTokenValue(results)}
                  With nine days a week the line is empty after {weeks:0.0} weeks. The garden is open for {SeasonWeeks}.
                """
            )
        );
        return Wallet.PrintFaults(results) && weeks < SeasonWeeks;
    }
}
