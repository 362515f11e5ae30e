namespace Kettlorum.Game.PowerUps;

/// <summary>
/// Shows the power-up bar in cafes where power-ups can be used. In all other cafes, adds two invisible power-ups that
/// help when the player gets more time: a happy bomb restores the guests' patience and, if the day requires a combo, a
/// combo freeze protects it.
/// </summary>
public sealed class GameModeManager : OnePerScene<GameModeManager>
{
    /// <summary>The object of the power-up bar.</summary>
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
