namespace Kettlorum.Tests.Store.Offers;

/// <summary>Which offers the store makes by itself, and how often.</summary>
public class AutomaticOfferTests
{
    readonly Disk disk = new();
    readonly List<string> offers = [];

    public AutomaticOfferTests() => SavedInDiner(25, disk).Save();

    /// <summary>Plays a session with one day in a cafe. Returns the offers that were made.</summary>
    string PlayDay(int day)
    {
        offers.Clear();
        using var game = new TestGame(new(disk), new DateTimeOffset(2026, 5, 4, 18, 0, 0, TimeSpan.Zero).AddDays(day));
        Log.Written += NoteOffer;
        try
        {
            game.PlayUntil(static () => IsIn("StageMap"));
            Tracking.instance.SetRemoteValue("visitors_evenings", "0"); // Otherwise other popups would come instead.
            var player = new ReturningPlayer(game, CookSkill.Good);
            player.PlayUntil(static () => GenericLogic.Current is { IsRunning: true } and not MGCoffeeLogic);
            Assert.Empty(offers);
            DinerDay.SkipToTheEvening();
            player.PlayUntil(static () => Sees<PopupDayCompleted>());
            player.PlayUntil(static () => IsIn("LevelMap"));
            game.Play(4);
            Assert.Empty(game.Errors);
        }
        finally
        {
            Log.Written -= NoteOffer;
        }
        return string.Join(' ', offers);
    }

    void NoteOffer(LogLevel level, string message)
    {
        if (message.IndexOf(MallerManager.AutomaticOfferPrefix, StringComparison.Ordinal) is >= 0 and var at)
            offers.Add(message[(at + MallerManager.AutomaticOfferPrefix.Length)..]);
    }

    [Fact]
    public void Store_makes_one_offer_a_week_after_a_day_and_repeats_none_within_a_year() =>
        Assert.Equal(
            [
                (0, "istarterpackop1.v6"),
                (5, ""),
                (8, "vippass.v8"),
                (16, "superpack.v8"),
                (370, "istarterpack.v6"),
                (378, "vippass.v8"),
            ],
            new[] { 0, 5, 8, 16, 370, 378 }.Select(day => (day, PlayDay(day)))
        );

    [Fact]
    public void Offer_that_an_older_save_knows_only_by_its_year_is_not_repeated_in_that_year()
    {
        var saved = new Preferences(disk);
        saved.Set("0_offers_mentioned", "istarterpackop1.v6 2026");
        saved.Save();
        Assert.Equal("vippass.v8", PlayDay(0));
    }

    /// <summary>The system clock was more than a year ahead in two sessions.</summary>
    [Fact]
    public void Offers_pause_for_a_week_and_not_for_a_year_after_the_clock_is_corrected() =>
        Assert.Equal(
            [(400, "istarterpackop1.v6"), (408, "vippass.v8"), (5, ""), (14, "vippass.v8")],
            new[] { 400, 408, 5, 14 }.Select(day => (day, PlayDay(day)))
        );
}
