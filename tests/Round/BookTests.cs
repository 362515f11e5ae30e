using static Kettlorum.Tests.DinerDay;

namespace Kettlorum.Tests.Round;

/// <summary>The power may go at any moment of the first evenings: what was safe then is one of the states looked at here.</summary>
public class BookTests
{
    const int Coins = 5400;
    static readonly DateTimeOffset firstEvening = new(2026, 5, 4, 18, 0, 0, TimeSpan.Zero);

    [Fact]
    public void Whenever_the_power_goes_the_books_add_up_the_next_evening()
    {
        var disk = new Disk();
        var saved = new Preferences(disk);
        saved.Set("0__Coins", Coins);
        for (var day = 1; day <= 4; day++)
        {
            using var game = new TestGame(saved, firstEvening.AddDays(day));
            // Good enough never to buy more time: a day's last minute is in no book.
            new Regular(game, CookSkill.Excellent).PlayUntil(() => Progress.DayBest > day && IsIn("LevelMap"));
            Assert.Empty(game.Errors);
        }

        var (day5IsReached, before) = (false, default(Ledger));
        foreach (var state in disk.Written)
        {
            using var game = new TestGame(Copy(state), firstEvening.AddDays(7));
            game.PlayUntil(static () => IsIn("StageMap") || IsIn("Comic"));
            var now = Ledger.Read(Coins);
            Assert.Null(now.FaultSince(before ?? now));
            Assert.Empty(game.Errors);
            day5IsReached = Progress.DayBest == 5;
            before = now;
        }
        Assert.Equal((true, 400), (day5IsReached, before?.FromChests));
    }

    static Preferences Copy(Dictionary<string, string> state)
    {
        var copy = new Preferences(store: null);
        foreach (var (key, value) in state)
            copy.Set(key, value);
        return copy;
    }
}
