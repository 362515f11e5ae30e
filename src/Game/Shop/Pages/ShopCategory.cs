using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Shop;

/// <summary>The base class of all pages of the shop. They open and close with their tab.</summary>
/// <typeparam name="T_ID">The id of the page, or a list of ids.</typeparam>
/// <typeparam name="T_Tab">The tab of the page, or a list of tabs.</typeparam>
/// <typeparam name="T_Thumb">The picture on the tab, or a list of pictures.</typeparam>
/// <remarks>
/// The methods for closing may be called several times in a row, and even before <see cref="AfterInit"/>. Overrides
/// must allow for that.
/// </remarks>
public abstract class ShopCategory<T_ID, T_Tab, T_Thumb> : Component, IShopCategory
    where T_Tab : class
{
    public required T_ID id;
    public required T_Thumb thumb;

    /// <summary>True while the page is open.</summary>
    public bool is_active;

    /// <summary>Null if the shop has opened without a tab for this page.</summary>
    public T_Tab? tab;

    /// <summary>Contains the whole page, so that it can be shown and hidden.</summary>
    public Group cat_parent = new();

    /// <summary>True while another popup covers the shop.</summary>
    protected bool isSoftHide { get; private set; }

    public ShopWindow Window { get; private set; } = null!;

    protected override void Created() => cat_parent = Get<Group>() ?? Object.Add<Group>();

    public void Init(ShopWindow window)
    {
        Window = window;
        SetActivated(false);
        AfterInit();
    }

    public abstract void SetTab(ShopCategoryId id, ShopTab tab);

    public virtual void Activate(ShopCategoryId id) => SetActivated(IsID(id));

    public abstract IReadOnlyList<ShopCategoryId> GetIDs();
    public abstract bool IsID(ShopCategoryId id);

    /// <summary>Makes the tab look selected while the page is open, and unselected otherwise.</summary>
    protected abstract void UpdateTab();

    /// <summary>Called when the player opens the page. Override this to fill it.</summary>
    protected virtual void Open() { }

    public virtual void Closing() { }

    protected virtual void Close() { }

    /// <summary>Called once, before the page is visible.</summary>
    protected virtual void AfterInit() { }

    public virtual void ShowPlayer() { }

    public virtual void HidePlayer() { }

    public virtual void Refresh() { }

    public virtual void SoftClose()
    {
        isSoftHide = true;
        if (is_active)
            HidePlayer();
    }

    public virtual void SoftOpen()
    {
        isSoftHide = false;
        if (is_active)
            ShowPlayer();
    }

    protected void SetActivated(bool activate)
    {
        is_active = activate;
        if (tab is not null)
            UpdateTab();
        cat_parent.Reveal(activate);
        if (activate)
        {
            SoundManager.instance.PlayFx("ui-next-tab");
            ShowPlayer();
            Open();
        }
        else
        {
            HidePlayer();
            Close();
        }
    }
}
