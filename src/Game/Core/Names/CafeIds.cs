namespace Kettlorum.Game.Core;

/// <summary>
/// Finds the ids of what belongs to a cafe: its chest, and the achievements that count its best day and its stars. For
/// the first forty cafes, these ids have names, which saves contain. For all others they are computed from the number
/// of the cafe, so a new cafe needs no new names.
/// </summary>
static class CafeIds
{
    /// <summary>The first computed id of a chest. It's greater than all ids that have a name.</summary>
    const int FirstChest = 1000;
    const int FirstBestDay = 1000;
    const int FirstStars = 2000;

    /// <summary>
    /// The achievements of all cafes. The food truck isn't included, because its successes are counted separately.
    /// </summary>
    internal static IEnumerable<AwardTrackerId> Achievements =>
        Enum.GetValues<StageId>()
            .Where(static cafe => cafe is not (StageId.None or StageId.FTR))
            .SelectMany(static cafe => new[] { BestDay(cafe), Stars(cafe) });

    internal static RecollectId Chest(StageId cafe) => Find<RecollectId>("Stage", cafe, FirstChest);

    internal static AwardTrackerId BestDay(StageId cafe) => Find<AwardTrackerId>("BestLevel", cafe, FirstBestDay);

    internal static AwardTrackerId Stars(StageId cafe) => Find<AwardTrackerId>("BestStars", cafe, FirstStars);

    /// <summary>The picture of the cafe on the map.</summary>
    internal static string HousePicture(StageId cafe) => $"interface/map/cafe-{cafe}".ToLowerInvariant();

    /// <summary>
    /// Ignores case, because some ids are spelt differently from their cafe, such as StageTurk and TURK.
    /// </summary>
    static T Find<T>(string kind, StageId cafe, int first)
        where T : struct, Enum =>
        Enum.TryParse<T>($"{kind}{cafe}", ignoreCase: true, out var named)
            ? named
            : (T)Enum.ToObject(typeof(T), first + (int)cafe);
}
