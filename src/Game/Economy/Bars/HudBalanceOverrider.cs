namespace Kettlorum.Game.Economy;

/// <summary>
/// What a screen or popup changes about the strip of currency bars, for as long as this component is switched on. If
/// several of them specify the same setting, the latest one counts.
/// </summary>
public sealed class HudBalanceOverrider : Component
{
    public enum OverrideMode
    {
        Ignore,
        Hide,
        Show,
    }

    /// <summary>The value of <see cref="sorting_order"/> that leaves the draw order open.</summary>
    public const int NoOrder = -1;

    /// <summary>Whether the strip is visible at all.</summary>
    public OverrideMode canvas_visibility;

    /// <summary>The draw order of the strip.</summary>
    public int sorting_order = 1;

    /// <summary>The object that the bars are attached to, or null to leave that open.</summary>
    public SceneObject? pivot_override;

    /// <summary>True if the position of that object relative to its parent counts, not the one on the screen.</summary>
    public bool use_local_position;

    public bool override_aligment;

    /// <summary>Where the bars are if there is room to spare: (1, 1) is the upper right.</summary>
    public Vector2 local_aligment = Vector2.One;

    public List<CurrencyId> currencies_to_show = [];

    /// <summary>True if the list of currencies counts even if it's empty, in which case no bars are shown.</summary>
    public bool force_show;

    public OverrideMode event_bar_visibility;
    public OverrideMode minigame_bar_visibility;
    public OverrideMode buy_buttons_visibility;
    public OverrideMode info_buttons_visibility;

    /// <summary>
    /// Called when the player wants to buy a currency. The argument says which one, such as "gems". Null to leave this
    /// open. If no screen or popup specifies it, the shop opens above everything.
    /// </summary>
    internal Action<string>? Buy;

    /// <summary>Shows the bars above a popup, but without the buttons to buy more.</summary>
    internal static HudBalanceOverrider OverPopup(params List<CurrencyId> currencies) =>
        new()
        {
            canvas_visibility = OverrideMode.Show,
            buy_buttons_visibility = OverrideMode.Hide,
            sorting_order = InterfaceOrder.Popups + 1,
            currencies_to_show = currencies,
        };

    /// <summary>True if this has been switched on, but the strip hasn't been notified yet.</summary>
    bool flag_on_enable;

    protected override void Enabled() => flag_on_enable = true;

    protected override void Step()
    {
        if (!flag_on_enable)
            return;
        flag_on_enable = false;
        if (HudBalanceMesh.Exists)
            HudBalanceMesh.instance.OverrideSpawned(this);
    }

    protected override void Disabled()
    {
        flag_on_enable = false;
        if (HudBalanceMesh.Exists)
            HudBalanceMesh.instance.OverrideDestroyed(this);
    }
}

/// <summary>
/// Has two overriders for the same screen, and keeps one of them: the special one if it applies, otherwise the normal
/// one.
/// </summary>
public class HudBalanceOverriderController : Component
{
    public required HudBalanceOverrider normalOverrider;
    public required HudBalanceOverrider specialOverrider;

    protected override void Started()
    {
        if (CheckAviable())
            ApplyOverrider();
        else
            DestroyOverrider();
    }

    /// <summary>Returns true if the special overrider applies.</summary>
    public virtual bool CheckAviable() => false;

    protected virtual void ApplyOverrider() => normalOverrider.IsOn = false;

    protected virtual void DestroyOverrider() => specialOverrider.IsOn = false;
}
