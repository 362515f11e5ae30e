namespace Kettlorum.Game.Shop;

/// <remarks>The list. It is made anew whenever the page opens and after each purchase; what was just bought keeps its place and stays chosen.</remarks>
public sealed partial class ShopUpgrades
{
    const float ListWidth = 636;
    const float Spacing = 12;
    const int Columns = 2;

    SceneObject cont_shop_item_upgrade = null!;
    ScrollView scroll_shop_item_upgrade = null!;

    /// <summary>What the player bought last from this page.</summary>
    string item_upgraded_id = "";

    /// <summary>All that he has bought since the page opened.</summary>
    readonly HashSet<string> bought = [];

    /// <summary>What stays chosen while the list is made anew. Empty at all other times.</summary>
    string kept_id = "";

    /// <summary>What was bought last, until something else is chosen or the list changes by itself.</summary>
    string just_bought_id = "";

    void BuildList() =>
        new Box(Object, ListWidth)
            .List(
                PopupShop.PageHeight,
                list =>
                    list.Grid(Columns, ShopItemUpgrade.Width, ShopItemUpgrade.Height, static _ => { }, Spacing)
                        .Keep(out cont_shop_item_upgrade)
            )
            .Keep(out scroll_shop_item_upgrade)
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
        var item = cont_shop_item_upgrade.Child(id).Add(new ShopItemUpgrade());
        item.SetData(this, id, name, level, level_max, is_recomended, is_exclamation);
        return item;
    }

    public void ShowSpots()
    {
        var spots = SpotManager.instance.GetItemsSorted(Cafe);
        var news = ShopManager.instance.GetNewSpot(spots);
        var advised = AdviseManager.instance.Get_Machine_Advise(Cafe, LevelManager.instance.GetStage()?.DayBest ?? 1);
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
                spot.Id == advised,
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
                Prefer(item);
        }
        if (item_selected is null && items.Find(item => item.Id == advised) is { } best)
            Prefer(best);
        item_selected ??= items.FirstOrDefault();
        if (item_selected is { } chosen)
            BringIntoView(items.IndexOf(chosen));
        if (news is { id: "MacCoffee_Usa" } && Cafe == StageId.Usa)
            TeachFirstUpgrade();
        force_open = false;
    }

    /// <summary>What has nothing left to buy stands at the end. What has come there while the player looks keeps its place: nothing moves under his pointer.</summary>
    IEnumerable<SpotDTO> FinishedLast(List<SpotDTO> spots) =>
        spots.OrderBy(spot => spot.IsMaxed(Cafe) && !bought.Contains(spot.Id));

    /// <summary>Decoration has a screen of its own, and one of two bakers comes with the other.</summary>
    static bool IsHidden(SpotDTO spot) =>
        spot.hideInShop
        || SpotDTO.IsBeauty(spot.Id)
        || SpotDTO.ComesWithAnother(spot.Id)
        || spot.Id == "Warranty" && !DayKind.Today.SellsWarranty && !spot.IsMaxed(Cafe);

    /// <summary>The player could go on with what he has just bought.</summary>
    bool IsBoughtAgain(string id, SpotPrice? price) =>
        id == item_upgraded_id && (price is { IsAffordable: true } || CanPayWithVoucher(id));

    static bool IsWithinReach(string id, SpotPrice? price) =>
        price is { } next && (next.IsAffordable || CanPayWithVoucher(id));

    void Prefer(ShopItemUpgrade item)
    {
        item_selected?.Update_Exclamation(false);
        item_selected = item;
        item.Update_Exclamation(force_open);
    }

    /// <summary>Moves the list only when it has to.</summary>
    void BringIntoView(int index)
    {
        const float pitch = ShopItemUpgrade.Height + Spacing;
        var top = index / Columns * pitch;
        var seen = scroll_shop_item_upgrade.Place.Y;
        if (top < seen || top + ShopItemUpgrade.Height > seen + PopupShop.PageHeight)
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
