/*
 * Describes pages as a name, a set-up callback and a play callback, and hands them to Page. Map is
 * the common route: its set-up fixes the clock and the save and then begins the game, and its play
 * callback acts on the running game through the managers' instances. Store and Popup wrap Map, and
 * CheckoutPage wraps Store, each adding its own steps before the caller's. A change that the game
 * must find when it begins therefore belongs in the save callback, and a change to a live manager
 * in prepare or play.
 */
namespace Kettlorum.Game.Store;

/// <summary>
/// The base class for screenshots of the store. They're part of the picture book, a developer tool. In them, the player
/// has some progress and some money.
/// </summary>
abstract class ShopperPages : Pages
{
    /// <param name="play">What the player does on the map of cafes.</param>
    /// <param name="day">The date, for things that are only sold at some time of the year.</param>
    /// <param name="save">Further changes to the player's save.</param>
    private protected void Map(
        string name,
        Action<TestGame> play,
        string? day = null,
        Action<Preferences>? save = null
    ) =>
        Page(
            name,
            () =>
            {
                // The clock is set before the save is built and the game begins, so both already
                // see the chosen day. The time is ten hours after that day's midnight. Without a
                // day, the clock source is left as it is.
                if (day is not null)
                    Clock.Source = new ManualClock(new(GameConfig.Midnight(day).AddHours(10)));
                Preferences.Player = TestGame.SavedInDiner(20);
                Preferences.Player.Set("0__Coins", 2480f);
                Preferences.Player.Set("0__Gems", 36f);
                Preferences.Player.Set("0__guide_NewShopPack", 0);
                // Runs after the defaults above, so a page can overwrite them, and before the game
                // begins.
                save?.Invoke(Preferences.Player);
                Opening.Begin();
            },
            StartSeconds,
            game =>
            {
                // A season may have opened its welcome popup.
                PopupManager.instance.ForceDestroyPopups();
                play(game);
            }
        );
}

/// <summary>
/// Screenshots for the picture book, a developer tool: the corner shop, the checkout, adverts and the VIP pass.
/// </summary>
sealed class StorePages : ShopperPages
{
    public StorePages()
    {
        ShowStore();
        ShowCheckout();
        ShowPasses();
        ShowRewards();
    }

    void ShowStore()
    {
        Store("store-main", ShopPacksCategory.Main);
        Store("store-main-all", ShopPacksCategory.Main, Tap(2, "back room"));
        Store("store-bags", ShopPacksCategory.Packs);
        Store("store-bags-early", ShopPacksCategory.Packs, save: static saved => saved.Set("0_dayUsa", 3));
        Store("store-bag-told", ShopPacksCategory.Packs, Tap(1, $"{GameConfig.PID_FUKU5_V6}/info"));
        Store("store-bag-told-advert", ShopPacksCategory.Packs, Tap(1, $"{GameConfig.PID_FUKU_ADS}/info"));
        Store("store-newyear", ShopPacksCategory.Packs, day: "2026-12-28");
        Store(
            "store-newyear-dance",
            ShopPacksCategory.Packs,
            Tap(1, $"{GameConfig.PID_NEWYEAR22_FUKU5_V6}/info"),
            "2026-12-28"
        );
        Store(
            "store-newyear-told",
            ShopPacksCategory.Packs,
            Tap(1, $"{GameConfig.PID_NEWYEAR22_FUKU10_V6}/info"),
            "2026-12-28"
        );
        Store("store-coins", ShopPacksCategory.Coins);
        // Empties only the single products and the bundles; lucky bags and special products keep
        // their stock.
        Store(
            "store-sold-out",
            ShopPacksCategory.Main,
            static game =>
            {
                foreach (var item in PurchaseManager.instance.items)
                    item.currentStock = 0;
                foreach (var bundle in PurchaseManager.instance.offers3)
                    bundle.currentStock = 0;
                // Store has already opened this tab with the old stock, so the same tab is
                // selected again, with force, after the change.
                ShopPacksWindow.instance.OnTabClick(ShopPacksCategory.Main, force: true);
                game.Play(2);
            }
        );
    }

    void ShowCheckout()
    {
        CheckoutPage("till-ask", PracticeStore.Outcome.Paid, static _ => { });
        // Differs from "purchase" below only in the wait after the tap: .6 seconds here catches an
        // early moment, 10 seconds there a late one.
        CheckoutPage("till-done", PracticeStore.Outcome.Paid, static game => game.Tap("take"), .6f);
        CheckoutPage("till-cancelled", PracticeStore.Outcome.Paid, static game => game.Tap("no"), .4f);
        CheckoutPage("till-later", PracticeStore.Outcome.Deferred, static game => game.Tap("take"));
        CheckoutPage("till-failed", PracticeStore.Outcome.Declined, static game => game.Tap("take"));
        CheckoutPage("purchase", PracticeStore.Outcome.Paid, static game => game.Tap("take"), 10);
    }

    void ShowPasses()
    {
        Popup("vip", PopupId.PopupVipPass);
        Popup(
            "vip-active",
            PopupId.PopupVipPass,
            static () => VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch() - 70000
        );
    }

    void ShowRewards()
    {
        Popup("reward-gems", PopupId.PopupRewardGems);
        Popup(
            "reward-gems-failed",
            PopupId.PopupRewardGems,
            static () => PrizeManager.instance.GetPrize(PrizeId.RewardDemandGems)!.burst = 0,
            static game =>
            {
                PopupManager.instance.GetShowPopup<PopupRewardGems>()!.OnClick("buy");
                game.Play(.3f);
            }
        );
        // Uses Map directly, so unlike the Popup pages it doesn't open the store's connection
        // first.
        Map(
            "reward-chest",
            static game =>
            {
                PopupManager.instance.ShowPopup(PopupId.RewardDoubleChest);
                game.Play(1);
            },
            save: static saved => saved.Set("0__last_recollect_StageUsa", 1)
        );
        Popup(
            "reward-lives",
            PopupId.RewardLife,
            fill: static popup => popup.GetRequired<PopupRewardMoreLives>().SetData(1)
        );
        Popup("reward-skill", PopupId.RewardBoostSkill);
        Popup("offer-noads", PopupId.PopupRemoveAds);
        // The table is read while the pages are being built, so a new card gets a page without a
        // change here. Card ids become part of the page names.
        foreach (var card in AdvertTable.Read().cards)
            Map(
                $"advert-{card.id}",
                game =>
                {
                    AdvertCard.Open(card, 5, static _ => { });
                    game.Play(card.id == "llama" ? 6 : 2.5f);
                }
            );
    }

    void Store(
        string name,
        ShopPacksCategory tab,
        Action<TestGame>? play = null,
        string? day = null,
        Action<Preferences>? save = null
    ) =>
        Map(
            name,
            game =>
            {
                MallerManager.instance.ShowShopMaller(tab);
                game.Play(2);
                play?.Invoke(game);
            },
            day,
            save
        );

    /// <summary>
    /// The outcome must be set before the purchase starts. The cast throws if the current store
    /// isn't a PracticeStore. After the purchase call, one second passes, then play acts, then the
    /// given seconds pass.
    /// </summary>
    void CheckoutPage(string name, PracticeStore.Outcome outcome, Action<TestGame> play, float seconds = 1) =>
        Store(
            name,
            ShopPacksCategory.Main,
            game =>
            {
                ((PracticeStore)ExternalServices.Current.Store).Next = outcome;
                PurchaseManager.instance.BuyProductID(GameConfig.PID_GENERIC_SUPER_PACK_V8, "page", null);
                game.Play(1);
                play(game);
                game.Play(seconds);
            }
        );

    void Popup(
        string name,
        PopupId id,
        Action? prepare = null,
        Action<TestGame>? play = null,
        Action<SceneObject>? fill = null
    ) =>
        Map(
            name,
            game =>
            {
                prepare?.Invoke();
                // The popup is shown from the callback, whatever result it reports, and fill gets
                // the popup there. prepare has run by then, while play follows a second later and
                // may rely on the popup being open.
                PurchaseManager.instance.OpenIAP(_ =>
                    PopupManager.instance.ShowPopup(id, popup => fill?.Invoke(popup!))
                );
                game.Play(1);
                play?.Invoke(game);
            }
        );
}
