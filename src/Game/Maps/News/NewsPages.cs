namespace Kettlorum.Game.Maps;

/// <summary>
/// Screenshots for the developers' picture book: the newspaper, the golden key and some popups on the map.
/// </summary>
sealed class NewsPages : Pages
{
    public NewsPages()
    {
        NewspaperPage("news", 9, static game => game.Play(1));
        NewspaperPage("news-locked", 9, static game => OpenArticle(game, "SALTMERE"));
        NewspaperPage("news-capsules", 11, static game => OpenArticle(game, "CAPSULES_AF26"));
        NewspaperPage("news-key", 2, static game => OpenArticle(game, "VAL26"));
        Page("news-map", static () => EventPages.Map(2), 12);
        Page(
            "map-key",
            static () =>
                EventPages.Map(
                    2,
                    prepare: static saved =>
                    {
                        saved.Set("0_dayUsa", 42);
                        saved.Set("0__KeyVal26", 1f);
                    }
                ),
            StartSeconds,
            static game =>
            {
                if (game.CloseUnrequestedPopup())
                    game.Play(1);
                ScreenStageMap.Current!.MapWorld.ShowRestaurant(StageId.VAL22, static () => { });
                game.Play(14);
            }
        );
        Page(
            "exchange-missing",
            static () => EventPages.Map(6),
            StartSeconds,
            static game =>
            {
                PopupManager.instance.ShowPopup<PopupExchangeBuy>(
                    PopupId.PopupExchangeGems,
                    static popup =>
                        popup.SetData(
                            7000,
                            .01f,
                            CurrencyId.Coins,
                            "desc_popup_gems",
                            "test",
                            static () => { },
                            forceUpdateBalance: false,
                            ""
                        )
                );
                game.Play(2);
            }
        );
        Page(
            "guest-book",
            static () => EventPages.Map(6),
            StartSeconds,
            static game =>
            {
                game.PlayUntil(() => game.CanTap("season"), what: "on the map");
                PopupManager.instance.ShowPopup(PopupId.RateApp);
                game.Play(1);
                game.Tap("rate4");
                game.Play(1);
            }
        );
    }

    static void OpenArticle(TestGame game, string article)
    {
        PopupManager.instance.GetShowPopup<PopupBillboard>()!.billContainer.SelectBill(article);
        game.Play(.5f);
        if (!game.CanTap("why not"))
            return;
        game.Tap("why not");
        game.Play(.5f);
    }

    void NewspaperPage(string page, int month, Action<TestGame> play) =>
        Page(
            page,
            () => EventPages.Map(month),
            StartSeconds,
            game =>
            {
                game.PlayUntil(() => game.CanTap("season"), what: "on the map");
                foreach (var bill in BillboardManager.instance.Bills)
                    bill.Set_View(bill.day % 2 == 1);
                PopupManager.instance.ShowPopup(PopupId.Billboard);
                game.Play(1);
                play(game);
            }
        );
}
