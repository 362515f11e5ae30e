namespace Kettlorum.Game.Machines;

/// <summary>Brings the wifi to the couches, and breaks now and then until it is tapped.</summary>
public sealed class WifiRouter : Component, InputRayCaster.IReceiver
{
    const string FailHelp = "help_router_fail";

    /// <summary>How often it is looked at.</summary>
    readonly TimeTrigger trigger_fail = new(15, 15);

    RandomBox fail_box = new(0f);

    /// <summary>Warnings that show while it is broken.</summary>
    public required SceneObject fail_alert;
    public required SceneObject lazy_alert;

    /// <summary>Never breaks.</summary>
    public bool flag_fast_mode;

    /// <summary>True when it has just broken, false when it works again.</summary>
    public event Action<bool>? onStatusChange;

    public bool is_failing { get; private set; }

    /// <summary>Also by the signs over it, which hang before other things.</summary>
    public bool IsInUse => is_failing;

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

    /// <summary>The player taps it. The cook need not come.</summary>
    public void OnMouseDown_IRC()
    {
        if (!is_failing || !GenericLogic.instance.IsRunning)
            return;
        PlayerManager.TakeTap();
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

    /// <summary>A hit.</summary>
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

/// <summary>Hops over a broken router.</summary>
public sealed class WifiFailAlert : Component
{
    /// <summary>As high as the sign itself.</summary>
    internal const float HopHeight = 25;

    protected override void Started() => Object.Hop(HopHeight);
}

/// <summary>Where the sign hops. Whoever aims at it taps where it was a moment ago, and means the router all the same.</summary>
sealed class WifiAlertReach : Component, InputRayCaster.IReceiver
{
    public void OnMouseDown_IRC() => Object.Above<WifiRouter>()!.OnMouseDown_IRC();
}
