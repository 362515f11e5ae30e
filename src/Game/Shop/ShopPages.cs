using static Kettlorum.Game.ShopWindow;

namespace Kettlorum.Game;

/// <summary>Every page of the shop, for somebody who has begun to build up the diner.</summary>
sealed class ShopPages : Pages
{
    static readonly string[] owned = ["MacCoffee_Usa", "MacFryer_Usa", "MacStove_Usa", "MacOven_Usa", "MacWingsRack_Usa", "MacBlender_Usa", "MacCream_Usa"];

    public ShopPages()
    {
        Page("shop-machines", () => Open(ShopCategoryId.Upgrades), seconds: 1);
        Page("shop-machine-finished", () => Open(ShopCategoryId.Upgrades), seconds: 1, play: static game => View(game, "MacStove_Usa"));
        Page("shop-attraction", () => Open(ShopCategoryId.Upgrades), seconds: 1, play: static game => View(game, "ArcadeJukebox"));
        Page("shop-wifi", () => Open(ShopCategoryId.Upgrades), seconds: 1, play: static game => View(game, "Wifi"));
        Page("shop-warranty", () => Open(ShopCategoryId.Upgrades), seconds: 1, play: static game => View(game, "Warranty"));
        Page("shop-too-dear", () => Open(ShopCategoryId.Upgrades, coins: 20, gems: 0), seconds: 1, play: static game =>
        {
            game.Tap("upgrade");
            game.Play(.2f);
        });
        Page("shop-skills", () => Open(ShopCategoryId.Skills), seconds: 1, play: static game =>
        {
            game.Tap("Charisma/row/info");
            game.Play(.4f);
        });
        Page("shop-skills-lent", () =>
        {
            Open(ShopCategoryId.Skills);
            VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch();
            (SkillManager.instance.offer_boost_skills_cap, SkillManager.instance.last_offer_boost_skills_cap) = (3, 3);
            SkillManager.instance.BoostSkills();
        }, seconds: 1);
        Page("shop-skills-learning", () =>
        {
            Open(ShopCategoryId.Skills);
            SkillManager.instance.CheckTimedUpgradesChange(remote_timed_upgrades: true);
            SkillManager.instance.PrepareUpgrade("MoveSpeed");
        }, seconds: 1);
    }

    static void Open(ShopCategoryId tab, float coins = 2480, float gems = 36)
    {
        Opening.Begin();
        Scenes.Load("StageMap");
        PopupManager.instance.OnAddressableInit(static () => { });
        LevelManager.instance.Stage = StageId.Usa;
        DLCManager.instance.dlc_res = CafeStock.Of(StageId.Usa);
        foreach (var spot in SpotManager.instance.GetItems(StageId.Usa)) spot.RegisterData(); // Nobody loads a saved game here.
        for (var i = 0; i < owned.Length; i++) SpotManager.instance.GetItem(owned[i])!.SetLevel(1 + i % 3, StageId.Usa);
        SkillManager.instance.OnVariantsUpdate();
        foreach (var (skill, level) in new[] { ("MoveSpeed", 5), ("CookSpeed", 2), ("Charisma", 14) }) SkillManager.instance.GetItem(skill)!.SetLevel(level, saveOnDisk: false);
        HudBalanceMesh.instance.Init();
        foreach (var (currency, amount) in new[] { (CurrencyId.Coins, coins), (CurrencyId.Gems, gems) })
            BalanceManager.instance.AddCurrency(currency, amount - BalanceManager.instance.GetCurrency(currency), "nope");
        PopupManager.instance.ShowPopup(PopupId.Shop, popup => popup?.Below<ShopWindow>()?.default_category = tab);
    }

    static void View(TestGame game, string spot)
    {
        var shop = ShopWindow.instance.Object;
        shop.Below<ScrollView>()!.NormalizedPosition = new(0, spot is "ArcadeJukebox" ? 1 : 0);
        game.Frame();
        game.Tap(spot);
        game.Play(.3f);
    }
}
