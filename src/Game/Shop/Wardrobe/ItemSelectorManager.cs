using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Shop;

/// <summary>
/// Keeps track of which clothes are selected in the wardrobe. If these are only lent to the player, it shows a button
/// to buy them.
/// </summary>
public sealed class ItemSelectorManager : OnePerScene<ItemSelectorManager>
{
    /// <param name="o">What the player wants to buy.</param>
    /// <param name="btn_buy">The label with the price.</param>
    /// <param name="gender">The cook who will wear it.</param>
    public delegate void OnBuyOutfit(OutfitLevelDTO o, Label? btn_buy, GenderId gender);

    public event OnBuyOutfit? onBuyOutfit;

    public bool Item_canBuy = true;

    /// <summary>The clothes that are listed now.</summary>
    IReadOnlyList<ElementInCatalog> itemCatalog = [];

    OutfitId id;
    GenderId gender;
    PriceButton buyButton = null!;

    public ElementInCatalog? selected_last_item { get; private set; }

    /// <summary>True while a price is visible.</summary>
    internal bool IsSelling => buyButton.Text is not null;

    protected override void Created() => buyButton = Object.Add(new PriceButton(ToCart));

    public void InitGender(GenderId gender) => this.gender = gender;

    public void InitCatalog(IReadOnlyList<ElementInCatalog> catalog, OutfitId tempId)
    {
        itemCatalog = catalog;
        id = tempId;
        UpdateSelected(catalog.Count > 0 ? catalog[0] : null, force: false);
    }

    public void OnClickItem(ElementInCatalog item, bool force_selection_item) =>
        UpdateSelected(item, force_selection_item);

    /// <summary>
    /// Selects what the cook is wearing. That isn't always what the player has pressed, because some clothes don't go
    /// together.
    /// </summary>
    /// <param name="force">If true, selects what the player has pressed.</param>
    public void UpdateSelected(ElementInCatalog? item, bool force)
    {
        if (selected_last_item is { IsDestroyed: false } last)
            last.Select(false);
        if (!force)
            item = FindItem(OutfitManager.instance.GetItem(id)?.GetSelection()?.name ?? "");
        if (item is null)
            return;
        selected_last_item = item;
        item.Select(true);
        ShowData(item);
    }

    public ElementInCatalog? FindItem(string name) => itemCatalog.FirstOrDefault(element => element.Item.name == name);

    public void ShowData(ElementInCatalog cell)
    {
        if (Item_canBuy && cell.Item is { IsCollected: false, isBlocked: false, price.value: > 0 })
            buyButton.Show(cell.Item.price);
        else
            buyButton.Hide();
    }

    public void ToCart()
    {
        if (
            !Item_canBuy
            || selected_last_item is not { IsDestroyed: false } selected
            || !PopupManager.instance.TryClick()
        )
            return;
        if (!selected.Item.IsCollected)
            onBuyOutfit.Raise(handler => handler(selected.Item, buyButton.Text, gender));
        selected.CheckStatus();
        ShowData(selected);
    }
}
