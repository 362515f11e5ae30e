namespace Kettlorum.Game.PowerUps;

/// <summary>
/// Power-ups are for some cafes only: there it brings their bar. Everywhere else there are two that nobody sees, and that help whoever gets more time:
/// a happy bomb cheers up his guests, and where a chain is asked for, a combo freeze keeps his.
/// </summary>
public sealed class GameModeManager : OnePerScene<GameModeManager>
{
    /// <summary>The bar's object.</summary>
    public required SceneObject PowerUpInGameManager;

    public PowerUpIngameDTO? happyBombDTO = Array.Find(
        PowerUpTable.Templates(),
        static kind => kind.power_id == "happy_bomb"
    );

    readonly PowerUpIngameDTO? comboFreezeDTO = Array.Find(
        PowerUpTable.Templates(),
        static kind => kind.power_id == "combo_freeze"
    );

    protected override void Created() => PowerUpInGameManager.Active = false;

    protected override void Started()
    {
        CheckMode();
        ApplyHappyBomboFix();
    }

    public void CheckMode()
    {
        if (DayKind.Today.HasPowerUps)
            PowerUpInGameManager.Active = true;
    }

    public void ApplyHappyBomboFix()
    {
        if (PowerUpIngameManager.instance is not null || PlayerManager.instance.omni_player1 is not { } human)
            return;
        foreach (var help in new[] { happyBombDTO, GameConfig.SceneHasMoreTimeRules() ? comboFreezeDTO : null })
            if (help is not null && PowerUpManager.instance.GetPowerUp(help.power_id) is not null)
                help.Build(Object, human, help.p1_prefab);
    }
}
