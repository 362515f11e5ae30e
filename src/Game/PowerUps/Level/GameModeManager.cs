namespace Kettlorum.Game;

/// <summary>
/// Power-ups are for some cafes only: there it brings their bar. Everywhere else there is one happy bomb that nobody sees; it cheers up the
/// guests of whoever gets more time.
/// </summary>
public sealed class GameModeManager : OnePerScene<GameModeManager>
{
    /// <summary>The bar's object.</summary>
    public required SceneObject PowerUpInGameManager;

    public PowerUpIngameDTO? happyBombDTO = Array.Find(PowerUpTable.Templates(), static kind => kind.power_id == "happy_bomb");

    protected override void Created() => PowerUpInGameManager.Active = false;

    protected override void Started()
    {
        CheckMode();
        ApplyHappyBomboFix();
    }

    public void CheckMode()
    {
        if (DayKind.Today.HasPowerUps) PowerUpInGameManager.Active = true;
    }

    public void ApplyHappyBomboFix()
    {
        if (PowerUpIngameManager.instance is not null || happyBombDTO is not { } bomb || PowerUpManager.instance.GetPowerUp(bomb.power_id) is null) return;
        if (PlayerManager.instance.omni_player1 is { } human) bomb.Build(Object, human, bomb.p1_prefab);
    }
}
