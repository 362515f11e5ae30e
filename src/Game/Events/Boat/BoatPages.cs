namespace Kettlorum.Game.Events;

/// <summary>Screenshots for the developers' picture book: the market boat, which is a tab of the shop.</summary>
sealed class BoatPages : Pages
{
    public BoatPages()
    {
        Boat("boat", 1, static _ => { });
        Boat(
            "boat-first",
            2,
            static game =>
            {
                GuideManager.instance.ShowGuide(GuideManager.GuideId.ShopEvent);
                GuideManager.instance.ShowGuideNow();
                game.Play(4);
                game.Tap(default(Vector2));
                game.Play(2);
            }
        );
        Boat(
            "boat-game-waits",
            2,
            static game =>
            {
                MemoryGameManager.instance.AddMoves("val", 5);
                Scenes.Find<ShopEvent>()!.Refresh();
                game.Frame();
            }
        );
        Boat("boat-christmas", 12, static _ => { });
        Boat("boat-basket", 9, Tap(1, "com.quorvane.apples.species_basket"));
        Boat("boat-suit", 9, Tap(1, "com.quorvane.apples.suit_girl_2/sign/price"));
        Boat(
            "boat-bought",
            9,
            static game =>
            {
                EventPurchaseManager.instance.BuyProductID("com.quorvane.apples.suit_girl_1", null);
                ShopWindow.instance.RefreshActive();
                game.Play(1);
            }
        );
    }

    void Boat(string page, int month, Action<TestGame> play) =>
        Page(
            page,
            () => EventPages.Map(month),
            StartSeconds,
            game =>
            {
                game.PlayUntil(() => game.CanTap("season"), what: "on the map");
                BalanceManager.instance.AddCurrency(CurrencyId.TokenAF22, 842, "test");
                PopupManager.instance.ShowPopup(
                    PopupId.Shop,
                    static popup => popup!.GetInChildren<ShopWindow>()!.default_category = ShopEvent.OfSeason
                );
                game.Play(2);
                play(game);
            }
        );
}
