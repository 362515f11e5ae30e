using System.Diagnostics;

namespace Kettlorum.Tools;

/// <summary>
/// One player in one cafe, from its first day on. Every evening he plays one day, once, and buys what he can afford. He does not repeat what
/// he has lost: the next day comes all the same.
/// </summary>
/// <param name="luck">Decides all chance: with the same luck, everything happens again.</param>
sealed class Career(StageId cafe, CookSkill skill, int luck)
{
    static readonly DateTimeOffset firstEvening = new(2026, 5, 4, 18, 0, 0, TimeSpan.Zero);

    // While a lesson runs there is no hurry, and nothing to be measured.
    readonly Preferences saved = TestGame.Graduated(TestGame.SavedInDiner(1), cafe);

    internal IEnumerable<DayReport> Play(int lastDay) => Enumerable.Range(1, lastDay).Select(PlayDay);

    DayReport PlayDay(int day)
    {
        saved.Set($"0_day{cafe}", day);
        saved.Set($"0_last_unlock{cafe}", -2); // It was bought and built long ago.
        using var game = new TestGame(saved, firstEvening.AddDays(day));
        var seed = luck * 1000 + day;
        Chance.Seed(seed);
        game.ChooseDay(cafe, day);
        game.BeginDay();
        var (begin, watch) = (Time.Now, Stopwatch.StartNew());
        var waiter = new Waiter(game, skill, seed);
        waiter.WorkUntil(static () => !GenericLogic.instance.IsRunning);
        var (seconds, realSeconds) = (Time.Now - begin, watch.Elapsed.TotalSeconds);
        SeeResult(game);

        var (player, level) = (OmniPlayer.Human, LevelManager.instance.GetStage(cafe)!.GetLevel(day)!);
        return new(
            day, skill.Name, player.GetStat("cust_attended") + player.GetStat("cust_raged"), player.GetStat("cust_attended"),
            player.MoneyGame, Array.ConvertAll(level.GetTargets(), static target => target.target_score), level.ComputeStars(player.MoneyGame),
            seconds, waiter.DullSeconds / seconds, realSeconds, [.. game.Errors], Shopping.Go(cafe), (int)BalanceManager.instance.GetCurrency(CurrencyId.Coins));
    }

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
