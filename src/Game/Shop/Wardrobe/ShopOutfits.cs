using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Shop;

/// <summary>
/// The wardrobe, which lists the player's clothes by kind. The cook puts on whatever the player presses. More clothes
/// come from the capsule machine, whose button is in the corner.
/// </summary>
public sealed partial class ShopOutfits : ShopCatalog
{
    /// <summary>The kinds of clothes, in the order of their tabs.</summary>
    static readonly string[] kinds = ["Suits", "Hat", "Hair", "Accesories", "Eyes", "Skin"];

    const float TabsHeight = 64;

    readonly UiOutfitCategoryButton[] tabs = new UiOutfitCategoryButton[kinds.Length];
    readonly Dictionary<OutfitId, CatalogContainer> dict_containers = [];

    SceneObject gender = null!;
    ItemSelectorManager selector = null!;
    UIInfoButtonRented ui_rented = null!;

    /// <summary>The index of the kind that is shown.</summary>
    int current;

    CatalogContainer? current_container;

    OutfitDTO Closet => OutfitManager.instance.Closet(kinds[current]);

    /// <summary>
    /// If the player has won clothes of this kind for the cook of the other gender, the hint says where they are.
    /// </summary>
    private protected override Words Hint =>
        !OutfitManager.instance.Closet(kinds[current], IsBoy ? GenderId.Female : GenderId.Male).HasPrizes ? MoreHint
        : IsBoy ? "wardrobe_hers"
        : "wardrobe_his";

    /// <summary>
    /// Says how many items of this kind are still in the capsule machine. That's fewer than the counter below the list
    /// suggests, because most clothes of a season aren't in the machine.
    /// </summary>
    Words MoreHint =>
        Closet.collection.Count(IsInMachine) is > 0 and var left
            ? new Words("wardrobe_more", ("[0]", $"{left}"))
            : "wardrobe_hint";

    bool IsInMachine(OutfitLevelDTO item) =>
        item is { IsCollected: false, is_hidden: false, is_deprecated: false }
        && GachaManager.instance.Prizes.Any(prize => prize.MayBe(kinds[current], item));

    private protected override float HeadHeight => TabsHeight + 10;

    protected override void Created()
    {
        base.Created();
        var head = (PopupShop.PageHeight - TabsHeight) / 2;
        Object
            .Box()
            .Piece("kinds", ListWidth, TabsHeight, BuildTabs)
            .At(Middle, head)
            .Ledge(ListWidth)
            .At(Middle, head - TabsHeight / 2 - 3)
            .Round(OtherGenderIcon, ChangeGender, size: 52)
            .Named("gender")
            .Get(out gender)
            .At(ShopCook.Width - PopupShop.PageWidth / 2 - 32, head);
        selector = AddPrice().Add(new ItemSelectorManager());
        var rented = Object.AddChild("lent");
        rented.Position = new(32 - PopupShop.PageWidth / 2, head);
        ui_rented = UIInfoButtonRented.Build(rented);
    }

    void BuildTabs(SceneObject row)
    {
        row.Add(new RowLayout { Spacing = 6, Align = new(0, .5f) });
        var group = new ToggleGroup();
        for (var i = 0; i < kinds.Length; i++)
        {
            var place = i;
            var tab = row.AddChild(kinds[i]);
            var toggle = Box.Tab(tab, "", new($"capsule_{kinds[i]}".ToLowerInvariant()), i == 0, group);
            toggle.Changed += isOpen =>
            {
                if (isOpen)
                    OnClickCategory(place);
            };
            tabs[i] = tab.Add(new UiOutfitCategoryButton(kinds[i], toggle));
        }
    }

    protected override void Started()
    {
        OutfitManager.instance.onSuitReturned += FillAgain;
        selector.onBuyOutfit += OnBuyOutfit;
    }

    protected override void Destroyed()
    {
        if (OutfitManager.Exists)
            OutfitManager.instance.onSuitReturned -= FillAgain;
    }

    /// <summary>Always opens with the suits, whatever was open before.</summary>
    protected override void Open()
    {
        if (GuideManager.instance.TryGuide(GuideManager.GuideId.Gacha))
            GuideManager.instance.ShowGuideNow();
        if (current == 0)
            Fill();
        else
            tabs[0].Open();
    }

    public void OnClickCategory(int kind)
    {
        current = kind;
        SoundManager.instance.PlayFx("ui-next-tab");
        Fill();
    }

    private protected override void Fill()
    {
        current_container?.SetEnabled(false);
        if (!dict_containers.TryGetValue(Closet.id, out current_container))
            dict_containers[Closet.id] = current_container = AddGrid($"{Closet.id}")
                .Add(new CatalogContainer(Closet.id, this, Catalog));
        current_container.SetEnabled(true);
        current_container.Load(Closet);
        Catalog.StopMovement();
        Catalog.NormalizedPosition = Vector2.UnitY;
        Count(current_container.currentItems, current_container.totalItems);
        selector.InitGender(GenderManager.instance.GenderId);
        selector.InitCatalog(current_container.elements, Closet.id);
        ShowWorn();
        if (Closet.NewsOutfits > 0)
            Closet.SetOutfitsVistos();
        foreach (var tab in tabs)
            tab.Refresh();
    }

    /// <summary>
    /// Makes the cook wear what the player has pressed, unless it can't be combined with the other clothes.
    /// </summary>
    internal void OnClickItem(ElementInCatalog element)
    {
        var item = element.Item;
        OutfitManager.instance.Preview(item.id, item.name, _equip_if_collected: true);
        SaveManager.instance.Save(saveCloud: false, "outfit");
        // The player has only borrowed these clothes, but can win them in the capsule machine, so the machine is
        // pointed out.
        if (!item.IsCollected)
            ButtonGacha.instance?.ActiveHelp();
        selector.OnClickItem(element, force_selection_item: false);
        current_container?.Refresh();
        ShowWorn();
    }

    /// <summary>Sells a borrowed suit that the player wants to keep.</summary>
    void OnBuyOutfit(OutfitLevelDTO o, Label? btn_buy, GenderId gender)
    {
        if (Sell(o.name, o.price, btn_buy, () => OutfitManager.instance.Adquire(o.id, o.name)))
            FillAgain();
    }

    void ShowWorn()
    {
        Cook.Dress();
        Cook.ShowSkills(forPreview: true);
        ui_rented.RefreshDisplay();
        ShowHint(selector.IsSelling);
    }

    static bool IsBoy => GenderManager.instance.IsBoy;

    /// <summary>The icon of the cook of the other gender, to whom the player can switch.</summary>
    static string OtherGenderIcon => IsBoy ? "girl" : "customer";

    void ChangeGender()
    {
        if (Pointer.IsDoubleClick)
            return; // The second click would undo the first.
        GenderManager.instance.SaveChoice(IsBoy ? GenderId.Female : GenderId.Male);
        SaveManager.instance.Save(saveCloud: false, "gender");
        gender.All<Sprite>().Last().Show(Pieces.ArtOf(OtherGenderIcon));
        SoundManager.instance.PlayFx("ui-next-tab");
        if (Closet.IsBanned)
            tabs[0].Open();
        else
            Fill();
    }
}
