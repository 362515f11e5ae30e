namespace Kettlorum.Game.Core;

/// <summary>
/// By which names other folders know what belongs to a cafe: its chest, and the achievements that count its best day and its stars. The first forty have names
/// of their own, which saves know. Those of any other follow from the number of the cafe, so that a new one needs none.
/// </summary>
static class CafeIds
{
    /// <summary>Where the numbers of things without a name begin: above all that have one.</summary>
    const int FirstChest = 1000;
    const int FirstBestDay = 1000;
    const int FirstStars = 2000;

    /// <summary>The achievements of all cafes. The food truck counts its own way.</summary>
    internal static IEnumerable<AwardTrackerId> Achievements =>
        Enum.GetValues<StageId>()
            .Where(static cafe => cafe is not (StageId.None or StageId.FTR))
            .SelectMany(static cafe => new[] { BestDay(cafe), Stars(cafe) });

    internal static RecollectId Chest(StageId cafe) => Find<RecollectId>("Stage", cafe, FirstChest);

    internal static AwardTrackerId BestDay(StageId cafe) => Find<AwardTrackerId>("BestLevel", cafe, FirstBestDay);

    internal static AwardTrackerId Stars(StageId cafe) => Find<AwardTrackerId>("BestStars", cafe, FirstStars);

    /// <summary>The picture of its house on the map.</summary>
    internal static string House(StageId cafe) => $"interface/map/cafe-{cafe}".ToLowerInvariant();

    /// <summary>Some are written in other letters than their cafes.</summary>
    static T Find<T>(string kind, StageId cafe, int first)
        where T : struct, Enum =>
        Enum.TryParse<T>($"{kind}{cafe}", ignoreCase: true, out var named)
            ? named
            : (T)Enum.ToObject(typeof(T), first + (int)cafe);
}
