namespace Kettlorum.Game.Interface;

public sealed partial class GameManager
{
    /// <summary>Whether a scene has music of its own. Elsewhere what plays goes on.</summary>
    public static bool GetMusicByScene(Scene scene, out string musicId)
    {
        musicId = scene.Name switch
        {
            "MinigameCoffee" => "minigame",
            "BattleModeBrief" => "vs-brief",
            "BattleModeResults" => ScreenBattleModeResults.Current is not { } results ? ""
            : results.LocalIsWinner ? "vs-win"
            : "vs-brief",
            "Comic" => "comic-shop",
            "LevelMap" or "StageMap" or "Portada" => "main",
            "LevelMapFoodtruck" => TruckDay.MusicOr("main"),
            _ => DayKind.In(scene)?.Music ?? "",
        };
        return musicId.Length > 0;
    }

    /// <summary>A popup that has played music of its own goes, and the scene's comes back.</summary>
    internal static void PlayMusicAgain()
    {
        if (GetMusicByScene(Scenes.Current, out var music))
            SoundManager.instance.PlayMusic(music);
    }
}
