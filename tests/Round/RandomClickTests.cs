namespace Kettlorum.Tests.Round;

/// <summary>
/// Clicks at random, forty times a second. Everything that this buys must be saved, and the Escape key must lead back
/// to the map.
/// </summary>
public class RandomClickTests
{
    readonly List<Touchable> found = [];
    readonly Dictionary<string, int> clickCounts = [];

    [Theory]
    [InlineData(12, 1)]
    [InlineData(39, 2)]
    public void Fast_random_clicks_break_nothing_and_every_popup_can_be_closed_afterwards(int day, int seed)
    {
        var disk = new Disk();
        var saved = SkipLessons(SavedInDiner(day, disk), StageId.Usa);
        foreach (var (id, value) in new[] { ("_Coins", 50_000), ("_Gems", 5000), ("dailyb_last_next_check", -1) })
            saved.Set($"0_{id}", value);
        saved.Save();
        using var game = new TestGame(saved);
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map");

        var random = new Random(seed);
        for (var click = 0; click < 2400; click++)
        {
            game.Tap(RarelyClickedPlace(random));
            if (click % 2 == 0)
                game.Frame();
            Assert.Equal(
                (disk.Written[^1]["0__Coins"], disk.Written[^1]["0__Gems"]),
                ($"{Owned(CurrencyId.Coins)}", $"{Owned(CurrencyId.Gems)}")
            );
        }
        for (var i = 0; i < 20 && PopupManager.instance.CountPopupsNoFakes() > 0; i++)
        {
            Keys.ReportPress(Key.Escape);
            Keys.ReportRelease(Key.Escape);
            game.Play(3);
        }
        Assert.Equal(0, PopupManager.instance.CountPopupsNoFakes());
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }

    /// <summary>
    /// Of twelve random places, the one whose object was clicked least so far. Otherwise, small buttons would hardly
    /// ever be clicked.
    /// </summary>
    Vector2 RarelyClickedPlace(Random random)
    {
        var (name, place) = Enumerable
            .Range(0, 12)
            .Select(_ => new Vector2(random.NextSingle() - .5f, random.NextSingle() - .5f) * View.Size)
            .Select(at => (NameAt(at), at))
            .MinBy(thing => clickCounts.GetValueOrDefault(thing.Item1));
        clickCounts[name] = clickCounts.GetValueOrDefault(name) + 1;
        return place;
    }

    string NameAt(Vector2 place)
    {
        Pointer.FindAt(place, found);
        return found is [var top, ..] ? top.Object.Name : "";
    }
}
