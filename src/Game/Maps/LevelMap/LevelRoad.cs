namespace Kettlorum.Game.Maps;

/// <summary>
/// The road on the map of days. Each page has a section with twenty days. Sections that lead uphill alternate with
/// sections that lead downhill.
/// </summary>
static class LevelRoad
{
    internal const int DaysOnPage = 20;

    /// <summary>The distance from one page to the next.</summary>
    internal const float PageWidth = 1138;

    /// <summary>
    /// The scale of the pages. They're slightly enlarged and so overlap, because otherwise a pale line would be visible
    /// between them.
    /// </summary>
    internal static readonly Vector2 Overlap = new(1.002f);

    /// <summary>The length of the road between the page's left edge and its first day.</summary>
    const float LengthBeforeFirstDay = 104;

    /// <summary>The length of the road between the page's last day and its right edge.</summary>
    const float LengthAfterLastDay = 112;

    internal static int PageOf(int level) => (level - 1) / DaysOnPage;

    internal static string Art(int page) => page % 2 == 0 ? "interface/map/road-up" : "interface/map/road-down";

    /// <summary>Returns the position of a day, relative to the middle of its page.</summary>
    internal static Vector2 PlaceOf(int level)
    {
        var art = Art(PageOf(level));
        var path = Pictures.PathOf(art, Path.GetFileName(art));
        return path.At(
            LengthBeforeFirstDay
                + (path.Length - LengthBeforeFirstDay - LengthAfterLastDay)
                    * ((level - 1) % DaysOnPage)
                    / (DaysOnPage - 1)
        );
    }
}
