namespace Kettlorum.Game.Shop;

/// <summary>
/// Screenshots for the picture book, a developer tool: the cupboard of a player who has cooked in the diner for a
/// while.
/// </summary>
sealed class CupboardPages : Pages
{
    public CupboardPages()
    {
        Page(
            "cupboard-locked",
            static () =>
            {
                Preferences.Player = TestGame.SavedInDiner(12);
                Opening.Begin();
            },
            play: static game =>
            {
                game.EnterCafe(StageId.Usa);
                game.Tap("cupboard");
                game.Play(.4f);
            }
        );
        Page("cupboard-recipes", () => Open("Recipes"), seconds: 1);
        Page(
            "cupboard-recipes-free",
            () =>
            {
                Open("Recipes");
                var first = Recipes.items.Find(static item =>
                    item.Recipe.GetStatus() == EmpowerManager.EmpowerStatusDTO.CookStatus.Free
                )!;
                first.SetFree(true);
            },
            seconds: 1
        );
        Page("cupboard-nothing-to-cook", () => Open("Recipes", StageId.Japan), seconds: 1);
        Page("cupboard-spices", () => Open("Ingredients"), seconds: 1, play: static game => Tap(game, "chili"));
        Page(
            "cupboard-spices-right",
            () => Open("Ingredients"),
            seconds: 1,
            play: static game => Tap(game, "pink-pepper")
        );
        Page("cupboard-market", () => Open("Shop"), seconds: 1);
        Page(
            "cupboard-market-pack",
            () => Open("Shop"),
            seconds: 1,
            play: static game => Tap(game, $"{GameConfig.PID_CUPBOARD_SPECIES2}/card/purchase", seconds: 1)
        );
    }

    static CupboardRecipes Recipes =>
        (CupboardRecipes)PopupManager.instance.GetShowPopup<PopupCupboard>()!.window.GetCategory("Recipes")!;

    static void Tap(TestGame game, string name, float seconds = .2f)
    {
        // The map behind the cupboard blocks input until its curtain has opened, which never happens here.
        LoadingManager.instance.HideFake(ScreenStageMap.instance);
        game.Frame();
        game.Tap(name);
        game.Play(seconds);
    }

    static void Open(string tab, StageId cafe = StageId.Usa)
    {
        Opening.Begin();
        Scenes.Load("StageMap");
        PopupManager.instance.OnAddressableInit(static () => { });
        LevelManager.instance.Stage = cafe;
        DLCManager.instance.dlc_res = CafeResources.Of(StageId.Usa);
        HudBalanceMesh.instance.Init();
        foreach (var (currency, amount) in new[] { (CurrencyId.Coins, 2480), (CurrencyId.Gems, 36) })
            BalanceManager.instance.AddCurrency(
                currency,
                amount - BalanceManager.instance.GetCurrency(currency),
                TrackingAnalManager.SOURCE_NOPE
            );
        var spices = IngredientManager.instance.ingredients;
        for (var i = 0; i < spices.Count; i++)
            spices[i].SetStock((i * 7 + 12) % 23);
        foreach (var dish in ProductManager.instance.GetItems(StageId.Usa))
            dish.SetLevel(1, StageId.Usa);
        Cook("Hotcakes_Usa", stock: 4, portions: 5, secondsAgo: 700);
        Cook("FriedWings_Usa", stock: 0, portions: 10, secondsAgo: 3000);
        Cook("Coffee_Usa", stock: 12);
        PopupManager.instance.ShowPopup<PopupCupboard>(
            PopupId.Cupboard,
            popup => popup.window.default_category_id = tab
        );
        if (tab == "Recipes")
            PopupManager.instance.GetShowPopup<PopupCupboard>()!.window.OnTabClick(tab);
    }

    static void Cook(string dish, int stock, int portions = 0, int secondsAgo = 0)
    {
        var status = ProductManager.instance.GetItem(dish)!.empower!.status;
        status.stock = stock;
        status.cook_stock = portions;
        if (portions > 0)
            status.cook_lasttime.Start = TimeUtils.GetTimerEpoch() - secondsAgo;
    }
}
