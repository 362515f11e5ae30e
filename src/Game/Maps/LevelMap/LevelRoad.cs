namespace Kettlorum.Game.Maps;

/// <summary>The road through the map of days. Each page has a stretch of it, uphill and downhill in turn, with twenty days along it.</summary>
static class LevelRoad
{
    internal const int DaysOnPage = 20;

    /// <summary>The way from one page to the next.</summary>
    internal const float PageWidth = 1138;

    /// <summary>Pages are drawn a little too large. Else a pale line stands between two of them.</summary>
    internal static readonly Vector2 Overlap = new(1.002f);

    /// <summary>Units of road before the first day of a page, and after the last.</summary>
    const float Before = 104;
    const float After = 112;

    internal static int PageOf(int level) => (level - 1) / DaysOnPage;

    internal static string Art(int page) => page % 2 == 0 ? "interface/map/road-up" : "interface/map/road-down";

    /// <summary>Seen from the middle of its page.</summary>
    internal static Vector2 PlaceOf(int level)
    {
        var art = Art(PageOf(level));
        var way = Pictures.Way(art, Path.GetFileName(art));
        return way.At(Before + (way.Length - Before - After) * ((level - 1) % DaysOnPage) / (DaysOnPage - 1));
    }
}
