namespace Kettlorum.Game.Interface;

public sealed partial class GameManager
{
    /// <summary>
    /// Returns true if a scene has its own music. In all other scenes, the current music keeps playing.
    /// </summary>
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
            _ => DayKind.FindByScene(scene)?.Music ?? "",
        };
        return musicId.Length > 0;
    }
}
