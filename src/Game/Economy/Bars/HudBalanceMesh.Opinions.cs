namespace Kettlorum.Game.Economy;

using static HudBalanceOverrider.OverrideMode;

/// <remarks>
/// What the strip shows. Every open screen and popup has an opinion (<see cref="HudBalanceOverrider"/>), and on each question the one that
/// came last decides. Where nobody has an opinion, things stay as they are.
/// </remarks>
public sealed partial class HudBalanceMesh
{
    /// <summary>The strip's own opinion, below all others.</summary>
    public required HudBalanceOverrider default_override;

    /// <summary>The last is on top.</summary>
    readonly List<HudBalanceOverrider> stack_overrides = [];

    /// <summary>Those that the deciding screen has named, whether there is something in them or not.</summary>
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
        if (IsGone || stack_overrides.Count == 0)
            return;
        if (Top(static one => one.canvas_visibility != Ignore) is { } seen)
            canvas.Opacity = seen.canvas_visibility == Show ? 1 : 0;
        if (Top(static one => one.sorting_order != HudBalanceOverrider.NoOrder) is { } high)
            canvas.SortOrder = high.sorting_order;
        AskForBars();
        AskForEventBar();
        AskForMiniGameBar();
        AskForPurchaseButtons();
        ToggleInfoButtons(GenderManager.instance.HasGender && Decide(static one => one.info_buttons_visibility));
        pivot = Top(static one => one.pivot_override is not null) ?? pivot;
        FollowPivot();
        if (Top(static one => one.override_aligment) is { } aligned)
            layout_group.Object.Pivot = aligned.local_aligment;
    }

    /// <summary>The last who has an opinion, or null.</summary>
    HudBalanceOverrider? Top(Predicate<HudBalanceOverrider> hasOpinion) => stack_overrides.FindLast(hasOpinion);

    /// <summary>Yes, unless the last who has an opinion says no.</summary>
    bool Decide(Func<HudBalanceOverrider, HudBalanceOverrider.OverrideMode> question) =>
        Top(one => question(one) != Ignore) is not { } decides || question(decides) == Show;

    void AskForBars()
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
        AskForBars();
        AskForPurchaseButtons();
    }

    /// <summary>What the strip hangs on may move: with the window, or with a popup that opens.</summary>
    void FollowPivot()
    {
        if (pivot?.pivot_override is not { IsGone: false } place)
            return;
        if (pivot.use_local_position)
            content_parent.Position = place.Position;
        else
            content_parent.WorldPosition = place.WorldPosition;
        content_parent.Scale = place.Scale;
    }
}
