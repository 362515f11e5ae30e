using System.Globalization;

namespace Kettlorum.Fairness;

/// <summary>
/// Plays the toy box: merges what no guest has ordered, next to lids if possible, serves guests, and throws away the
/// simplest thing when the board is full.
/// </summary>
sealed class ToyBox : IPractice
{
    const int Wallet = 1000;
    const int Gift = 10;
    const int DaysAWeek = 9;
    const int TokensADay = 5;
    const int OpenDays = 28;

    /// <summary>How many times faster than normal the animations run.</summary>
    const float TimeScale = 20;

    /// <summary>How long a player takes for a tap or a merge.</summary>
    static readonly TimeSpan thinking = TimeSpan.FromSeconds(1.5);

    /// <summary>How many hearts each prize needs.</summary>
    static readonly int[] targets = MergeGameProgressBar.GenerateTargetPrize(10, 1, 10);

    public int RoundsPerPlay => 60;

    static MergeGridManager Board => MergeGridManager.instance;

    public GameResult Play(int seed)
    {
        using var game = new TestGame(TestGame.SavedInDiner(12));
        game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map of cafes");
        Chance.Seed(seed);
        MiniGameManager.instance.TryUnlockMiniGame();
        BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGame, Wallet, "practice");
        MiniGameManager.instance.ShowPopup();
        game.Play(1);
        game.Tap(PopupMiniGame.Play);
        game.Play(1);
        Time.Scale = TimeScale;
        List<string> faults = [];
        while (!MiniGameManager.instance.isMinigameEnd())
        {
            // Bubbles depend on the system clock, which does not speed up with the animations, so it is advanced here.
            game.Calendar.Advance(thinking);
            if (game.CanTap("claim"))
                game.Tap("claim");
            else if (!MergeMiniGameWindow.instance.CanClick())
                game.Frame();
            else if (
                !Claim(game)
                && !Serve(game)
                && !Merge(game, spares: true)
                && !TapPot(game)
                && !Merge(game, spares: false)
                && !ThrowAway(game)
            )
            {
                faults.Add(
                    $"Nothing can be done: {string.Join(' ', MergeGameManager.instance.save_data.table_saveData.cells_lock)}"
                );
                break;
            }
        }
        var tokens = Wallet - (int)TestGame.Owned(CurrencyId.TokenMiniGame);
        return new(seed, tokens, [.. faults, .. game.Errors]);
    }

    /// <summary>
    /// Throws something away if there are already enough hearts for the next prize. That brings a few more hearts, and
    /// only then does the game award the prize.
    /// </summary>
    static bool Claim(TestGame game)
    {
        var save = MergeGameManager.instance.save_data;
        return save.currentValueTargetProgressBar >= targets[save.currentItemsCompleteProgressBar]
            && ThrowAway(game, from: TierId.tier_2);
    }

    static bool Serve(TestGame game)
    {
        for (var guest = 1; guest <= 3; guest++)
        {
            if (!game.CanTap($"guest {guest}/serve"))
                continue;
            game.Tap($"guest {guest}/serve");
            return true;
        }
        return false;
    }

    /// <param name="spares">If true, things that a guest has ordered are left alone.</param>
    static bool Merge(TestGame game, bool spares)
    {
        foreach (var (one, other) in Board.Pairs())
        {
            Board.HasElement(one.element_id, out var count);
            if (spares && count - Wanted(one.element_id) < (other.IsLocked ? 1 : 2))
                continue;
            // Merging next to a lid removes the lid.
            if (!other.IsLocked && BesideLid() is { } place)
                game.Drag(Place(other), place);
            game.Drag(Place(one), Place(other));
            return true;
        }
        return false;
    }

    /// <summary>The place of a thing's cell on the screen, even while the thing is still moving there.</summary>
    static System.Numerics.Vector2 Place(GridElement thing) => TestGame.Cell(thing.gridSTO.pos_x, thing.gridSTO.pos_y);

    static System.Numerics.Vector2? BesideLid()
    {
        for (var y = 0; y < Board.size_y; y++)
        for (var x = 0; x < Board.size_x; x++)
            if (At(x, y) is null && (IsLid(x - 1, y) || IsLid(x + 1, y) || IsLid(x, y - 1) || IsLid(x, y + 1)))
                return TestGame.Cell(x, y);
        return null;

        static GridElement? At(int x, int y) => Board.GetElement(new(x, y, "", ""));
        static bool IsLid(int x, int y) => Board.IsValidIndex(x, y) && At(x, y) is GridElementLockedBlock;
    }

    static int Wanted(string id) =>
        MergeGameManager
            .instance.save_data.orders.SelectMany(static order => order.fixedOrders)
            .Where(line => line.element_id == id)
            .Sum(static line => line.ammount);

    static bool TapPot(TestGame game)
    {
        if (Board.CurrentCellsUsed == Board.size_x * Board.size_y)
            return false;
        // While there is a bubble, the pot gives only the simplest things, so this waits.
        if (Board.hasBubbleItem)
        {
            game.Frame();
            return true;
        }
        game.TapPot();
        return true;
    }

    /// <summary>Throws away the simplest thing that no guest has ordered, or otherwise the simplest of all.</summary>
    static bool ThrowAway(TestGame game, TierId from = TierId.tier_1)
    {
        var leastUseful = MergeProductManager
            .instance.GetCollection()!
            .sets.SelectMany(static line => line.items)
            .Where(item => item.tier >= from)
            .OrderBy(static item => (Wanted(item.element_id) > 0, item.tier))
            .SelectMany(static item => Board.GetElements(item.element_id, 1))
            .FirstOrDefault();
        if (leastUseful is null)
            return false;
        game.Tap(Place(leastUseful));
        // A prize may still cover the board.
        if (game.CanTap("drawer/throw away"))
            game.Tap("drawer/throw away");
        return true;
    }

    public bool Report(List<GameResult> results, int rounds)
    {
        var faults = results.SelectMany(static result => result.Faults).ToList();
        // The tokens that a player has collected by the end after playing nine of the game's days each week.
        var enough = Gift + OpenDays * DaysAWeek * TokensADay / 7;
        var inTime = results.Count(result => result.Tokens <= enough) / (double)results.Count;
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"""
                The toy box: {results.Sum(static result => result.Tokens):N0} tokens in {results.Count} boxes.
                  The last prize takes {Table.Spread(results)}.
                  A token brings {(double)targets[^1] / results.Average(static result => result.Tokens):0.0} hearts, and so {10
                    / results.Average(static result => result.Tokens):0.00} prizes.
                  With {DaysAWeek} days a week it is won on day {Day(.5):0} by most, on day {Day(
                    .95
                ):0} by 95 %, and in time by {inTime:0.0%}. The box is open for {OpenDays} days.
                  Faults: {faults.Count} {string.Join(" | ", faults.Distinct().Take(3))}
                """
            )
        );
        return faults.Count == 0 && inTime > .95 && results.Sum(static result => result.Tokens) >= rounds * .8;

        double Day(double share) => Math.Max(1, (Table.At(results, share) - Gift) * 7.0 / (DaysAWeek * TokensADay));
    }
}
