namespace Kettlorum.Game.Economy;

/// <summary>
/// A currency that may be free to spend for a while: then no amount is shown, and a small sign that slides out below the bar tells how long it
/// lasts.
/// </summary>
public abstract class HudBalanceMeshItemTimed : HudBalanceMeshItem
{
    public enum Mode
    {
        None,
        Normal,
        Unlimited,
    }

    const float SlideSeconds = .3f;

    /// <summary>Who has more than this to pay his days with need not be sold any.</summary>
    const float Little = 9;

    /// <summary>The sign, where it is when it is out.</summary>
    public required SceneObject rt_bar_refill;

    /// <summary>Time left, on the sign below the bar.</summary>
    public required Label txt_unlim_timer;

    /// <summary>Is seen in place of the amount while supplies are unlimited.</summary>
    public required SceneObject img_unlim;

    Vector2 pos_show;
    Vector2 pos_hide;
    bool is_show;

    /// <summary>The strip offers what it has, as far as there is any need.</summary>
    bool isOffered;

    /// <summary>The time that was shown last.</summary>
    int t_left = int.MaxValue;

    protected Mode mode { get; private set; }

    bool PaysDays => currency is CurrencyId.Ingredients or CurrencyId.EnergyFTR;
    bool HasLittle => BalanceManager.instance.GetCurrency(currency) <= Little;

    /// <summary>Whether there is anybody who sells it.</summary>
    protected virtual bool IsForSale => true;

    /// <summary>Seconds for which it is still free.</summary>
    private protected virtual int FreeTimeLeft =>
        BalanceManager.instance.FindCurrency(currency)?.UnlimitedTimeLeft() ?? 0;

    /// <summary>What costs nothing for a while need not be counted meanwhile.</summary>
    private protected virtual bool HidesAmount => true;

    public override void Init()
    {
        // Behind the bar.
        (pos_show, pos_hide) = (rt_bar_refill.Position, rt_bar_refill.Position with { Y = 0 });
        rt_bar_refill.Position = pos_hide;
        ToggleFillBar(false);
        base.Init();
        UpdateTime();
        RefillManager.instance.onTick += UpdateTime;
    }

    protected override void Destroyed()
    {
        if (RefillManager.Exists)
            RefillManager.instance.onTick -= UpdateTime;
    }

    public void UpdateTime()
    {
        var left = FreeTimeLeft;
        SwitchMode(left > 0 ? Mode.Unlimited : Mode.Normal);
        if (left > 0)
            TellFreeTime(left);
        ShowSign(left > 0 || IsWaiting());
    }

    /// <summary>Whether there is something else that the sign could tell. It has told it then.</summary>
    protected virtual bool IsWaiting() => false;

    void TellFreeTime(int left)
    {
        txt_unlim_timer.Text = LocalizationManager.instance.GetTimeShort(left);
        if (t_left < left)
            txt_unlim_timer.Object.PunchScale(new(.25f), .5f, vibrato: 5);
        t_left = left;
    }

    public virtual void SwitchMode(Mode m)
    {
        if (m == mode)
            return;
        mode = m;
        var isFree = m == Mode.Unlimited;
        if (HidesAmount)
            txt_value.Object.Active = !isFree;
        txt_unlim_timer.Object.Active = img_unlim.Active = isFree;
        RefreshPlus();
    }

    public void ToggleFillBar(bool active) => rt_bar_refill.Active = active;

    public override void OnMoneyUpdate(CurrencySTO c)
    {
        base.OnMoneyUpdate(c);
        if (PaysDays)
            RefreshPlus();
    }

    public override void TogglePurchaseButton(bool can_purchase)
    {
        isOffered = can_purchase;
        RefreshPlus();
    }

    /// <summary>What pays for days is sold to whoever has little of it, also while some comes back. Nobody needs more of what is free.</summary>
    void RefreshPlus() =>
        base.TogglePurchaseButton(
            isOffered && IsForSale && (PaysDays ? HasLittle && mode != Mode.Unlimited : !is_show)
        );

    void ShowSign(bool isShown)
    {
        if (is_show == isShown)
            return;
        is_show = isShown;
        RefreshPlus();
        Tweens.Kill(rt_bar_refill);
        if (isShown)
            ToggleFillBar(true);
        var slide = rt_bar_refill.MoveTo(isShown ? pos_show : pos_hide, SlideSeconds).Real();
        if (!isShown)
            slide.Then(() => ToggleFillBar(false));
    }
}

/// <summary>One that only lasts, and does not come back: the energy of the foodtruck.</summary>
public sealed class HudBalanceMeshItemUnlimited : HudBalanceMeshItemTimed;
