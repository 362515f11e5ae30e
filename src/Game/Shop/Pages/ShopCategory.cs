using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Shop;

/// <summary>What all pages of the shop have in common: they come and go with their tab.</summary>
/// <typeparam name="T_ID">What it serves: one id, or several.</typeparam>
/// <typeparam name="T_Tab">Its tab, or tabs.</typeparam>
/// <typeparam name="T_Thumb">What is on them.</typeparam>
/// <remarks>Hooks for closing are called again and again, also before <see cref="AfterInit"/>: they must not mind.</remarks>
public abstract class ShopCategory<T_ID, T_Tab, T_Thumb> : Component, IShopCategory
    where T_Tab : class
{
    public required T_ID id;
    public required T_Thumb thumb;

    /// <summary>Whether it is the page that is seen.</summary>
    public bool is_active;

    /// <summary>Null for a page whose ids have no tab in this visit.</summary>
    public T_Tab? tab;

    /// <summary>All of the page.</summary>
    public Group cat_parent = new();

    /// <summary>The shop is covered by another popup.</summary>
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

    /// <summary>Raises or lowers the tab.</summary>
    protected abstract void UpdateTab();

    /// <summary>The player looks at the page now: time to fill it.</summary>
    protected virtual void Open() { }

    public virtual void Closing() { }

    protected virtual void Close() { }

    /// <summary>Called once, before anything is seen.</summary>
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
