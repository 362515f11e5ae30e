using static Kettlorum.Tests.DinerDay;

namespace Kettlorum.Tests.Round;

/// <summary>
/// The power may fail at any moment of the first days. So this test loads every save that was written in them.
/// </summary>
public class LedgerTests
{
    const int Coins = 5400;
    static readonly DateTimeOffset start = new(2026, 5, 4, 18, 0, 0, TimeSpan.Zero);

    [Fact]
    public void Coins_and_gems_add_up_in_every_save_of_the_first_four_days()
    {
        var disk = new Disk();
        var saved = new Preferences(disk);
        saved.Set("0__Coins", Coins);
        for (var day = 1; day <= 4; day++)
        {
            using var game = new TestGame(saved, start.AddDays(day));
            // This cook is good enough never to buy more time, which the ledger does not know about.
            new ReturningPlayer(game, CookSkill.Excellent).PlayUntil(() => Progress.DayBest > day && IsIn("LevelMap"));
            Assert.Empty(game.Errors);
        }

        var day5IsReached = false;
        var before = default(Ledger);
        foreach (var save in disk.Written)
        {
            using var game = new TestGame(Copy(save), start.AddDays(7));
            game.PlayUntil(static () => IsIn("StageMap") || IsIn("Comic"));
            var now = Ledger.Read(Coins);
            Assert.Null(now.ErrorSince(before ?? now));
            Assert.Empty(game.Errors);
            day5IsReached = Progress.DayBest == 5;
            before = now;
        }
        Assert.Equal((true, 400), (day5IsReached, before?.FromChests));
    }

    static Preferences Copy(Dictionary<string, string> save)
    {
        var copy = new Preferences(store: null);
        foreach (var (key, value) in save)
            copy.Set(key, value);
        return copy;
    }
}
