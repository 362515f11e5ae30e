namespace Kettlorum.Game.Core;

public sealed partial class SoundManager
{
    /// <summary>
    /// Replaces the ids of some tunes: "game" by one of the cafe's own tunes, and "main" by "level-map" on the map of a
    /// cafe.
    /// </summary>
    static string OwnTune(string id) =>
        (id, Scenes.Current.Name) switch
        {
            ("game", _) => CafeMusic.TuneOf(LevelManager.instance.stage, DayKind.Today.Day),
            ("main", "LevelMap") => "level-map",
            ("comic-shop", "Decoration") => "decoration",
            _ => id,
        };
}
