using static Kettlorum.Game.Shop.ShopWindow.ShopCategoryId;

namespace Kettlorum.Game.Shop;

/// <remarks>Which tabs there are depends on where the player is and how far he has come. They stay for as long as the shop is open.</remarks>
public sealed partial class ShopWindow
{
    readonly Dictionary<ShopCategoryId, IShopCategory> dict_categories_shops = [];

    /// <summary>One place for each tab.</summary>
    public required IReadOnlyList<ShopTab> tabs;

    /// <summary>What stands at the places of this visit.</summary>
    ShopCategoryId[] arr_enabled_categories = [];

    public ShopCategoryId current_tab_id { get; private set; } = None;

    /// <summary>The last tab that sells nothing for real money.</summary>
    ShopCategoryId last_no_maller_tab_id = None;

    /// <summary>Whether there are bags. In a cafe machines take their place.</summary>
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

    /// <summary>One that has a page: an empty shop helps nobody.</summary>
    ShopCategoryId FirstTab =>
        arr_enabled_categories.FirstOrDefault(dict_categories_shops.ContainsKey, arr_enabled_categories[0]);

    /// <summary>Does nothing when the tab is open already.</summary>
    /// <param name="id">The tab.</param>
    /// <param name="reset_back_uh_uh">The player has pressed it himself: there is nothing to go back to.</param>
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
        title.Words = id == Battlemode ? "duel_shop" : "shop_title"; // Nothing gets better there: it's a shop.
    }

    /// <summary>A page had nothing to show: back to where the player was, with an apology.</summary>
    public void GoToLastTab()
    {
        if (arr_enabled_categories.Contains(Upgrades))
            DoTabClick(last_no_maller_tab_id == None ? Upgrades : last_no_maller_tab_id);
        else
            popup.OnClick("exit");
        PopupMessage.Apologize("bm_error_unexpected");
    }
}
