namespace Kettlorum.Game.Economy;

/// <summary>
/// What a screen or popup changes about the strip of currency bars while this component is enabled. If several
/// overriders specify the same setting, the latest one counts.
/// </summary>
public sealed class HudBalanceOverrider : Component
{
    public enum OverrideMode
    {
        Ignore,
        Hide,
        Show,
    }

    /// <summary>The value of <see cref="sorting_order"/> that means "not specified".</summary>
    public const int NoOrder = -1;

    /// <summary>Shows or hides the whole strip.</summary>
    public OverrideMode canvas_visibility;

    public int sorting_order = 1;

    /// <summary>The object that the bars are attached to. Null if this overrider doesn't specify one.</summary>
    public SceneObject? pivot_override;

    /// <summary>
    /// True if the bars copy the position of <see cref="pivot_override"/> relative to its parent, not its position on
    /// the screen.
    /// </summary>
    public bool use_local_position;

    public bool override_aligment;

    /// <summary>
    /// The pivot of the row of bars, if <see cref="override_aligment"/> is true. (1, 1) is its upper right corner.
    /// </summary>
    public Vector2 local_aligment = Vector2.One;

    public List<CurrencyId> currencies_to_show = [];

    /// <summary>
    /// True if <see cref="currencies_to_show"/> applies even when it's empty, so that no bars are shown.
    /// </summary>
    public bool force_show;

    public OverrideMode event_bar_visibility;
    public OverrideMode minigame_bar_visibility;
    public OverrideMode buy_buttons_visibility;
    public OverrideMode info_buttons_visibility;

    /// <summary>
    /// Called with the name of a currency, such as "gems", when the player presses the button to buy more of it. Null
    /// if this overrider doesn't specify it. If none does, the store opens on top of the current screen.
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

    /// <summary>True if this component has been enabled, but the strip hasn't been notified yet.</summary>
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
/// Has two overriders for the same screen, and turns one of them off when the screen opens. Derived classes decide
/// which one in <see cref="CheckAviable"/>.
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

    /// <summary>
    /// Returns true to use <see cref="specialOverrider"/>, and false to use <see cref="normalOverrider"/>.
    /// </summary>
    public virtual bool CheckAviable() => false;

    protected virtual void ApplyOverrider() => normalOverrider.IsOn = false;

    protected virtual void DestroyOverrider() => specialOverrider.IsOn = false;
}
