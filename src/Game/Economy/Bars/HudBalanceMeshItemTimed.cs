namespace Kettlorum.Game.Economy;

/// <summary>
/// The bar of a currency that can be unlimited for a while. During that time, spending it doesn't reduce the balance.
/// The bar then hides the amount, and a small sign slides out below it with the time left.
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

    /// <summary>
    /// Baskets, which pay for days, and the food truck's energy are only offered for sale if the player has no more
    /// than this.
    /// </summary>
    const float LowBalance = 9;

    /// <summary>
    /// The sign below the bar. Its initial position is the one in which it's visible. To hide it, this component moves
    /// it behind the bar.
    /// </summary>
    public required SceneObject rt_bar_refill;

    /// <summary>The time left, which is written on the sign.</summary>
    public required Label txt_unlim_timer;

    /// <summary>Shown instead of the amount while the currency is unlimited.</summary>
    public required SceneObject img_unlim;

    Vector2 pos_show;
    Vector2 pos_hide;
    bool is_show;

    /// <summary>
    /// True while the current screen allows the buttons that buy more. This bar may still hide its own button: see <see
    /// cref="UpdatePurchaseButton"/>.
    /// </summary>
    bool isOffered;

    /// <summary>The time left that was last displayed, in seconds.</summary>
    int t_left = int.MaxValue;

    protected Mode mode { get; private set; }

    bool PaysForDays => currency is CurrencyId.Ingredients or CurrencyId.EnergyFTR;
    bool IsBalanceLow => BalanceManager.instance.GetCurrency(currency) <= LowBalance;

    /// <summary>True if the currency can be bought at present.</summary>
    protected virtual bool IsForSale => true;

    /// <summary>Seconds for which the currency is still unlimited, or 0 if it isn't.</summary>
    private protected virtual int FreeTimeLeft =>
        BalanceManager.instance.FindCurrency(currency)?.UnlimitedTimeLeft() ?? 0;

    /// <summary>True if the amount is hidden while the currency is unlimited, because it doesn't matter then.</summary>
    private protected virtual bool HidesAmount => true;

    public override void Init()
    {
        // With a Y of 0, the sign is hidden behind the bar.
        pos_show = rt_bar_refill.Position;
        pos_hide = rt_bar_refill.Position with { Y = 0 };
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
            ShowFreeTime(left);
        ShowSign(left > 0 || TryShowOnSign());
    }

    /// <summary>
    /// Shows the time until the next refill. Returns false if the currency isn't refilled over time, or if the player
    /// has enough.
    /// </summary>
    protected virtual bool TryShowOnSign() => false;

    void ShowFreeTime(int left)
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
        UpdatePurchaseButton();
    }

    public void ToggleFillBar(bool active) => rt_bar_refill.Active = active;

    public override void OnMoneyUpdate(CurrencySTO c)
    {
        base.OnMoneyUpdate(c);
        if (PaysForDays)
            UpdatePurchaseButton();
    }

    public override void TogglePurchaseButton(bool can_purchase)
    {
        isOffered = can_purchase;
        UpdatePurchaseButton();
    }

    /// <summary>
    /// Shows the button to buy more if the player might need it. For baskets and the food truck's energy, that's while
    /// the player has little of them and they aren't unlimited. For any other currency, it's while the sign is hidden.
    /// </summary>
    void UpdatePurchaseButton() =>
        base.TogglePurchaseButton(
            isOffered && IsForSale && (PaysForDays ? IsBalanceLow && mode != Mode.Unlimited : !is_show)
        );

    void ShowSign(bool isShown)
    {
        if (is_show == isShown)
            return;
        is_show = isShown;
        UpdatePurchaseButton();
        Tweens.Kill(rt_bar_refill);
        if (isShown)
            ToggleFillBar(true);
        var slide = rt_bar_refill.MoveTo(isShown ? pos_show : pos_hide, SlideSeconds).InRealTime();
        if (!isShown)
            slide.Then(() => ToggleFillBar(false));
    }
}

/// <summary>
/// The bar of a currency that can be unlimited for a while, but isn't refilled over time: the energy of the food truck.
/// </summary>
public sealed class HudBalanceMeshItemUnlimited : HudBalanceMeshItemTimed;
