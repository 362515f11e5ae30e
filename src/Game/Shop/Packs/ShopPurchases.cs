using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Shop;

/// <summary>
/// The pages of the shop that sell gems, supplies and coins. Their products are listed in
/// content/store/shop_views.json. At present there are none, because the corner shop sells them all. Opening one of
/// these pages leads back to the last tab.
/// </summary>
public sealed class ShopPurchases : ShopMultiCategory
{
    ShopPurchasesContent shelf = null!; // Set in Created.

    /// <summary>The products on each page.</summary>
    public ShopPurchasesContent.ShopViews Views
    {
        get => shelf.Views;
        set => shelf.Views = value;
    }

    protected override void Created()
    {
        base.Created();
        Object.Size = new(PopupShop.PageWidth, PopupShopPacks.ShelfHeight);
        shelf = new() { SeenWidth = PopupShop.PageWidth, WhenEmpty = () => Window.GoToLastTab() };
        ShopPacksContentBase.ArrangeShelves(Object, shelf);
    }

    protected override void AfterInit()
    {
        if (!PurchaseManager.instance.CanStore)
            tab?.ForEach(static tab => tab.SetEnabled(false));
    }

    protected override void Open()
    {
        shelf.View = active_id;
        shelf.Show();
    }

    protected override void Close()
    {
        shelf.View = ShopCategoryId.None;
        shelf.Hide();
    }
}

/// <summary>The shelf for gems, supplies or coins, depending on the page.</summary>
public sealed class ShopPurchasesContent : ShopPacksPurchaseContent
{
    /// <summary>
    /// The products on each page, cell by cell. If there are several ids for a cell, the first product that exists is
    /// used.
    /// </summary>
    /// <param name="gems_first_time">The gems for players who have never bought any.</param>
    public sealed record ShopViews(
        string[][] gems,
        string[][] gems_first_time,
        string[][] ingredients,
        string[][] coins
    );

    internal ShopViews Views { get; set; } = Content.Table<ShopViews>("store/shop_views.json");

    internal ShopCategoryId View { get; set; }

    internal override string Greeting => "";

    bool is_ft_available => PurchaseManager.instance.IsFtAvailable(View);

    /// <summary>The width of a cell. It's chosen so that the two rows fill the whole shelf.</summary>
    internal override float CellWidth => MathF.Floor(SeenWidth / Math.Max(3, (Wanted.Length + 1) / 2));

    /// <summary>
    /// Changes the order of the products, because cells are added column by column, but read row by row.
    /// </summary>
    public override IReadOnlyList<string[]> GetNewItems()
    {
        var all = Wanted;
        var half = (Wanted.Length + 1) / 2;
        return [.. Enumerable.Range(0, all.Length).Select(i => all[i / 2 + i % 2 * half])];
    }

    string[][] Wanted =>
        View switch
        {
            ShopCategoryId.Gems => is_ft_available ? Views.gems_first_time : Views.gems,
            ShopCategoryId.Ingredients => Views.ingredients,
            _ => Views.coins,
        };

    protected override void OnPurchaseIAPSuccess(string pid)
    {
        base.OnPurchaseIAPSuccess(pid);
        if (is_ft_available)
            PurchaseManager.instance.OnBuyProductIDSucceedFT(View);
    }
}
