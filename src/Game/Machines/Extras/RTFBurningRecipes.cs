namespace Kettlorum.Game.Machines;

/// <summary>
/// A dish that waits too long in its machine burns: the clock runs again, in flames, and whoever comes after its end finds coal. Nobody eats that.
/// </summary>
public sealed class RTFBurningRecipes : GenericMachineModifier
{
    const string Rule = DayRules.BurnedDishes;

    /// <summary>How long a dish takes to burn on the road, where everything goes a little slower.</summary>
    const float TruckSeconds = 15;

    /// <summary>Seconds that a dish may wait.</summary>
    public float BURN_LIMIT = 12.5f;

    bool is_burnt;
    bool is_active;
    bool is_timer_showing;

    /// <summary>Seconds that this dish has waited.</summary>
    float burn_timer;

    /// <summary>Null until something has burnt here.</summary>
    MachineBurnedTip? tooltip;

    float BURN_FINAL_LIMIT =>
        DayKind.Today.Destination == ScreenGameLoader.Destination.Foodtruck ? TruckSeconds : BURN_LIMIT;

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
        if (Oven.Last_State != "done" && CanBurn())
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
            || Oven.State != "done"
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

    /// <summary>Extra time must be worth something: what has burnt is thrown away, and what waits is cooked again.</summary>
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
