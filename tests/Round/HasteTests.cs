namespace Kettlorum.Tests.Round;

/// <summary>Somebody hammers at the mouse, forty times a second. Whatever he hits, it is saved, and the back key leads him out of it.</summary>
public class HasteTests
{
    readonly List<Touchable> found = [];
    readonly Dictionary<string, int> hits = [];

    [Theory]
    [InlineData(12, 1)]
    [InlineData(39, 2)]
    public void Who_clicks_like_mad_breaks_nothing_and_gets_out_again(int day, int seed)
    {
        var disk = new Disk();
        var saved = Graduated(SavedInDiner(day, disk), StageId.Usa);
        foreach (var (id, value) in new[] { ("_Coins", 50_000), ("_Gems", 5000), ("dailyb_last_next_check", -1) })
            saved.Set($"0_{id}", value);
        saved.Save();
        using var game = new TestGame(saved);
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map");

        var luck = new Random(seed);
        for (var click = 0; click < 2400; click++)
        {
            game.Tap(Something(luck));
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

    /// <summary>Of some places, the one where he has hit least so far. Else he would hardly ever meet a small button.</summary>
    Vector2 Something(Random luck)
    {
        var (name, place) = Enumerable
            .Range(0, 12)
            .Select(_ => new Vector2(luck.NextSingle() - .5f, luck.NextSingle() - .5f) * View.Size)
            .Select(at => (NameAt(at), at))
            .MinBy(thing => hits.GetValueOrDefault(thing.Item1));
        hits[name] = hits.GetValueOrDefault(name) + 1;
        return place;
    }

    string NameAt(Vector2 place)
    {
        Pointer.FindAt(place, found);
        return found is [var top, ..] ? top.Object.Name : "";
    }
}
