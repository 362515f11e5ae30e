namespace Kettlorum.Game.Shop;

/// <remarks>
/// This file adds the list. It's rebuilt when the page opens, and after each purchase. What the player has just bought
/// stays selected, and keeps its place.
/// </remarks>
public sealed partial class ShopUpgrades
{
    const float ListWidth = 636;
    const float Spacing = 12;
    const int Columns = 2;

    SceneObject cont_shop_item_upgrade = null!;
    ScrollView scroll_shop_item_upgrade = null!;

    /// <summary>
    /// The id of what the player last bought on this page. When the page opens again, it's selected if they can afford
    /// its next level.
    /// </summary>
    string item_upgraded_id = "";

    /// <summary>Everything that the player has bought since the page opened.</summary>
    readonly HashSet<string> bought = [];

    /// <summary>The id of the item that stays selected while the list is rebuilt. Empty at all other times.</summary>
    string kept_id = "";

    /// <summary>
    /// The id of what the player has just bought. Empty once they have selected something else, or the list has been
    /// rebuilt for another reason.
    /// </summary>
    string just_bought_id = "";

    void BuildList() =>
        new Box(Object, ListWidth)
            .List(
                PopupShop.PageHeight,
                list =>
                    list.Grid(Columns, ShopItemUpgrade.Width, ShopItemUpgrade.Height, static _ => { }, Spacing)
                        .Get(out cont_shop_item_upgrade)
            )
            .Get(out scroll_shop_item_upgrade)
            .At((ListWidth - PopupShop.PageWidth) / 2, 0);

    public void ClearItemsUpgrade()
    {
        item_selected = null;
        cont_shop_item_upgrade.DestroyChildren();
    }

    public ShopItemUpgrade CreateItemUpgrade(
        string id,
        string name,
        int level,
        int level_max,
        bool is_recomended,
        bool is_exclamation
    )
    {
        var item = cont_shop_item_upgrade.AddChild(id).Add(new ShopItemUpgrade());
        item.SetData(this, id, name, level, level_max, is_recomended, is_exclamation);
        return item;
    }

    public void ShowSpots()
    {
        var spots = SpotManager.instance.GetItemsSorted(Cafe);
        var newUpgrade = ShopManager.instance.GetNewSpot(spots);
        var recommended = AdviseManager.instance.Get_Machine_Advise(
            Cafe,
            LevelManager.instance.GetStage()?.DayBest ?? 1
        );
        List<ShopItemUpgrade> items = [];
        foreach (var spot in FinishedLast(spots))
        {
            var next = spot.GetNextLevelData();
            var price = next is null ? (SpotPrice?)null : PriceOf(spot, next);
            if (price is { IsFree: true } || IsHidden(spot))
                continue;
            var item = CreateItemUpgrade(
                spot.Id,
                spot.name_identifier,
                spot.GetLevel(),
                spot.levels.Count,
                spot.Id == recommended,
                is_exclamation: false
            );
            if (next is not null)
                item.ShowPrice(FullPriceOf(spot, next));
            items.Add(item);
            if (
                kept_id == ""
                    ? IsBoughtAgain(spot.Id, price) || item_selected is null && IsWithinReach(spot.Id, price)
                    : kept_id == spot.Id
            )
                SelectItem(item);
        }
        if (item_selected is null && items.Find(item => item.Id == recommended) is { } best)
            SelectItem(best);
        item_selected ??= items.FirstOrDefault();
        if (item_selected is { } chosen)
            BringIntoView(items.IndexOf(chosen));
        if (newUpgrade is { id: "MacCoffee_Usa" } && Cafe == StageId.Usa)
            TeachFirstUpgrade();
        force_open = false;
    }

    /// <summary>
    /// Moves everything that has reached its highest level to the end of the list. If that happened while the page was
    /// open, it keeps its place, because nothing should move under the pointer.
    /// </summary>
    IEnumerable<SpotDTO> FinishedLast(List<SpotDTO> spots) =>
        spots.OrderBy(spot => spot.IsMaxed(Cafe) && !bought.Contains(spot.Id));

    /// <summary>
    /// Returns true for everything that isn't sold on this page. Decorations have a screen of their own, and one of the
    /// two bakers can't be bought, because he comes with the other.
    /// </summary>
    static bool IsHidden(SpotDTO spot) =>
        spot.hideInShop
        || SpotDTO.IsBeauty(spot.Id)
        || SpotDTO.ComesWithAnother(spot.Id)
        || spot.Id == "Warranty" && !DayKind.Today.SellsWarranty && !spot.IsMaxed(Cafe);

    /// <summary>Returns true if the player can afford the next level of what they have just bought.</summary>
    bool IsBoughtAgain(string id, SpotPrice? price) =>
        id == item_upgraded_id && (price is { IsAffordable: true } || CanPayWithVoucher(id));

    static bool IsWithinReach(string id, SpotPrice? price) =>
        price is { } next && (next.IsAffordable || CanPayWithVoucher(id));

    void SelectItem(ShopItemUpgrade item)
    {
        item_selected?.Update_Exclamation(false);
        item_selected = item;
        item.Update_Exclamation(force_open);
    }

    /// <summary>Scrolls to an item in the list, but only if it isn't completely visible.</summary>
    void BringIntoView(int index)
    {
        const float pitch = ShopItemUpgrade.Height + Spacing;
        var top = index / Columns * pitch;
        var viewTop = scroll_shop_item_upgrade.ScrollPosition.Y;
        if (top < viewTop || top + ShopItemUpgrade.Height > viewTop + PopupShop.PageHeight)
            scroll_shop_item_upgrade.GlideTo(new(0, top));
    }

    void TeachFirstUpgrade()
    {
        if (!GuideManager.instance.TryGuide(GuideManager.GuideId.ShopUpgrade))
            return;
        GuideManager.instance.ShowGuideDelayed(1);
        Window.flag_guide_upgrade = true;
    }
}
