namespace Kettlorum.Game.Core;

/// <summary>
/// The tunes that take turns on the days of a cafe, so that the player doesn't hear the same ninety seconds for forty
/// days. They are chosen in content/sound/cafes.json.
/// </summary>
public static class CafeMusic
{
    static readonly PerGame<Dictionary<StageId, string[]>> tunes = new(static () =>
        Content.Table<Dictionary<StageId, string[]>>("sound/cafes.json")
    );

    public static IReadOnlyDictionary<StageId, string[]> Tunes => tunes.Value;

    /// <param name="day">
    /// The day, counted from 1. Anything below 1, which only a damaged save contains, gets the first tune.
    /// </param>
    public static string TuneOf(StageId cafe, int day) =>
        Tunes.TryGetValue(cafe, out var cafeTunes) ? cafeTunes[Math.Max(day - 1, 0) % cafeTunes.Length] : "game";
}
