namespace Kettlorum.Tests;

/// <summary>
/// For tests of single rules of the game: a new player is in the diner, and there is nothing to draw.
/// </summary>
public abstract class GameRules : Stage
{
    protected GameRules()
    {
        Managers.Build();
        Frame();
        SaveManager.instance.Load(0);
        LevelManager.instance.Stage = StageId.Usa;
    }

    private protected static void Reach(int day, StageId cafe = StageId.Usa) =>
        LevelManager.instance.GetStage(cafe)?.Day = day;

    private protected static void Tune(string key, string value) => Tracking.instance.SetRemoteValue(key, value);
}
