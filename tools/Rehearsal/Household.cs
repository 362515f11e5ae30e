namespace Kettlorum.Tools;

/// <summary>
/// Decides how a player spends money in a cafe. The player opens the next cafe as soon as it can be paid for. Until
/// then, the player buys whatever is cheapest, as long as the coins left and the earnings of the last days are enough
/// to pay for the next cafe in time. A real player knows no more than that, either.
/// </summary>
sealed class Household(StageId cafe)
{
    /// <summary>The day by which the player wants to pay for the next cafe.</summary>
    const int InTime = 38;

    /// <summary>How many of the last days are used to estimate what the player will earn.</summary>
    const int Lately = 5;

    readonly int goal = Route.GoalIn(cafe);
    readonly Queue<int> wages = [];
    bool hasMoved;

    /// <summary>The coins in the chests of all the player's cafes, which fill up once a day.</summary>
    int Chests =>
        Route
            .Countries.Take(Route.PlaceOf(cafe) + 1)
            .Sum(static own =>
                (int)(
                    RecollectManager
                        .instance.GetRecollect(LevelManager.instance.GetStage(own)!.recollect_id)
                        ?.LevelData.recollect_max_value
                    ?? 0
                )
            );

    internal Evening Spend(int day, int wage)
    {
        BalanceManager.instance.AddCurrency(CurrencyId.Coins, Chests, TrackingAnalManager.SOURCE_FREE);
        wage += Chests;
        wages.Enqueue(wage);
        if (wages.Count > Lately)
            wages.Dequeue();
        var moves = !hasMoved && Shopping.Balance >= goal;
        if (moves)
            BalanceManager.instance.SubstractCurrency(CurrencyId.Coins, goal);
        hasMoved |= moves;
        return Shopping.Go(
            cafe,
            day,
            wage,
            balance => hasMoved ? balance : balance + (float)wages.Average() * Math.Max(0, InTime - day) - goal
        ) with
        {
            Moves = moves,
        };
    }
}
