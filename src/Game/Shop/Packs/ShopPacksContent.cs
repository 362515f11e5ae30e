namespace Kettlorum.Game;

/// <summary>
/// One page of the packs store. It opens the store, lays out what there is, lets its cells sell, and lays all out anew when something was sold.
/// </summary>
public abstract class ShopPacksContentBase : Component
{
    const float FadeSeconds = .1f, NextSeconds = .0125f;

    public required ShopPacksCategory category;

    protected readonly List<ShopPacksItemBase> elements = [];

    /// <summary>Where the cells lie: it comes and goes as a whole.</summary>
    SceneObject? shelf;

    ShopPacksItemBase? shopItemPurchase;
    Action<bool, string>? OnPurchaseIAP_Callback;
    bool showing_loading, force_view, isShown;

    /// <summary>What Nana Penny says to it.</summary>
    internal abstract string Greeting { get; }

    /// <summary>Cells above each other, each on a board.</summary>
    protected virtual int Rows => 2;

    /// <summary>Where the boards are, seen from the middle of their cells.</summary>
    protected virtual float BoardY => -54;

    /// <summary>The last column of cells.</summary>
    SceneObject? lastColumn;

    protected override void Created()
    {
        Object.Size = new(0, PopupShopPacks.ShelfHeight);
        Object.Add(new RowLayout { FitsWidth = true });
        PurchaseManager.onPurchaseIAPSuccess += OnPurchaseIAPSuccess;
        AdsPurchaseManager.instance.onPurchaseIAPSuccess += OnPurchaseIAPSuccess;
        SoftPurchaseManager.instance.onPurchaseIAPSuccess += OnPurchaseIAPSuccess;
    }

    protected override void Destroyed()
    {
        PurchaseManager.onPurchaseIAPSuccess -= OnPurchaseIAPSuccess;
        if (AdsPurchaseManager.Exists) AdsPurchaseManager.instance.onPurchaseIAPSuccess -= OnPurchaseIAPSuccess;
        if (SoftPurchaseManager.Exists) SoftPurchaseManager.instance.onPurchaseIAPSuccess -= OnPurchaseIAPSuccess;
        HideLoading();
    }

    public void Init() => Hide();

    public void Show()
    {
        isShown = true;
        if (!PurchaseManager.instance.IsInitialized())
        {
            LoadingManager.instance.ShowLoading();
            showing_loading = true;
        }
        PurchaseManager.instance.OpenIAP(OnOpenIAP);
    }

    /// <summary>The store has answered. Even when it is closed, there are things for gems and coins.</summary>
    void OnOpenIAP(bool success)
    {
        HideLoading();
        if (Object.IsGone || !isShown) return;
        Clean();
        shelf = Object.Child("shelf", static root => root.Add(new RowLayout { FitsWidth = true }));
        shelf.Size = Object.Size;
        for (var row = 0; row < Rows; row++) AddBoard(PopupShopPacks.ShelfHeight * ((Rows - 1) / 2f - row) / Rows + BoardY);
        OnShow();
        if (force_view || ShopPacksWindow.instance.IsAtRest) elements.ForEach(static cell => cell.Reveal());
        force_view = false;
        CheckWhatWaits();
    }

    void CheckWhatWaits()
    {
        if (Object.Above<PopupShopPacks>() is not { FLAG_CHECK_FOR_FAILED_REDEEM: true } popup) return;
        popup.FLAG_CHECK_FOR_FAILED_REDEEM = false;
        PurchaseDemandManager.instance.CheckForFailedeRedeems();
    }

    void HideLoading()
    {
        if (showing_loading && LoadingManager.Exists) LoadingManager.instance.HideLoading();
        showing_loading = false;
    }

    /// <summary>Lays out the cells.</summary>
    protected abstract void OnShow();

    public virtual void Hide()
    {
        isShown = false;
        Clean();
    }

    void Clean()
    {
        shelf?.Destroy();
        shelf = lastColumn = null;
        elements.Clear();
    }

    /// <summary>As long as the shelf.</summary>
    void AddBoard(float y)
    {
        const float Beyond = 12;
        var board = shelf!.Child("board");
        (board.Y, board.Size) = (y, new(0, 40));
        board.Add(new Anchored { Left = -Beyond, Right = -Beyond });
        board.Add(new NineSprite("interface/store/board"));
    }

    /// <summary>The next place: below the last one if that has room below it and is as wide, else beside it.</summary>
    protected T SpawnItem<T>(T cell, string name) where T : ShopPacksItemBase
    {
        if (lastColumn is null || lastColumn.Size.X != cell.Width || lastColumn.Children.Count == Rows) lastColumn = shelf!.Child("column", column =>
        {
            column.Size = new(cell.Width, PopupShopPacks.ShelfHeight);
            column.Add(new ColumnLayout());
        });
        var place = lastColumn.Child(name);
        place.Size = new(cell.Width, PopupShopPacks.ShelfHeight / Rows);
        cell.parent = this;
        elements.Add(place.Add(cell));
        return cell;
    }

    /// <summary>Something at the end of the strip that is no cell.</summary>
    protected SceneObject AddAtEnd(string name, float width)
    {
        var place = shelf!.Child(name);
        place.Size = new(width, PopupShopPacks.ShelfHeight);
        return place;
    }

    public void FadeInItems()
    {
        for (var i = 0; i < elements.Count; i++) elements[i].Fade(1, FadeSeconds, i * NextSeconds);
    }

    public void FadeOutItems()
    {
        for (var i = 0; i < elements.Count; i++) elements[i].Fade(0, FadeSeconds, (elements.Count - 1 - i) * NextSeconds);
    }

    /// <summary>The player wants what is in a cell.</summary>
    public void PurchaseIAP(ShopPacksItemBase o, Action<bool, string>? callback)
    {
        (shopItemPurchase, OnPurchaseIAP_Callback) = (o, callback);
        o.Buy(OnPurchaseIAP);
    }

    void OnPurchaseIAPSuccess(string pid)
    {
        if (shopItemPurchase is { IsGone: false } cell && cell.Pid == pid) cell.Emit();
    }

    void OnPurchaseIAP(bool action, string id)
    {
        OnPurchaseIAP_Callback?.Invoke(action, id);
        if (!action || Object.IsGone || !isShown) return;
        force_view = true;
        Show();
    }
}

/// <typeparam name="t_item">What it lists.</typeparam>
public abstract class ShopPacksContent<t_item> : ShopPacksContentBase
{
    /// <summary>What is on the shelf, place by place. Null where nothing ever is.</summary>
    public virtual IReadOnlyList<t_item[]>? GetNewItems() => null;
}
