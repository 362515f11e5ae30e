namespace Kettlorum.Game.Economy;

/// <summary>
/// One currency in the strip: its picture, how much there is, and where to get more. It is there when the screens want it, and for a moment
/// when something flies to it.
/// </summary>
public class HudBalanceMeshItem : Component
{
    const float TempSeconds = 2.3f;
    const float FadeSeconds = .3f;

    /// <summary>Twice: every change takes half a second, whatever its size.</summary>
    const float CountSpeed = 2;

    readonly NumberSmoother lerper = new(-1, CountSpeed);
    readonly Timer timer = new();

    public CurrencyId currency;

    /// <summary>What the player has none of need not take up room.</summary>
    public bool hide_if_zero;

    /// <summary>Has a label beside it.</summary>
    public required Counter txt_value;

    /// <summary>The picture, to which everything flies.</summary>
    public required UiEffectBlob blob_icon;

    /// <summary>Null where there is none to be bought.</summary>
    public SceneObject? btn_purchase;

    /// <summary>Null where there is nothing to explain.</summary>
    public UiInfoButton? btn_info;

    int sibling_index;
    Group cg = new();
    Tween? tempTween;

    /// <summary>The screens want it.</summary>
    public bool visible { get; private set; }

    /// <summary>Something flies to it.</summary>
    public bool visibleTemp { get; private set; }

    protected override void Created()
    {
        sibling_index = Object.SiblingIndex;
        cg = Get<Group>() ?? Object.Add<Group>();
    }

    /// <summary>How much there is. Null for what lies in the wallet.</summary>
    public Func<float>? Owned;

    float Balance => Owned?.Invoke() ?? BalanceManager.instance.GetCurrency(currency);

    public virtual void Init()
    {
        lerper.Set(Balance, innmeadiate: true);
        btn_purchase?.Active = false;
    }

    public virtual void ReInit()
    {
        lerper.Set(Balance, innmeadiate: true);
        Write(Balance);
    }

    void Write(float value) => txt_value.Value = MathF.Ceiling(value);

    public virtual void TogglePurchaseButton(bool can_purchase) => btn_purchase?.Active = can_purchase;

    public virtual void ToggleInfoButton(bool can_show) => btn_info?.Object.Active = can_show;

    /// <summary>Every frame, also while it is hidden: what was counted meanwhile need not be counted again.</summary>
    public virtual void OnUpdate()
    {
        if (lerper.Render(out var value))
            Write(value);
        timer.Update(Time.RealDelta);
    }

    public virtual void OnMoneyUpdate(CurrencySTO c)
    {
        if (c.currency_id == currency)
            lerper.Set(Owned?.Invoke() ?? c.value);
    }

    /// <param name="force_visible">A hidden one shows itself for a moment.</param>
    public virtual Vector2 GetIcoPosition(bool force_visible)
    {
        if (force_visible && !visible)
        {
            ShowTemp();
            UpdateSiblingIndex(rebuild: true);
        }
        return blob_icon.Object.WorldPosition;
    }

    public UiEffectBlob GetIcoBlob() => blob_icon;

    public virtual bool CanShow() => !hide_if_zero || Balance > 0;

    public virtual void Show(bool show)
    {
        visible = show;
        if (!show && visibleTemp)
        {
            // It goes when its moment is over.
            UpdateSiblingIndex(rebuild: false);
            return;
        }
        // Each cafe has its own.
        if (show && currency == CurrencyId.VoucherRework)
            ReInit();
        // Each season has its own.
        if (show && currency == CurrencyId.TokenAF22)
            blob_icon.Object.Get<Sprite>()?.Show(Pieces.ArtOf(CurrencyIcons.Of(currency)));
        Object.Active = show;
        cg.Opacity = show ? 1 : 0;
        KillTemp();
        UpdateSiblingIndex(rebuild: false);
    }

    void ShowTemp()
    {
        KillTemp();
        visibleTemp = true;
        if (Owned is not null)
            ReInit(); // Nobody tells when it changes.
        btn_info?.Object.Active = false;
        Object.Active = true;
        tempTween = FadeTo(1);
        timer.SetupTimer(HideTemp, TempSeconds);
    }

    void HideTemp()
    {
        if (visible)
            return;
        tempTween = FadeTo(0)
            .Then(() =>
            {
                visibleTemp = false;
                btn_info?.Object.Active = true;
                Object.Active = false;
            });
    }

    void KillTemp()
    {
        visibleTemp = false;
        tempTween?.Kill();
        timer.Clear(invokeOnComplete: false);
    }

    Tween FadeTo(float opacity) => cg.FadeTo(opacity, FadeSeconds).Real();

    /// <summary>What is there for a moment stands before the others, so that they need not make room.</summary>
    void UpdateSiblingIndex(bool rebuild)
    {
        Object.SiblingIndex = visibleTemp ? 0 : sibling_index;
        if (rebuild)
            Object.Parent?.Get<Layout>()?.Rebuild();
    }

    public void Activate_ToolTip() => btn_info?.OnClick();

    public void Hide_ToolTip() => btn_info?.Hide();
}

/// <summary>A counter inside a screen. While it is there, everything flies to it and not to the strip.</summary>
public sealed class HudBalanceMeshItemOverride : HudBalanceMeshItem
{
    protected override void Started()
    {
        HudBalanceMesh.instance.AddOverrideItem(this);
        Init();
    }

    protected override void Destroyed()
    {
        if (HudBalanceMesh.Exists)
            HudBalanceMesh.instance.RemoveOverrideItem(this);
    }
}
