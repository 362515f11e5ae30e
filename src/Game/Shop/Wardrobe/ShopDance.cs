namespace Kettlorum.Game.Shop;

/// <summary>
/// The page with the player's dances. The cook performs the selected one here, and each time the player wins a day.
/// </summary>
public sealed class ShopDance : ShopCatalog
{
    readonly List<ShopDanceItem> elements = [];

    SceneObject cont_items = null!;
    PriceButton btn_price = null!;
    UiInfoButton info = null!;

    /// <summary>The dance that the cook is performing now.</summary>
    ShopDanceItem? selected_item;

    /// <summary>Tells the player to use the capsule machine, unless they already have all dances.</summary>
    private protected override Words Hint =>
        DanceManager.instance.Dances.collection.Exists(static dance => Counts(dance) && !dance.IsCollected)
            ? "dance_hint"
            : "";

    protected override void Created()
    {
        base.Created();
        cont_items = AddGrid("dances");
        btn_price = AddPrice().Add(new PriceButton(Buy));
        Object
            .Box()
            .Info(static cloud => cloud.Display("dance_info", 17), toLeft: false, hangs: true)
            .Get(out info)
            .At(30 - PopupShop.PageWidth / 2, PopupShop.PageHeight / 2 - 30);
    }

    /// <summary>Explains on the first visit what dances are for.</summary>
    protected override void Open()
    {
        base.Open();
        if (DanceManager.instance.info_dance_visto.Value)
            return;
        DanceManager.instance.info_dance_visto.Value = true;
        info.ShowBriefly();
    }

    private protected override void Fill()
    {
        var all = DanceManager.instance.Dances;
        var owned = Sort(all);
        Count(owned.Count, all.collection.Count(Counts));
        foreach (var element in elements)
            element.Object.Destroy();
        elements.Clear();
        elements.AddRange(owned.Select(dance => cont_items.AddChild(dance.name).Add(new ShopDanceItem(dance, this))));
        Catalog.NormalizedPosition = Vector2.UnitY;
        if (elements.Find(element => element.Data == all.GetSelection()) is { } selected)
            Show(selected);
    }

    static List<DanceLevelDTO> Sort(DanceDTO all) =>
        [
            .. from dance in all.collection
            where Counts(dance) && dance.IsCollected
            orderby dance.name == all.selection descending, GetSortPriceScore(dance.price) descending
            select dance,
        ];

    static bool Counts(DanceLevelDTO dance) => !dance.is_hidden && (dance.IsCollected || !dance.is_deprecated);

    /// <summary>Selects a dance. If it belongs to a suit, the cook must be wearing that suit.</summary>
    internal void Preview(ShopDanceItem o)
    {
        if (!DanceManager.instance.Preview(o.Data.id, o.Data.name, _equip_if_collected: true))
        {
            ShowMessage(new("dance_suit_only"));
            return;
        }
        SaveManager.instance.Save(saveCloud: false, "dance");
        Show(o);
    }

    void Show(ShopDanceItem o)
    {
        if (selected_item is { IsDestroyed: false } last)
            last.Select(false);
        selected_item = o;
        o.Select(true);
        Cook.Dance(o.Data);
        Cook.ShowSkills(forPreview: true);
        ShowPrice(o.Data);
    }

    /// <summary>
    /// Shows a price if the player doesn't own the selected dance. This can happen when they have loaded a save in
    /// which they don't have it.
    /// </summary>
    void ShowPrice(DanceLevelDTO dance)
    {
        if (dance is { IsCollected: false, price.value: > 0 })
            btn_price.Show(dance.price);
        else
            btn_price.Hide();
        ShowHint(btn_price.Text is not null);
    }

    void Buy()
    {
        if (selected_item is not { Data: { IsCollected: false } dance })
            return;
        if (Sell(dance.name, dance.price, btn_price.Text, () => DanceManager.instance.Adquire(dance.id, dance.name)))
            FillAgain();
    }
}

/// <summary>A card with a dance, shown in its most recognisable pose.</summary>
public sealed class ShopDanceItem(DanceLevelDTO dance, ShopDance shop)
    : CatalogCell(
        dance.name,
        (OutfitManager.RarityId)dance.rarity,
        root => DancePicture.Build(root, dance, isStill: true)
    )
{
    internal DanceLevelDTO Data => dance;

    protected override void Created()
    {
        base.Created();
        Mark(dance.IsBlockedByExclusive() ? Pieces.Kit + "rule-no" : null);
    }

    private protected override void OnClick() => shop.Preview(this);
}
