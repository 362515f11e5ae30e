namespace Kettlorum.Game.PowerUps;

/// <summary>Keeps the combo from breaking while it is active.</summary>
public sealed class ComboFreezePowerUp : ManualPowerUp
{
    const float GiftSeconds = 2;

    /// <summary>
    /// True if the combo must be visible before it can be frozen. A combo of one guest isn't shown,
    /// and isn't worth freezing.
    /// </summary>
    public bool comboHudNeedsToBeVisible = true;

    GenericLogic.ComboDTO? combo;
    ComboFreezeFX? effect;

    /// <summary>True if the power-up is free this time, which means that it only lasts for a short time.</summary>
    bool hasMoreTimeHelp;

    public GenericLogic.ComboDTO? Combo => combo;
    public int shouldThreshold => comboHudNeedsToBeVisible ? 1 : 0;

    public override void SetFX(PowerUpFX? fx) => effect = fx as ComboFreezeFX ?? effect;

    protected override void Started()
    {
        TrackerEventManager.OnTrackerEvent += CheckTrackEvent;
        combo = GenericLogic.instance.FindCombo(omni_player.GetComboId());
    }

    protected override void Destroyed() => TrackerEventManager.OnTrackerEvent -= CheckTrackEvent;

    public override bool ShouldActivate() => combo?.Combo > shouldThreshold;

    public override void SetDuration()
    {
        temp_duration = hasMoreTimeHelp ? GiftSeconds : duration;
        hasMoreTimeHelp = false;
    }

    public override void OnActivated() => effect?.OnActivated();

    public override void OnDeactivated() => effect?.OnDeactivated();

    public override void ActivatedUpdate()
    {
        if (combo?.Combo > 0)
            combo.Acum = 0;
        effect?.OnTimeElapsed(timer, temp_duration);
    }

    /// <summary>
    /// Freezes the current combo for a moment if the player has just got more time and the day requires a combo.
    /// Otherwise, the player could lose the combo before getting back into the game.
    /// </summary>
    void CheckTrackEvent(string eventID, string stateID)
    {
        if (
            eventID != TrackerEventManager.EXTRA_TIME_ID
            || stateID != TrackerEventManager.UNLOCK_STATE
            || !GameConfig.SceneHasMoreTimeRules()
        )
            return;
        if (
            activated
            || !GameConfig.GetSceneMoreTimeRules().Contains(ModifierIds.ComboTarget)
            || combo is null or { Combo: 0 }
        )
            return;
        hasMoreTimeHelp = true;
        Activate();
    }
}
