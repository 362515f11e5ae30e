namespace Kettlorum.Game.Machines;

/// <summary>The router of the wifi corner. It breaks now and then, and the player repairs it with a tap.</summary>
public sealed class WifiRouter : Component, InputRayCaster.IReceiver
{
    const string FailHelp = "help_router_fail";

    /// <summary>The time between two random draws, each of which may break the router.</summary>
    readonly TimeTrigger trigger_fail = new(15, 15);

    RandomBox fail_box = new(0f);

    // The two warning signs, which are visible while the router is broken.
    public required SceneObject fail_alert;
    public required SceneObject lazy_alert;

    /// <summary>True if the router never breaks.</summary>
    public bool flag_fast_mode;

    /// <summary>Raised with true when the router has broken, and with false when it works again.</summary>
    public event Action<bool>? onStatusChange;

    public bool is_failing { get; private set; }

    /// <summary>
    /// True while the router is broken. Only then, the router and its signs react to taps. At all other times, taps
    /// pass through to what lies behind.
    /// </summary>
    public bool AcceptsTaps => is_failing;

    protected override void Created() => ShowAlerts(false);

    protected override void Started() => fail_box = new(WifiCorner.PropertiesOf(Object)?.fail_chance ?? 0);

    protected override void Step()
    {
        if (flag_fast_mode || !GenericLogic.instance.IsRunning || TutorialManager.Current is { is_active: true })
            return;
        if (trigger_fail.Update(Time.Delta) && !is_failing && fail_box.Pick() && GameConfig.Can_Fail_Spot("Wifi"))
            Fail();
    }

    public void Fail()
    {
        SetFailing(true);
        SoundManager.instance.PlayFx("router-broke");
        TutorialManager.Current?.ShowHelp(FailHelp, Object.Position);
    }

    /// <summary>
    /// If the router is broken, repairs it, because the player has tapped it. The cook doesn't have to go there.
    /// </summary>
    public void OnMouseDown_IRC()
    {
        if (!is_failing || !GenericLogic.instance.IsRunning)
            return;
        PlayerManager.ConsumeTap();
        Fix();
    }

    public void Fix()
    {
        EffectsManager.instance.AddEffect(EffectId.RouterHit, Object.WorldPosition + new Vector2(-50, 60));
        After(.2f, DoPlashPlash);
        After(.6f, DoPlashPlash);
        SetFailing(false);
        TutorialManager.Current?.HideHelp(FailHelp);
    }

    /// <summary>Shows one of the blows with which the router is repaired, and plays its sound.</summary>
    public void DoPlashPlash()
    {
        Object.PunchScale(new(Chance.Shared.NextFloat(.3f, .5f), -Chance.Shared.NextFloat(.3f, .5f)), .2f, vibrato: 5);
        Machine.PlayHit();
    }

    void SetFailing(bool failing)
    {
        is_failing = failing;
        ShowAlerts(failing);
        onStatusChange?.Invoke(failing);
    }

    void ShowAlerts(bool shown) => fail_alert.Active = lazy_alert.Active = shown;
}

/// <summary>The warning that hops above a broken router.</summary>
public sealed class WifiFailAlert : Component
{
    /// <summary>How high the warning sign hops, in units. This is also the height of the sign.</summary>
    internal const float HopHeight = 25;

    protected override void Started() => Object.Hop(HopHeight);
}

/// <summary>
/// Makes the whole area in which the warning sign hops react to taps. So a tap still counts if the sign has just moved
/// away.
/// </summary>
sealed class WifiAlertReach : Component, InputRayCaster.IReceiver
{
    public void OnMouseDown_IRC() => Object.GetInParents<WifiRouter>()!.OnMouseDown_IRC();
}
