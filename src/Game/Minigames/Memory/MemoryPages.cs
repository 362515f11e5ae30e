namespace Kettlorum.Game.Minigames;

/// <summary>
/// Screenshots for the developers' picture book: the cat's card game, from its title page to a finished board.
/// </summary>
sealed class MemoryPages : Pages
{
    const int Pairs = 6;

    public MemoryPages()
    {
        Cat("memory-title", static _ => { });
        Cat("memory-first", Sit);
        Cat(
            "memory-play",
            static game =>
            {
                Fill(game);
                Turn(game, 6, 9);
            }
        );
        Cat(
            "memory-pair",
            static game =>
            {
                Fill(game);
                MiniGameManager.instance.IsTutoActive = true;
                Turn(game, 8, 11);
            }
        );
        // A board with five tries from the market boat.
        Cat(
            "memory-event-shop",
            static game =>
            {
                Sit(game);
                Turn(game, 2, 11);
            },
            static () =>
            {
                MemoryGameManager.instance.AddMoves("xmas", 5);
                PopupManager.instance.ShowPopup<PopupMemoryGame>(
                    PopupId.MemoryGame,
                    static popup => popup.Init("xmas", 5, new(CurrencyId.Gems, 20))
                );
            }
        );
        Cat("memory-over", FeedAll);
    }

    static void Sit(TestGame game)
    {
        game.Tap("play");
        game.Play(1.5f);
    }

    static void Fill(TestGame game)
    {
        Sit(game);
        game.Tap("replay");
        game.Play(1.5f);
    }

    /// <summary>Turns all pairs one after the other, and takes the prizes.</summary>
    static void FeedAll(TestGame game)
    {
        Fill(game);
        for (var pair = 0; pair < Pairs; pair++)
        {
            Turn(game, 2 * pair, 2 * pair + 1);
            game.Play(3);
            game.PlayUntil(
                () =>
                {
                    if (game.CanTap("claim"))
                        game.Tap("claim");
                    return pair < Pairs - 1 ? game.CanTap($"card {2 * pair + 2}") : !game.CanTap("claim");
                },
                what: "the table again"
            );
            game.Play(1);
        }
        game.Play(4);
    }

    static void Turn(TestGame game, int one, int other)
    {
        game.Tap($"card {one}");
        game.Play(.4f);
        game.Tap($"card {other}");
        game.Play(.8f);
    }

    void Cat(string page, Action<TestGame> play, Action? open = null) =>
        Page(
            page,
            () =>
            {
                TestGame.BeginOn(new DateTime(2027, 1, 20, 6, 0, 0, DateTimeKind.Utc));
                Preferences.Player = TestGame.SavedInDiner(12);
                Opening.Begin();
            },
            play: game =>
            {
                game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map of cafes");
                Chance.Seed(4);
                BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGameHall, 14, "test");
                if (open is null)
                    MiniGameManager.instance.ShowPopup();
                else
                    open();
                game.Play(1);
                play(game);
            }
        );
}
