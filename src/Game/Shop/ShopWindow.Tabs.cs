using static Kettlorum.Game.Shop.ShopWindow.ShopCategoryId;

namespace Kettlorum.Game.Shop;

/// <remarks>
/// This file chooses the tabs. They depend on the screen and on the player's progress, and stay the same while the shop
/// is open.
/// </remarks>
public sealed partial class ShopWindow
{
    readonly Dictionary<ShopCategoryId, IShopCategory> dict_categories_shops = [];

    /// <summary>The places for tabs, from left to right.</summary>
    public required IReadOnlyList<ShopTab> tabs;

    /// <summary>The page that each tab opens. It's None for an empty place in the row of tabs.</summary>
    ShopCategoryId[] arr_enabled_categories = [];

    public ShopCategoryId current_tab_id { get; private set; } = None;

    /// <summary>The last tab that was open, without those that sell something for real money.</summary>
    ShopCategoryId last_no_maller_tab_id = None;

    /// <summary>
    /// True if the shop has a tab for lucky bags. While the player is in a cafe, it has a tab for machines instead.
    /// </summary>
    internal static bool HasBags =>
        LevelManager.instance.Stage == StageId.None && GameConfig.ThresholdCanOpenSkillShop();

    ShopCategoryId[] ChooseTabs()
    {
        if (battle_mode_scene)
            return [Battlemode, Upgrades, Skills, Outfits, Dance];
        var cafe = LevelManager.instance.Stage;
        if (DayKind.Playing is { IsShopShut: true })
            return [None, None, None, None, None];
        var boat = TokenEventManager.HAS_SHOP ? ShopEvent.OfSeason : None;
        return (cafe != StageId.None, GameConfig.ThresholdCanOpenSkillShop()) switch
        {
            (true, true) => [Upgrades, Outfits, Skills, Dance, boat],
            (true, false) => [Upgrades, Outfits, None, None, None],
            (false, true) => [Outfits, Skills, Dance, boat, Packs],
            (false, false) => [Outfits, None, None, None, None],
        };
    }

    void InitCategories(ShopCategoryId[] chosen)
    {
        for (var i = 0; i < chosen.Length; i++)
        {
            if (dict_categories_shops.TryGetValue(chosen[i], out var page))
                page.SetTab(chosen[i], tabs[i]);
            else
                tabs[i].SetEnabled(false);
        }
        foreach (var page in categories_shops)
            page.Init(this);
        arr_enabled_categories = chosen;
    }

    /// <summary>The first tab that has a page. The others would open an empty shop.</summary>
    ShopCategoryId FirstTab =>
        arr_enabled_categories.FirstOrDefault(dict_categories_shops.ContainsKey, arr_enabled_categories[0]);

    /// <summary>Opens a tab. Does nothing if it's already open.</summary>
    /// <param name="reset_back_uh_uh">
    /// If true, the player has pressed the tab, which resets <see cref="come_uh_uh"/>.
    /// </param>
    public void OnTabClick(ShopCategoryId id, bool reset_back_uh_uh = false)
    {
        if (id == current_tab_id)
            return;
        DoTabClick(id);
        if (reset_back_uh_uh)
            come_uh_uh = false;
    }

    void DoTabClick(ShopCategoryId id)
    {
        current_tab_id = id;
        GachaManager.instance.SetLastShopCategoryId(id);
        if (id is Upgrades or Skills or Outfits or Dance)
            last_no_maller_tab_id = id;
        foreach (var page in categories_shops)
            if (!page.IsID(id))
                page.Closing();
        foreach (var page in categories_shops)
            page.Activate(id);
        GachaGame.Active = id is Outfits or Dance;
        title.Words = id == Battlemode ? "duel_shop" : "shop_title"; // The duel shop has no upgrades.
    }

    /// <summary>
    /// Called when a page has nothing to show. Goes back to the last tab, and shows an error message.
    /// </summary>
    public void GoToLastTab()
    {
        if (arr_enabled_categories.Contains(Upgrades))
            DoTabClick(last_no_maller_tab_id == None ? Upgrades : last_no_maller_tab_id);
        else
            popup.OnClick("exit");
        PopupMessage.ShowError("bm_error_unexpected");
    }
}
