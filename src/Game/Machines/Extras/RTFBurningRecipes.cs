namespace Kettlorum.Game.Machines;

/// <summary>
/// Burns a dish that stays in its machine for too long. After the dish is done, the machine's timer starts again, this
/// time in flames. When it ends, the dish is burnt and can't be served.
/// </summary>
public sealed class RTFBurningRecipes : GenericMachineModifier
{
    const string Rule = ModifierIds.BurnedDishes;

    /// <summary>Seconds that a dish can wait before it burns, unless the kind of day has its own limit.</summary>
    public float BURN_LIMIT = 12.5f;

    bool is_burnt;
    bool is_active;
    bool is_timer_showing;

    /// <summary>For how many seconds the current dish has been waiting.</summary>
    float burn_timer;

    /// <summary>The sign for a burnt dish. Null until a dish has burnt in this machine.</summary>
    MachineBurnedTip? tooltip;

    float BURN_FINAL_LIMIT => DayKind.Today.BurnSeconds ?? BURN_LIMIT;

    IMachine Oven => mac ?? throw new InvalidOperationException($"{this} has no machine yet.");

    public override void Init(OmniPlayer omni_player, IMachine mac)
    {
        base.Init(omni_player, mac);
        is_active = omni_player.HasModifier(Rule);
        TrackerEventManager.OnTrackerEvent += CheckTrackEvent;
    }

    protected override void Destroyed() => TrackerEventManager.OnTrackerEvent -= CheckTrackEvent;

    public bool CanBurn() => Oven.Product is not { } product || !GameConfig.DiscardBurnedProduct(product.string_output);

    public override void OnEnterStateDone()
    {
        if (Oven.Last_State != MachineStates.Done && CanBurn())
            ToggleTimer(true);
    }

    void ToggleTimer(bool b)
    {
        if (b)
            Oven.Timer.Show();
        Oven.Timer.ChangeTheme((int)(b ? MachineTimer.ThemeId.burning : MachineTimer.ThemeId.normal));
        Oven.Timer.ToggleBurnEffect(b);
        is_timer_showing = b;
    }

    public override void UpdateLogic()
    {
        if (
            !is_active
            || !GenericLogic.instance.IsRunning
            || Oven.State != MachineStates.Done
            || burn_timer >= BURN_FINAL_LIMIT
            || !CanBurn()
        )
            return;
        burn_timer += Time.Delta;
        if (is_timer_showing)
            Oven.Timer.UpdateTime(burn_timer / BURN_FINAL_LIMIT);
        if (burn_timer >= BURN_FINAL_LIMIT && !is_burnt)
            OnFoodBurnt();
    }

    void OnFoodBurnt()
    {
        is_burnt = true;
        omni_player?.PlayFx("dish-burnt");
        Oven.ProductTipThis(omni_player?.GetPlayer());
        Oven.Timer.Hide();
        tooltip ??= MachineManager.instance.CreateBurnedTip(
            Oven.GetTransform().WorldPosition + Oven.GetTimerPos(),
            Oven.GetTimerRot()
        );
        tooltip.Show();
    }

    public override bool UnusableDish() => is_active && is_burnt;

    public override bool GrabAndServeDisabled() => is_active && is_burnt;

    public override void OnGrabLogic()
    {
        if (is_active && Oven.GetRemainingStock() <= 0)
            is_burnt = false;
    }

    public override void OnEnterStateNormalNF()
    {
        ResetTimer();
        tooltip?.Hide();
    }

    void ResetTimer()
    {
        ToggleTimer(false);
        burn_timer = 0;
    }

    /// <summary>
    /// If the player has just got extra time, throws away a burnt dish, or restarts the run of a dish that isn't burnt
    /// yet. Otherwise, the player might not be able to use the extra time. If the machine holds several burnt portions,
    /// only one is thrown away, and the cook has to take the others to the bin.
    /// </summary>
    public void CheckTrackEvent(string eventID, string stateID)
    {
        if ((eventID, stateID) != (TrackerEventManager.EXTRA_TIME_ID, TrackerEventManager.UNLOCK_STATE))
            return;
        if (is_burnt)
        {
            (Oven as Machine)?.ForcePoke();
            OnGrabLogic();
            return;
        }
        ResetTimer();
        (Oven as Machine)?.ResetTimeProductionBurnedRule();
    }
}
