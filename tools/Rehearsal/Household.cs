namespace Kettlorum.Tools;

/// <summary>
/// How somebody keeps house in a cafe. He wants the next one, and opens it as soon as he can pay for it. Until then he buys whatever is cheapest, as
/// long as he could still move in time with what he holds and has earned lately: nobody tells him more.
/// </summary>
sealed class Household(StageId cafe)
{
    /// <summary>The evening by which he wants the next cafe, and the days by which he judges what he will earn.</summary>
    const int InTime = 38;
    const int Lately = 5;

    readonly int goal = Route.GoalIn(cafe);
    readonly Queue<int> wages = [];
    bool hasMoved;

    /// <summary>Those of all his cafes are full when he comes by, once a day.</summary>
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
        var moves = !hasMoved && Shopping.Purse >= goal;
        if (moves)
            BalanceManager.instance.SubstractCurrency(CurrencyId.Coins, goal);
        hasMoved |= moves;
        return Shopping.Go(
            cafe,
            day,
            wage,
            purse => hasMoved ? purse : purse + (float)wages.Average() * Math.Max(0, InTime - day) - goal
        ) with
        {
            Moves = moves,
        };
    }
}
