namespace Kettlorum.Tests;

/// <summary>A player who has come as far as some day of the diner, and opens it there.</summary>
static class DinerDay
{
    internal static Preferences Saved(int day, IPreferenceStore? store = null)
    {
        var saved = new Preferences(store);
        saved.Set("0_gender", "Female");
        saved.Set("0_dayUsa", day);
        saved.Set("0_current_reset_Usa", 1);
        return saved;
    }

    internal static LevelManager.StageDTO Progress => LevelManager.instance.GetStage(StageId.Usa)!;
    internal static GameLogic Day => (GameLogic)GenericLogic.instance;

    internal static bool IsIn(string scene) => Scenes.Current.Name == scene && CurtainManager.instance.State == UiCurtain.OPENED;

    internal static bool Sees<T>() where T : UiPopup => PopupManager.instance.GetShowPopup<T>()?.GetState() == UiPopup.ENTERED;

    /// <summary>From the first picture to the open door of the diner.</summary>
    internal static TestGame Open(int day, Preferences? saved = null)
    {
        var game = new TestGame(saved ?? Saved(day));
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
        game.Tap("Usa");
        game.PlayUntil(static () => IsIn("LevelMap"), what: "in the cafe");
        game.Tap($"level_button [{day}]/day-done");
        game.PlayUntil(static () => Sees<PopupBrief>(), what: "a day's brief");
        game.BeginDay();
        return game;
    }

    internal static void BeginDay(this TestGame game)
    {
        game.Tap("play");
        game.PlayUntil(static () => IsIn("Game") && (GenericLogic.instance.IsRunning || HudManager.instance.IsGiftShowing()), what: "the open diner");
        if (HudManager.instance.IsGiftShowing())
        {
            game.PlayUntil(() => game.CanTap("close"), what: "enough of the day's gift");
            game.Tap("close");
        }
        game.PlayUntil(static () => GenericLogic.instance.IsRunning, what: "a running day");
    }
}
