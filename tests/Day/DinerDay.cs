namespace Kettlorum.Tests;

/// <summary>A player who has come as far as some day of the diner, and opens it there. To be used with <c>using static</c>.</summary>
static class DinerDay
{
    internal static LevelManager.StageDTO Progress => LevelManager.instance.GetStage(StageId.Usa)!;
    internal static GameLogic Day => (GameLogic)GenericLogic.instance;

    internal static Preferences Saved(int day, IPreferenceStore? store = null) => TestGame.SavedInDiner(day, store);
    internal static bool IsIn(string scene) => TestGame.IsIn(scene);
    internal static bool Sees<T>() where T : UiPopup => TestGame.Sees<T>();

    /// <summary>From the first picture to the open door of the diner.</summary>
    internal static TestGame Open(int day, Preferences? saved = null)
    {
        var game = new TestGame(saved ?? Saved(day));
        game.ChooseDay(StageId.Usa, day);
        game.BeginDay();
        return game;
    }
}
