namespace Kettlorum.Game.Economy;

/// <summary>
/// What one screen or popup thinks of the strip of currency bars, for as long as it is switched on. On every question the one that came
/// last and has an opinion decides.
/// </summary>
public sealed class HudBalanceOverrider : Component
{
    public enum OverrideMode
    {
        Ignore,
        Hide,
        Show,
    }

    /// <summary>-1 in <see cref="sorting_order"/>: no opinion.</summary>
    public const int NoOrder = -1;

    /// <summary>Whether the strip is seen at all.</summary>
    public OverrideMode canvas_visibility;

    /// <summary>How high it lies.</summary>
    public int sorting_order = 1;

    /// <summary>Where the bars should stand. Null when this does not care.</summary>
    public SceneObject? pivot_override;

    /// <summary>The place as its parent sees it, not that on the screen.</summary>
    public bool use_local_position;

    public bool override_aligment;

    /// <summary>Where the bars stand when there is room to spare: (1, 1) is the upper right.</summary>
    public Vector2 local_aligment = Vector2.One;

    public List<CurrencyId> currencies_to_show = [];

    /// <summary>The list counts even when it is empty: no bars.</summary>
    public bool force_show;

    public OverrideMode event_bar_visibility;
    public OverrideMode minigame_bar_visibility;
    public OverrideMode buy_buttons_visibility;
    public OverrideMode info_buttons_visibility;

    /// <summary>What a press on a plus asks for, told by what it sells: "gems". Null: no opinion, and the shop opens over everything.</summary>
    internal Action<string>? Buy;

    /// <summary>Bars for a popup: the player sees them over it, and cannot buy more.</summary>
    internal static HudBalanceOverrider OverPopup(params List<CurrencyId> currencies) =>
        new()
        {
            canvas_visibility = OverrideMode.Show,
            buy_buttons_visibility = OverrideMode.Hide,
            sorting_order = InterfaceOrder.Popups + 1,
            currencies_to_show = currencies,
        };

    /// <summary>Switched on, and not yet heard.</summary>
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

/// <summary>Two opinions of one screen, of which one stays: the special one where it applies.</summary>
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

    /// <summary>Whether the special one applies.</summary>
    public virtual bool CheckAviable() => false;

    protected virtual void ApplyOverrider() => normalOverrider.IsOn = false;

    protected virtual void DestroyOverrider() => specialOverrider.IsOn = false;
}
