namespace Kettlorum.Game.Economy;

/// <summary>
/// The strip of bars that count what the player has, above screens and popups. It follows the wallet by itself; what it shows is decided by
/// the screens (HudBalanceMesh.Opinions.cs). Everything that is won flies to <see cref="GetIcoPosition"/>.
/// </summary>
public sealed partial class HudBalanceMesh : OnePerGame<HudBalanceMesh>
{
    /// <summary>Seen or not, and how high the strip lies.</summary>
    public required FadeGroup canvas;

    /// <summary>The object below which the bars stand.</summary>
    public required SceneObject content_parent;

    public required RowLayout layout_group;

    /// <summary>Where a currency flies that has no bar.</summary>
    public required SceneObject default_ico_position;

    /// <summary>One for each currency, the special two among them.</summary>
    public HudBalanceMeshItem[] currency_bars = [];

    /// <summary>The money of the season.</summary>
    public HudBalanceMeshItem? event_bar;

    readonly List<HudBalanceMeshItemOverride> currency_bars_override = [];
    readonly Dictionary<CurrencyId, HudBalanceMeshItem> dict_currency_bars = [];

    bool is_init;

    /// <summary>The upper right corner is taken.</summary>
    public bool IsShown => canvas.Opacity > 0;

    /// <summary>Where the first bar begins. A title ends before it, whatever its language.</summary>
    internal float LeftEnd =>
        IsShown ? layout_group.Object.ToWorld(layout_group.Object.Corner).X - IconOverhang : View.Size.X / 2;

    /// <summary>Each bar's picture sticks out.</summary>
    const float IconOverhang = 18;

    protected override void Started()
    {
        default_override.IsOn = true;
        GameManager.instance.onPhaseChange += OnPhaseChange;
        PurchaseManager.onCanStoreChanged += OnCanStoreChanged;
    }

    protected override void Gone()
    {
        if (GameManager.Exists)
            GameManager.instance.onPhaseChange -= OnPhaseChange;
        if (BalanceManager.Exists)
            BalanceManager.instance.onMoneyUpdate -= OnMoneyUpdate;
        PurchaseManager.onCanStoreChanged -= OnCanStoreChanged;
    }

    void OnPhaseChange(BootPhase phase)
    {
        if (phase != BootPhase.Complete)
            return;
        if (is_init)
            ReInit();
        else
            Init();
    }

    /// <summary>The wallet is known.</summary>
    public void Init()
    {
        is_init = true;
        dict_currency_bars.Clear();
        foreach (var bar in currency_bars)
        {
            dict_currency_bars.Add(bar.currency, bar);
            bar.Init();
        }
        event_bar?.Object.Active = false;
        minigame_bar?.Object.Active = false;
        AskForEventBar();
        BalanceManager.instance.onMoneyUpdate += OnMoneyUpdate;
        ApplyOverride();
    }

    public void ReInit()
    {
        foreach (var bar in currency_bars)
            bar.ReInit();
    }

    protected override void Step()
    {
        foreach (var bar in currency_bars)
            bar.OnUpdate();
        foreach (var bar in currency_bars_override)
            bar.OnUpdate();
    }

    protected override void LateStep() => FollowPivot();

    void OnMoneyUpdate(CurrencySTO c)
    {
        Tell(FindOverride(c.currency_id), c);
        Tell(GetHudItem(c.currency_id), c);
    }

    void Tell(HudBalanceMeshItem? bar, CurrencySTO c)
    {
        if (bar is null)
            return;
        bar.OnMoneyUpdate(c);
        // The first piece, or the last.
        if (bar.hide_if_zero && curr_bars_allowed.Contains(bar))
            ApplyOverride();
    }

    /// <summary>Where a currency flies to and comes from, on the screen.</summary>
    /// <param name="id">Which.</param>
    /// <param name="force_visible">A bar that is hidden shows itself for a moment.</param>
    public Vector2 GetIcoPosition(CurrencyId id, bool force_visible = false) =>
        FindOverride(id)?.GetIcoPosition(force_visible: false)
        ?? GetHudItem(id)?.GetIcoPosition(force_visible)
        ?? default_ico_position.WorldPosition;

    /// <summary>Null for a currency without a bar.</summary>
    public HudBalanceMeshItem? GetHudItem(CurrencyId id) => dict_currency_bars.GetValueOrDefault(id);

    public UiEffectBlob? GetIcoBlob(CurrencyId id) => GetHudItem(id)?.GetIcoBlob();

    /// <summary>Whoever steers something to a bar asks in every frame, so this leaves no garbage.</summary>
    HudBalanceMeshItemOverride? FindOverride(CurrencyId id)
    {
        foreach (var bar in currency_bars_override)
            if (bar.currency == id)
                return bar;
        return null;
    }

    public void AddOverrideItem(HudBalanceMeshItemOverride bar)
    {
        if (!currency_bars_override.Contains(bar))
            currency_bars_override.Add(bar);
    }

    public void RemoveOverrideItem(HudBalanceMeshItemOverride bar) => currency_bars_override.Remove(bar);

    public void TogglePurchaseButtons(bool can_purchase) =>
        Array.ForEach(currency_bars, bar => bar.TogglePurchaseButton(can_purchase));

    public void ToggleInfoButtons(bool can_show) => Array.ForEach(currency_bars, bar => bar.ToggleInfoButton(can_show));
}
