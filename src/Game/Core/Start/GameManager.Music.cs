namespace Kettlorum.Game;

public sealed partial class GameManager
{
    static readonly StageId[] duelChristmas = [StageId.Xmas, StageId.Xmas20, StageId.XMAS21, StageId.XMAS22];
    static readonly StageId[] christmas = [.. duelChristmas, StageId.XMAS23, StageId.XMAS24];

    /// <summary>Whether a scene has music of its own. Elsewhere what plays goes on.</summary>
    public static bool GetMusicByScene(Scene scene, out string musicId)
    {
        musicId = scene.Name switch
        {
            "MinigameCoffee" => "minigame",
            "BattleModeBrief" => "vs-brief",
            "BattleModeResults" => ScreenBattleModeResults.Current is not { } results ? "" : results.LocalIsWinner ? "vs-win" : "vs-brief",
            "Decoration" or "Comic" => "comic-shop",
            "LevelMap" or "StageMap" or "Portada" => "main",
            "Game" or "GameRTF" => DayMusic(christmas),
            "GameAI" or "GameAI_Endless" or "GameVS" => DayMusic(duelChristmas),
            "GameFoodtruck" => FoodtruckMusic("game"),
            "LevelMapFoodtruck" => FoodtruckMusic("main"),
            _ => "",
        };
        return musicId.Length > 0;
    }

    /// <summary>A popup that has played music of its own goes, and the scene's comes back.</summary>
    internal static void PlayMusicAgain()
    {
        if (GetMusicByScene(Scenes.Current, out var music)) SoundManager.instance.PlayMusic(music);
    }

    static string DayMusic(StageId[] christmas) => christmas.Contains(LevelManager.instance.Stage) ? "xmas-game" : "game";

    static string FoodtruckMusic(string usual) => FoodtruckEventController.instance.isSpecialEvent ? "lunar-year-loop" : usual;
}
