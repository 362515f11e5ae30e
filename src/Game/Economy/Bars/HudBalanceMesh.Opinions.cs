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
        if (Top(static one => one.canvas_visibility != Ignore) is { } seen)
            canvas.Opacity = seen.canvas_visibility == Show ? 1 : 0;
        if (Top(static one => one.sorting_order != HudBalanceOverrider.NoOrder) is { } high)
            canvas.SortOrder = high.sorting_order;
        UpdateVisibleBars();
        AskForEventBar();
        AskForMiniGameBar();
        AskForPurchaseButtons();
        ToggleInfoButtons(GenderManager.instance.HasGender && Decide(static one => one.info_buttons_visibility));
        pivot = Top(static one => one.pivot_override is not null) ?? pivot;
        FollowPivot();
        if (Top(static one => one.override_aligment) is { } aligned)
            layout_group.Object.Pivot = aligned.local_aligment;
    }

    /// <summary>Returns the latest overrider that specifies a certain setting, or null if none does.</summary>
    HudBalanceOverrider? Top(Predicate<HudBalanceOverrider> hasOpinion) => stack_overrides.FindLast(hasOpinion);

    /// <summary>
    /// Returns true if the latest overrider that specifies a certain setting says <see
    /// cref="HudBalanceOverrider.OverrideMode.Show"/>, or if none specifies it.
    /// </summary>
    bool Decide(Func<HudBalanceOverrider, HudBalanceOverrider.OverrideMode> question) =>
        Top(one => question(one) != Ignore) is not { } decides || question(decides) == Show;

    void UpdateVisibleBars()
    {
        curr_bars_allowed.Clear();
        if (Top(static one => one.force_show || one.currencies_to_show.Count > 0) is not { } decides)
            return;
        foreach (var bar in currency_bars)
        {
            if (bar == event_bar || bar == minigame_bar)
                continue;
            var isWanted = decides.currencies_to_show.Contains(bar.currency);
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
        if (pivot?.pivot_override is not { IsDestroyed: false } place)
            return;
        if (pivot.use_local_position)
            content_parent.Position = place.Position;
        else
            content_parent.WorldPosition = place.WorldPosition;
        content_parent.Scale = place.Scale;
    }
}
