namespace Kettlorum.Game.Economy;

/// <summary>
/// The strip of bars that show how much of each currency the player has. It's drawn above screens and popups, and is
/// updated when the wallet changes. The screens decide which bars are shown: see HudBalanceMesh.Overrides.cs. Rewards
/// fly to the position that <see cref="GetIcoPosition"/> returns.
/// </summary>
public sealed partial class HudBalanceMesh : OnePerGame<HudBalanceMesh>
{
    /// <summary>The visibility and the draw order of the strip.</summary>
    public required FadeGroup canvas;

    public required SceneObject content_parent;

    public required RowLayout layout_group;

    /// <summary>Rewards fly here if their currency has no bar.</summary>
    public required SceneObject default_ico_position;

    /// <summary>One bar for each currency, including <see cref="event_bar"/> and <see cref="minigame_bar"/>.</summary>
    public HudBalanceMeshItem[] currency_bars = [];

    /// <summary>The bar for the currency of the current season.</summary>
    public HudBalanceMeshItem? event_bar;

    readonly List<HudBalanceMeshItemOverride> currency_bars_override = [];
    readonly Dictionary<CurrencyId, HudBalanceMeshItem> dict_currency_bars = [];

    bool is_init;

    /// <summary>True while the strip is visible, and therefore takes up the upper right corner.</summary>
    public bool IsShown => canvas.Opacity > 0;

    /// <summary>
    /// The screen position at which the bars begin. The title of a screen must end to the left of it, even in languages
    /// with long words.
    /// </summary>
    internal float LeftEnd =>
        IsShown ? layout_group.Object.ToWorld(layout_group.Object.Corner).X - IconOverhang : View.Size.X / 2;

    /// <summary>How far a bar's icon sticks out beyond the left edge of the bar.</summary>
    const float IconOverhang = 18;

    protected override void Started()
    {
        default_override.IsOn = true;
        GameManager.instance.onPhaseChange += OnPhaseChange;
        PurchaseManager.onCanStoreChanged += OnCanStoreChanged;
    }

    protected override void InstanceDestroyed()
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

    /// <summary>Called when the wallet has been loaded.</summary>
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
        UpdateBar(FindOverride(c.currency_id), c);
        UpdateBar(GetHudItem(c.currency_id), c);
    }

    void UpdateBar(HudBalanceMeshItem? bar, CurrencySTO c)
    {
        if (bar is null)
            return;
        bar.OnMoneyUpdate(c);
        // The bar may have to appear with the first coin, or disappear with the last one.
        if (bar.hide_if_zero && curr_bars_allowed.Contains(bar))
            ApplyOverride();
    }

    /// <summary>
    /// Returns the screen position of a currency's icon, where rewards fly to and payments come from.
    /// </summary>
    /// <param name="force_visible">If true, a hidden bar is shown for a moment.</param>
    public Vector2 GetIcoPosition(CurrencyId id, bool force_visible = false) =>
        FindOverride(id)?.GetIcoPosition(force_visible: false)
        ?? GetHudItem(id)?.GetIcoPosition(force_visible)
        ?? default_ico_position.WorldPosition;

    public HudBalanceMeshItem? GetHudItem(CurrencyId id) => dict_currency_bars.GetValueOrDefault(id);

    public UiEffectBlob? GetIcoBlob(CurrencyId id) => GetHudItem(id)?.GetIcoBlob();

    /// <summary>
    /// Returns the counter that an open screen has for the currency, or null if none has one. This is a loop instead of
    /// a LINQ query, because it's called in every frame while particles fly, and mustn't allocate memory.
    /// </summary>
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
