namespace Kettlorum.Tests.Store.Offers;

/// <summary>What a friendly shop mentions by itself, and when it keeps quiet.</summary>
public class PaceTests
{
    readonly Disk disk = new();
    readonly List<string> heard = [];

    public PaceTests() => SavedInDiner(25, disk).Save();

    /// <summary>Somebody comes by, and works a day.</summary>
    string Hear(int day)
    {
        heard.Clear();
        using var game = new TestGame(new(disk), new DateTimeOffset(2026, 5, 4, 18, 0, 0, TimeSpan.Zero).AddDays(day));
        Log.Written += Listen;
        try
        {
            game.PlayUntil(static () => IsIn("StageMap"));
            Tracking.instance.SetRemoteValue("visitors_evenings", "0"); // Else others would have had their turn.
            var player = new Regular(game, CookSkill.Good);
            player.PlayUntil(static () => GenericLogic.Current is { IsRunning: true } and not MGCoffeeLogic);
            Assert.Empty(heard);
            player.PlayUntil(static () => Sees<PopupDayCompleted>());
            player.PlayUntil(static () => IsIn("LevelMap"));
            game.Play(4);
            Assert.Empty(game.Errors);
        }
        finally
        {
            Log.Written -= Listen;
        }
        return string.Join(' ', heard);
    }

    void Listen(LogLevel level, string message)
    {
        if (message.IndexOf(MallerManager.Mentioned, StringComparison.Ordinal) is >= 0 and var at)
            heard.Add(message[(at + MallerManager.Mentioned.Length)..]);
    }

    [Fact]
    public void An_offer_comes_after_work_once_a_week_and_the_same_not_before_a_year_has_passed() =>
        Assert.Equal(
            [
                (0, "istarterpackop1.v6"),
                (5, ""),
                (8, "vippass.v8"),
                (16, "superpack.v8"),
                (370, "istarterpack.v6"),
                (378, "vippass.v8"),
            ],
            new[] { 0, 5, 8, 16, 370, 378 }.Select(day => (day, Hear(day)))
        );

    [Fact]
    public void What_an_older_save_knows_only_by_its_year_is_not_said_again_in_that_year()
    {
        var saved = new Preferences(disk);
        saved.Set("0_offers_mentioned", "istarterpackop1.v6 2026");
        saved.Save();
        Assert.Equal("vippass.v8", Hear(0));
    }

    /// <summary>His calendar was wrong by a year for two evenings.</summary>
    [Fact]
    public void Whoever_sets_his_clock_right_again_has_a_quiet_week_and_no_quiet_year() =>
        Assert.Equal(
            [(400, "istarterpackop1.v6"), (408, "vippass.v8"), (5, ""), (14, "vippass.v8")],
            new[] { 400, 408, 5, 14 }.Select(day => (day, Hear(day)))
        );
}
