namespace Kettlorum.Game.Core;

/// <summary>
/// The tunes that a cafe's days take in turn, chosen in content/sound/cafes.json: whoever cooks there for forty days shall not hear the same
/// ninety seconds all the time.
/// </summary>
public static class Repertoire
{
    static readonly PerGame<Dictionary<StageId, string[]>> tunes = new(static () =>
        Content.Table<Dictionary<StageId, string[]>>("sound/cafes.json")
    );

    public static IReadOnlyDictionary<StageId, string[]> Tunes => tunes.Value;

    /// <param name="day">From 1 on; what a damaged save says otherwise has the first tune.</param>
    public static string TuneOf(StageId cafe, int day) =>
        Tunes.TryGetValue(cafe, out var own) ? own[Math.Max(day - 1, 0) % own.Length] : "game";
}
