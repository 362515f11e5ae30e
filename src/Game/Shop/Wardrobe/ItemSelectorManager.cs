using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Shop;

/// <summary>Knows which thing in the wardrobe is chosen. If the player has only borrowed it, he can buy it here.</summary>
public sealed class ItemSelectorManager : OnePerScene<ItemSelectorManager>
{
    /// <param name="o">What he wants.</param>
    /// <param name="btn_buy">Where he reads the price.</param>
    /// <param name="gender">Who will wear it.</param>
    public delegate void OnBuyOutfit(OutfitLevelDTO o, Label? btn_buy, GenderId gender);

    public event OnBuyOutfit? onBuyOutfit;

    /// <summary>Something can be bought at all.</summary>
    public bool Item_canBuy = true;

    /// <summary>What is listed.</summary>
    IReadOnlyList<ElementInCatalog> itemCatalog = [];

    OutfitId id;
    GenderId gender;
    PriceButton buyButton = null!;

    public ElementInCatalog? selected_last_item { get; private set; }

    /// <summary>Whether there is a price to be seen.</summary>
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

    /// <summary>Chooses what the cook has on, whatever was pressed: not all goes together.</summary>
    /// <param name="force">Chooses what was pressed.</param>
    public void UpdateSelected(ElementInCatalog? item, bool force)
    {
        if (selected_last_item is { IsGone: false } last)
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
        if (!Item_canBuy || selected_last_item is not { IsGone: false } selected || !PopupManager.instance.TryClick())
            return;
        if (!selected.Item.IsCollected)
            onBuyOutfit.TellEach(follower => follower(selected.Item, buyButton.Text, gender));
        selected.CheckStatus();
        ShowData(selected);
    }
}
