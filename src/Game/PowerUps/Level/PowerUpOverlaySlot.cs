namespace Kettlorum.Game.PowerUps;

/// <summary>
/// The button of a power-up. Its ring fills while the power-up cools down, and empties while it is active.
/// </summary>
public sealed partial class PowerUpOverlaySlot : Component
{
    ManualPowerUp? manual;
    PowerUpDTO? power;
    OmniPlayer? omni_player;
    int slot;

    /// <summary>True while the power-up is ready, and using it would have an effect.</summary>
    bool glowing;

    /// <summary>True while the power-up isn't ready. When that changes, a sound is played.</summary>
    bool flag_reminder = true;

    /// <summary>True if the power-up has become ready, but hasn't been explained yet.</summary>
    bool isHelpPending;

    /// <summary>True while the day is running without a lesson.</summary>
    static bool IsDay =>
        GenericLogic.Current is { IsRunning: true } && TutorialManager.Current is not { is_active: true };

    public PowerUpDTO Power => power ?? throw new InvalidOperationException($"{this} has no power-up.");

    public void Init(
        OmniPlayer omni_player,
        int slot,
        PowerUpDTO powerDTO,
        PowerUpLogic logic_instance,
        SpriteDict spriteDict
    )
    {
        this.omni_player = omni_player;
        this.slot = slot;
        power = powerDTO;
        manual = logic_instance as ManualPowerUp;
        if (spriteDict.GetSprite(powerDTO.id) is { } icon)
            img_power.Show($"{icon.Name}-button");
        OnStockChange(punch: false);
        btn_power.Interactable = manual is not null;
    }

    public void OnClick()
    {
        if (manual is null || blob.IsBlobActive() || !IsDay)
            return;
        if (Power.Stock < 1)
        {
            PowerUpIngameManager.instance?.ShowBuyMenu(this);
            SoundManager.instance.PlayFx("ui-click");
        }
        else if (!manual.CanActivate())
            Refuse("pu_msg_1");
        else if (!manual.ShouldActivate())
            Refuse(Power.error_identifier);
        else
            Fire(manual);
    }

    void Refuse(string textId)
    {
        if (textId.Length > 0)
            ShowTooltip(textId);
        SoundManager.instance.PlayFx("player-wrong");
    }

    void Fire(ManualPowerUp power)
    {
        power.Activate();
        omni_player!.OnPowerUpClick(slot);
        Power.SubstractStock();
        OnStockChange(punch: true);
        SoundManager.instance.PlayFx(Power.sound_on_active);
        blob.PulseBlob();
        HideHelp();
        TrackingAnalManager.Instance.RegisterPowerCount(Power.id);
    }

    protected override void Step()
    {
        if (manual is null)
            return;
        img_power.Fraction = manual.GetProgress();
        var isReady = manual.CanActivate() && Power.Stock > 0 && manual.ShouldActivate();
        if (isReady != glowing)
            Glow(isReady);
        if (isReady && flag_reminder)
        {
            isHelpPending = true;
            SoundManager.instance.PlayFx("pw-ready");
        }
        if (isReady && isHelpPending && IsDay && !IsAnyExplained)
        {
            isHelpPending = false;
            ShowHelp();
        }
        flag_reminder = !isReady;
    }
}
