namespace Kettlorum.Game.Minigames;

/// <summary>Screenshots for the developers' picture book: the card game against the snowman.</summary>
sealed class PokerPages : Pages
{
    public PokerPages()
    {
        Snowman("poker-title", static _ => { });
        Snowman("poker-packs", Sit);
        Snowman(
            "poker-prizes",
            static game =>
            {
                Sit(game);
                game.Tap("show_table_prices");
                game.Play(.5f);
            }
        );
        Snowman(
            "poker-rules",
            static game =>
            {
                Sit(game);
                game.Tap("show_game_rules");
                game.Play(.5f);
            }
        );
        Snowman(
            "poker-last-days",
            static game =>
            {
                Sit(game);
                game.Tap("show_game_rules");
                game.Play(.5f);
                foreach (var rules in Scenes.FindAll<SwitchScreen>())
                    rules.GotoSceenNow(3);
                game.Play(.5f);
            },
            static () => TestGame.BeginOn(new(2027, 1, 5, 12, 0, 0, DateTimeKind.Utc))
        );
        Snowman(
            "poker-play",
            static game =>
            {
                Sit(game);
                game.Play(2);
            },
            static () => Deal(["bell", "cookie", "bell", "star", "cane"], ["kettle", "cocoa", "cane", "cookie", "star"])
        );
        Snowman(
            "poker-won",
            End,
            static () =>
                Deal(["bell", "cocoa", "bell", "cocoa", "bell"], ["mitten", "cane", "mitten", "cane", "mitten"])
        );
        Snowman(
            "poker-stocking",
            static game =>
            {
                // With this seed, the prizes are power-ups. They're shown in a popup, because they can't fly to a
                // balance.
                Chance.Seed(2);
                End(game);
                game.Play(1.5f);
            },
            static () =>
                Deal(["bell", "cocoa", "bell", "cocoa", "bell"], ["mitten", "cane", "mitten", "cane", "mitten"], 2)
        );
        Snowman(
            "poker-lost",
            End,
            static () =>
                Deal(["bell", "bell", "cocoa", "star", "cookie"], ["mitten", "mitten", "mitten", "cane", "cane"])
        );
    }

    static void Sit(TestGame game)
    {
        game.Tap("play");
        game.Play(1.5f);
    }

    /// <summary>Deals fixed cards for a page.</summary>
    static void Deal(List<string> player, List<string> bot, int pack = 0)
    {
        PokerGameManager.instance.Deal(pack);
        PokerGameManager.instance.Round.Player = player;
        PokerGameManager.instance.Round.Bot = bot;
    }

    static void End(TestGame game)
    {
        Sit(game);
        game.Play(1.5f);
        foreach (
            var card in Scenes.FindAll<PokerCard>().Where(static card => card is { IsPlayer: true, isSelect: false })
        )
            game.Tap(card.Object.Name);
        game.Tap("draw");
        game.Play(6);
    }

    void Snowman(string page, Action<TestGame> play, Action? prepare = null) =>
        Page(
            page,
            () =>
            {
                TestGame.BeginOn(new DateTime(2026, 12, 14, 12, 0, 0, DateTimeKind.Utc));
                Preferences.Player = TestGame.SavedInDiner(12);
                Opening.Begin();
            },
            play: game =>
            {
                game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map of cafes");
                Chance.Seed(4);
                BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGameXmas, 25, "test");
                prepare?.Invoke();
                MiniGameManager.instance.ShowPopup();
                game.Play(1);
                play(game);
            }
        );
}
