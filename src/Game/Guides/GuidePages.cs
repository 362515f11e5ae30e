namespace Kettlorum.Game;

/// <summary>Every guide on its screen, when the player may act.</summary>
sealed class GuidePages : Pages
{
    public GuidePages()
    {
        Page("guide-level-play", day: 2, static game =>
        {
            EnterCafe(game);
            ScreenLevelMap.instance.MapWorld.SelectLevel(2);
            game.Play(2);
        });
    }

    /// <summary>An evening of somebody who has come so far in the first cafe, from the map of cafes on.</summary>
    void Page(string name, int day, Action<TestGame> play, Action<Preferences>? arrange = null) => Page(name, () =>
    {
        var saved = Preferences.Player;
        saved.Set("0_gender", nameof(GenderId.Female));
        saved.Set("0_playing_since_version", Device.Version);
        saved.Set("0_dayUsa", day);
        saved.Set("0_current_reset_Usa", 1);
        arrange?.Invoke(saved);
        Opening.Begin();
    }, play: game =>
    {
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
        play(game);
    });

    static void EnterCafe(TestGame game)
    {
        LevelManager.instance.Stage = StageId.Usa;
        GameManager.instance.GotoScene("StageLoader");
        game.PlayUntil(static () => IsIn("LevelMap"), what: "in the cafe");
    }

    static bool IsIn(string scene) => Scenes.Current.Name == scene && CurtainManager.instance.State == UiCurtain.OPENED;
}
