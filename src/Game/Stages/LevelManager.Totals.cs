namespace Kettlorum.Game.Stages;

/// <remarks>Adds totals for all cafes together.</remarks>
public sealed partial class LevelManager
{
    public int GetCurrentStars(bool include_rtf, bool include_beauty = true) =>
        Counted.Sum(cafe => cafe.GetCurrentStars(include_rtf, include_beauty));

    public int GetTotalStars(bool include_rtf, bool include_beauty = true) =>
        Counted.Sum(cafe => cafe.GetTotalStars(include_rtf, include_beauty));

    /// <summary>
    /// Returns how many stars can be won in the matching cafes, but at most <paramref name="enough"/>. Counting stops
    /// there, because the map calls this often.
    /// </summary>
    internal int GetTotalStars(Func<StageDTO, bool> isIncluded, int enough)
    {
        var stars = 0;
        foreach (var cafe in Counted.Where(isIncluded).TakeWhile(_ => stars < enough))
            stars += cafe.GetTotalStars(include_rtf: true, include_beauty: true);
        return Math.Min(stars, enough);
    }

    /// <summary>
    /// The cafes whose stars count. The first Christmas cafe is only sold for a few weeks, so it only counts for
    /// players who have it.
    /// </summary>
    IEnumerable<StageDTO> Counted => stages.Where(static cafe => cafe.stage_id != StageId.Xmas || !cafe.IsClosed());

    /// <summary>Number of days won in all cafes.</summary>
    public int GetTotalDays() => stages.Sum(static cafe => cafe.DayBest - 1);

    public int GetBestDay() => stages.Select(static cafe => cafe.DayBest).Append(0).Max();

    /// <summary>Returns the seconds until the next cafe is finished, or 0 if none is being built.</summary>
    public int GetNearestOpeningETA() => Nearest(StageDTO.StageStatus.Building, static cafe => cafe.GetETA());

    public int GetNearestRefurbishETA() =>
        Nearest(StageDTO.StageStatus.Refurbising, static cafe => cafe.GetRefurbishETA());

    int Nearest(StageDTO.StageStatus status, Func<StageDTO, int> getSecondsLeft) =>
        stages.Where(cafe => cafe.GetStatus == status).Select(getSecondsLeft).DefaultIfEmpty().Min();
}
