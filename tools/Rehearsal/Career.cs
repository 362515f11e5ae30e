using System.Diagnostics;

namespace Kettlorum.Tools;

/// <summary>
/// One player, from his first evening on. Every evening he plays one day, once, and then goes shopping. He does not repeat what he has lost:
/// the next day comes all the same. After the last one he pays for the next cafe, and goes on there.
/// </summary>
/// <param name="luck">Decides all chance: with the same luck, everything happens again.</param>
sealed class Career(CookSkill skill, int luck)
{
    const int DaysInCafe = 40;

    /// <summary>Those with a kitchen, in the order in which they can be paid for.</summary>
    static readonly StageId[] cafes = [StageId.Usa, StageId.Brazil];

    readonly Preferences saved = TestGame.SavedInDiner(1);

    DateTimeOffset evening = new(2026, 5, 4, 18, 0, 0, TimeSpan.Zero);

    /// <param name="last">The cafe in which it ends.</param>
    /// <param name="lastDay">Of that cafe.</param>
    internal IEnumerable<DayReport> Play(StageId last, int lastDay) =>
        from cafe in cafes
        where cafe <= last
        from day in Enumerable.Range(1, cafe == last ? lastDay : DaysInCafe)
        select PlayDay(cafe, day);

    DayReport PlayDay(StageId cafe, int day)
    {
        evening = evening.AddDays(1);
        saved.Set($"0_day{cafe}", day);
        saved.Set($"0_last_unlock{cafe}", -2); // No builders, no ribbon to cut.
        using var game = new TestGame(saved, evening);
        var seed = luck * 1000 + day;
        Chance.Seed(seed);
        game.ChooseDay(cafe, day);
        if (skill == CookSkill.Idle) OwnAttractions(cafe, day);
        else if (day == 1) PayFor(cafe);
        game.BeginDay();
        var (begin, watch) = (Time.Now, Stopwatch.StartNew());
        var waiter = new Waiter(game, skill, seed);
        waiter.WorkUntil(static () => !GenericLogic.instance.IsRunning);
        var (seconds, realSeconds) = (Time.Now - begin, watch.Elapsed.TotalSeconds);
        SeeResult(game);

        var (player, level) = (OmniPlayer.Human, LevelManager.instance.GetStage(cafe)!.GetLevel(day)!);
        return new(
            cafe, day, skill.Name, player.GetStat("cust_attended") + player.GetStat("cust_raged"), player.GetStat("cust_attended"),
            player.MoneyGame, Array.ConvertAll(level.GetTargets(), static target => target.target_score), level.ComputeStars(player.MoneyGame),
            seconds, waiter.DullSeconds / seconds, realSeconds, [.. game.Errors], Shopping.Go(cafe, Savings(cafe, day)), (int)Shopping.Purse);
    }

    /// <summary>They earn for whoever only looks on, too. So he gets what others can have bought by then.</summary>
    static void OwnAttractions(StageId cafe, int day)
    {
        const int levels = 3;
        foreach (var spot in SpotManager.instance.GetItems(cafe))
            if (spot.levels.Count > levels) spot.SetLevel(1 + (day - 1) * levels / DaysInCafe, cafe);
    }

    static void PayFor(StageId cafe)
    {
        var price = PriceOf(cafe);
        if (Shopping.Purse < price) throw new InvalidOperationException($"{cafe} costs {price} coins, and he has {Shopping.Purse}.");
        BalanceManager.instance.SubstractCurrency(CurrencyId.Coins, price);
    }

    /// <summary>What he has put aside by then for the cafes to come, and a fifth more to begin with. He starts when half of this one is over.</summary>
    static float Savings(StageId cafe, int day) => 1.2f * cafes.Where(next => next > cafe).Sum(PriceOf) * Math.Max(0, 2f * day / DaysInCafe - 1);

    static float PriceOf(StageId cafe) => LevelManager.instance.GetStage(cafe)!.unlock_price.value;

    /// <summary>He never pays for more time.</summary>
    static void SeeResult(TestGame game)
    {
        game.PlayUntil(static () => TestGame.Sees<PopupDayCompleted>() || TestGame.Sees<PopupDayFailed>() || TestGame.Sees<PopupDayTimeByGems>(), what: "the day's result");
        if (!TestGame.Sees<PopupDayTimeByGems>()) return;
        game.Tap("back");
        game.PlayUntil(() => game.CanTap("yes"), what: "asked again");
        game.Tap("yes");
        game.PlayUntil(static () => TestGame.Sees<PopupDayFailed>(), what: "the end of a lost day");
    }
}
