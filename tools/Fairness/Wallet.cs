using System.Globalization;

namespace Kettlorum.Fairness;

/// <summary>What the player owns, and what that is worth in gems.</summary>
static class Wallet
{
    const int Plenty = 1_000_000;
    const int DaysAWeek = 9;
    const int TokensADay = 5;

    /// <summary>The value of a coin in gems: a thousand coins cost five.</summary>
    const double Coin = .005;

    /// <summary>The approximate price of a spice in gems.</summary>
    const double Spice = .2;

    /// <summary>The approximate price of a turn of the capsule machine in gems.</summary>
    const double Turn = 5;

    /// <summary>The approximate price of a power-up in gems.</summary>
    const double Helper = 4;

    /// <summary>The value of a minute of free baskets in gems.</summary>
    const double FreeMinute = .05;

    /// <summary>
    /// Starts a game on a day of the season, for a player with more tokens than anybody could use up.
    /// </summary>
    internal static TestGame Open(int seed, DateTime day)
    {
        var game = new TestGame(TestGame.SavedInDiner(12), new DateTimeOffset(day, TimeSpan.Zero));
        game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map of cafes");
        Chance.Seed(seed);
        MiniGameManager.instance.TryUnlockMiniGame();
        BalanceManager.instance.AddCurrency(
            MiniGameManager.instance.GetMiniGamePrice().currency_id,
            Plenty,
            "practice"
        );
        return game;
    }

    internal static double Worth =>
        TestGame.Owned(CurrencyId.Coins) * Coin
        + TestGame.Owned(CurrencyId.Gems)
        + TestGame.Owned(CurrencyId.Tickets)
        + GachaManager.instance.Free_spins * Turn
        + IngredientManager.instance.ingredients.Sum(static spice => spice.Stock) * Spice
        + PowerUpManager.instance.powerUps.Sum(static helper => helper.Stock) * Helper
        + BalanceManager.instance.FindCurrency(CurrencyId.Ingredients)!.UnlimitedTimeLeft() / 60 * FreeMinute;

    internal static double WeeksFor(double tokens) => tokens / (DaysAWeek * TokensADay);

    internal static string DescribeTokenValue(List<GameResult> results) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"A token brings {results.Sum(static result => result.Gems) / results.Sum(static result => result.Tokens):0.00} gems on average, clothes aside."
        );

    internal static bool PrintFaults(List<GameResult> results)
    {
        var faults = results.SelectMany(static result => result.Faults).ToList();
        Console.WriteLine($"  Faults: {faults.Count} {string.Join(" | ", faults.Distinct().Take(3))}");
        return faults.Count == 0;
    }
}
