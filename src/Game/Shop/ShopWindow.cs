namespace Kettlorum.Game.Shop;

/// <summary>
/// The shop, where the player buys machines, skills and clothes. Start reading here: the window chooses the tabs
/// (ShopWindow.Tabs.cs), each tab opens a page (<see cref="IShopCategory"/>), and all pages sell through the
/// <see cref="Checkout"/>.
/// </summary>
public sealed partial class ShopWindow : OnePerScene<ShopWindow>
{
    /// <summary>
    /// The tabs. Never change their numeric values. None stands for an empty place in the row of tabs.
    /// </summary>
    public enum ShopCategoryId
    {
        Upgrades,
        Skills,
        Gems,
        Ingredients,
        Products,
        None,
        Coins,
        Outfits,
        Dance,
        Battlemode,
        Packs,
        Xmas,
        Valentine,
    }

    /// <param name="id">The tab of the page.</param>
    /// <param name="filter_id">The ids of the items that can be on the page.</param>
    public sealed record ShopCategoryDTO(ShopCategoryId id, IReadOnlyList<string> filter_id);

    /// <summary>The popups that show another cook. While one of them is open, the cook on the page is hidden.</summary>
    static readonly PopupId[] popupsWithAnotherCook =
    [
        PopupId.OfferPack,
        PopupId.OfferItem,
        PopupId.OfferOutfit,
        PopupId.OfferBoostSkills,
        PopupId.ClaimPrize,
        PopupId.RewardBoostSkill,
        PopupId.OutfitDescription,
        PopupId.ClaimSpecies,
        PopupId.ClaimPrizeWithMessage,
        PopupId.OutfitSkillsPreview,
        PopupId.Message,
        PopupId.ClaimPrizePack,
        PopupId.DideruChestPreview,
        PopupId.PopupRewardGems,
        PopupId.ClaimGacha,
    ];

    /// <summary>The tab that opens first. It can be changed until the window has started.</summary>
    public ShopCategoryId default_category;

    /// <summary>
    /// Meant to restore the wardrobe when the player comes back from another screen. At present, nothing reads it.
    /// </summary>
    public bool come_uh_uh;

    /// <summary>
    /// True if the shop has explained the first upgrade. When the shop closes, the player is shown what to do next.
    /// </summary>
    public bool flag_guide_upgrade;

    public required IReadOnlyList<IShopCategory> categories_shops;

    /// <summary>The button for the capsule machine. It's only visible on the pages for clothes and dances.</summary>
    public required SceneObject GachaGame;

    public required Label title;

    public PopupShop popup { get; private set; } = null!;

    /// <summary>True if the shop was opened before or after a duel.</summary>
    public bool battle_mode_scene { get; private set; }

    /// <summary>True on the two duel screens, where the shop also sells duel tickets.</summary>
    internal static bool IsOnDuelScreen => Scenes.Current.Name is "BattleModeBrief" or "BattleModeResults";

    /// <summary>Opens the shop at one of its tabs.</summary>
    public static void Open(ShopCategoryId tab) =>
        PopupManager.instance.ShowPopup(
            PopupId.Shop,
            shop => shop?.GetInChildren<ShopWindow>()?.default_category = tab
        );

    protected override void Created()
    {
        popup =
            Object.GetInParents<PopupShop>()
            ?? throw new InvalidOperationException(
                "ShopWindow has no PopupShop among its parents, so the shop can't open."
            );
        battle_mode_scene = IsOnDuelScreen;
        popup.Object.Get<UIReskin>()?.ActivateSkin(battle_mode_scene ? ShopSkins.Duel : ShopSkins.Season);
        foreach (var page in categories_shops)
        foreach (var id in page.GetIDs())
            dict_categories_shops.Add(id, page);
        InitCategories(ChooseTabs());
    }

    protected override void Started()
    {
        PopupManager.instance.onStateEnter += OnPopupStateEnter;
        if (!arr_enabled_categories.Contains(default_category))
            default_category = FirstTab;
        DoTabClick(default_category);
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists)
            PopupManager.instance.onStateEnter -= OnPopupStateEnter;
    }

    /// <summary>Returns the first page of this type, or null if there is none.</summary>
    public T? GetCategory<T>()
        where T : class => categories_shops.OfType<T>().FirstOrDefault();

    IShopCategory? GetActiveCategory() => categories_shops.FirstOrDefault(page => page.IsID(current_tab_id));

    /// <summary>The arrow between an old value and a new one.</summary>
    public string GetCharArrow() => " ► ";

    public void OnClick(string id)
    {
        if (id == "boost-all")
            MallerManager.instance.ShowBuyyBoostSkills();
        else if (id == "close")
            popup.OnClick(id);
    }

    /// <summary>Closes the shop and opens the capsule machine.</summary>
    public void ShowGacha()
    {
        if (!PopupManager.instance.TryClick())
            return;
        OnClick("close");
        PopupManager.instance.ShowPopup(PopupId.GachaGame);
    }

    /// <summary>Called when the popup's opening animation has ended.</summary>
    public void Entered()
    {
        if (current_tab_id == ShopCategoryId.Skills)
            GetCategory<ShopSkills>()?.ForceBlink();
    }

    public void RefreshActive() => GetActiveCategory()?.Refresh();

    public void HideActivePlayer() => GetActiveCategory()?.HidePlayer();

    public void ShowActivePlayer() => GetActiveCategory()?.ShowPlayer();

    /// <summary>Called when another popup covers the shop.</summary>
    public void SoftClose()
    {
        foreach (var page in categories_shops)
            page.SoftClose();
    }

    public void SoftOpen()
    {
        foreach (var page in categories_shops)
            page.SoftOpen();
    }

    void OnPopupStateEnter(PopupId popup_id, string state)
    {
        if (!popupsWithAnotherCook.Contains(popup_id))
            return;
        if (state == UiPopup.ENTERING)
            HideActivePlayer();
        else if (state == UiPopup.EXITING)
            ShowActivePlayer();
    }
}
