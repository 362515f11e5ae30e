namespace Kettlorum.Game.PowerUps;

/// <summary>The chain of served guests cannot break while it works.</summary>
public sealed class ComboFreezePowerUp : ManualPowerUp
{
    const float GiftSeconds = 2;

    /// <summary>A chain of one is not shown, and not worth freezing.</summary>
    public bool comboHudNeedsToBeVisible = true;

    GenericLogic.ComboDTO? combo;
    ComboFreezeFX? effect;

    /// <summary>This time it comes as a gift, and is short.</summary>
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

    /// <summary>Where a day asks for a chain, the one who gets more time does not lose his before he has found his feet.</summary>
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
            || !GameConfig.GetSceneMoreTimeRules().Contains(DayRules.ComboTarget)
            || combo is null or { Combo: 0 }
        )
            return;
        hasMoreTimeHelp = true;
        Activate();
    }
}
