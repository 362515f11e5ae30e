namespace Kettlorum.Game.Economy;

using static HudBalanceOverrider.OverrideMode;

/// <remarks>
/// This part decides what the strip of currency bars shows. Each open screen and popup can have a <see
/// cref="HudBalanceOverrider"/>, which specifies some settings and leaves out others. Each setting is taken from the
/// latest overrider that specifies it. If none does, the setting stays as it is.
/// </remarks>
public sealed partial class HudBalanceMesh
{
    /// <summary>The default settings, which every screen and popup can override.</summary>
    public required HudBalanceOverrider default_override;

    /// <summary>The settings of all open screens and popups, with the latest ones last.</summary>
    readonly List<HudBalanceOverrider> stack_overrides = [];

    /// <summary>
    /// The bars that the current screen or popup asks for, including those hidden because the balance is 0.
    /// </summary>
    readonly List<HudBalanceMeshItem> curr_bars_allowed = [];

    HudBalanceOverrider? pivot;

    public void OverrideSpawned(HudBalanceOverrider overrider)
    {
        if (!stack_overrides.Contains(overrider))
            stack_overrides.Add(overrider);
        ApplyOverride();
    }

    public void OverrideDestroyed(HudBalanceOverrider overrider)
    {
        if (stack_overrides.Remove(overrider))
            ApplyOverride();
    }

    public void ApplyOverride()
    {
        if (IsDestroyed || stack_overrides.Count == 0)
            return;
        if (Top(static overrider => overrider.canvas_visibility != Ignore) is { } withVisibility)
            canvas.Opacity = withVisibility.canvas_visibility == Show ? 1 : 0;
        if (Top(static overrider => overrider.sorting_order != HudBalanceOverrider.NoOrder) is { } withOrder)
            canvas.SortOrder = withOrder.sorting_order;
        UpdateVisibleBars();
        AskForEventBar();
        AskForMiniGameBar();
        AskForPurchaseButtons();
        ToggleInfoButtons(
            GenderManager.instance.HasGender && Decide(static overrider => overrider.info_buttons_visibility)
        );
        pivot = Top(static overrider => overrider.pivot_override is not null) ?? pivot;
        FollowPivot();
        if (Top(static overrider => overrider.override_aligment) is { } withAlignment)
            layout_group.Object.Pivot = withAlignment.local_aligment;
    }

    /// <summary>Returns the latest overrider that specifies a certain setting, or null if none does.</summary>
    HudBalanceOverrider? Top(Predicate<HudBalanceOverrider> specifies) => stack_overrides.FindLast(specifies);

    /// <summary>
    /// Returns true if a setting is <see cref="HudBalanceOverrider.OverrideMode.Show"/> in the latest overrider that
    /// specifies it, or if none specifies it.
    /// </summary>
    bool Decide(Func<HudBalanceOverrider, HudBalanceOverrider.OverrideMode> setting) =>
        Top(overrider => setting(overrider) != Ignore) is not { } latest || setting(latest) == Show;

    void UpdateVisibleBars()
    {
        curr_bars_allowed.Clear();
        if (Top(static overrider => overrider.force_show || overrider.currencies_to_show.Count > 0) is not { } latest)
            return;
        foreach (var bar in currency_bars)
        {
            if (bar == event_bar || bar == minigame_bar)
                continue;
            var isWanted = latest.currencies_to_show.Contains(bar.currency);
            if (isWanted)
                curr_bars_allowed.Add(bar);
            bar.Show(isWanted && bar.CanShow());
        }
    }

    void OnCanStoreChanged()
    {
        if (stack_overrides.Count == 0)
            return;
        UpdateVisibleBars();
        AskForPurchaseButtons();
    }

    /// <summary>
    /// Moves the bars to the object that they are attached to. That object may move when the window is resized, or when
    /// a popup opens.
    /// </summary>
    void FollowPivot()
    {
        if (pivot?.pivot_override is not { IsDestroyed: false } target)
            return;
        if (pivot.use_local_position)
            content_parent.Position = target.Position;
        else
            content_parent.WorldPosition = target.WorldPosition;
        content_parent.Scale = target.Scale;
    }
}
