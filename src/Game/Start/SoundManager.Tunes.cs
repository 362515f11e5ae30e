namespace Kettlorum.Game.Core;

public sealed partial class SoundManager
{
    /// <summary>"game" is one of the cafe's own tunes, and on its map "main" is "level-map".</summary>
    static string OwnTune(string id) =>
        (id, Scenes.Current.Name) switch
        {
            ("game", _) => Repertoire.TuneOf(LevelManager.instance.stage, DayKind.Today.Day),
            ("main", "LevelMap") => "level-map",
            ("comic-shop", "Decoration") => "decoration",
            _ => id,
        };
}
