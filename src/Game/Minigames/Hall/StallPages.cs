namespace Kettlorum.Game.Minigames;

/// <summary>
/// Screenshots for the developers' picture book: the button of the stall on the quay, the tokens for a day, and the
/// lessons for the first visit to each game.
/// </summary>
sealed class StallPages : Pages
{
    static readonly DateTime garden = new(2027, 2, 20, 6, 0, 0, DateTimeKind.Utc);
    static readonly DateTime cat = new(2027, 1, 20, 6, 0, 0, DateTimeKind.Utc);
    static readonly DateTime snowman = new(2026, 12, 14, 6, 0, 0, DateTimeKind.Utc);

    public StallPages()
    {
        Quay(
            "hall-button",
            garden,
            isKnown: true,
            static game =>
            {
                BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGame, 12, "test");
                GameManager.instance.GotoScene("StageMap");
                game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map again");
                game.Play(1);
            }
        );
        Quay(
            "brief-tokens",
            garden,
            isKnown: true,
            static game =>
            {
                game.EnterCafe(StageId.Usa);
                ScreenLevelMap.instance.MapWorld.SelectLevel(12);
                game.Play(2);
            }
        );
        Quay("lesson-hall", garden, isKnown: false, static game => game.Play(2));
        Quay(
            "lesson-rules",
            garden,
            isKnown: false,
            static game =>
            {
                game.PlayUntil(() => game.CanTap("hole 0"), what: "shown the stall");
                game.Tap("hole 0");
                game.Play(3);
            }
        );
        Quay("lesson-garden", garden, isKnown: false, static game => Follow(game, 4));
        Quay(
            "lesson-memory",
            cat,
            isKnown: false,
            static game =>
            {
                Follow(game, 4);
                game.Tap("replay");
                game.Play(4);
            }
        );
        Quay("lesson-poker", snowman, isKnown: false, static game => Follow(game, 3));
        Quay(
            "lesson-poker-cards",
            snowman,
            isKnown: false,
            static game =>
            {
                Follow(game, 3);
                game.Tap("replay_0");
                game.Play(4);
            }
        );
    }

    /// <summary>Follows the guide's instructions until the game itself is open.</summary>
    internal static void Follow(TestGame game, float seconds)
    {
        game.PlayUntil(() => game.CanTap("hole 0"), what: "shown the stall");
        game.Tap("hole 0");
        game.Play(3);
        game.Tap(new Vector2(0, 100));
        game.PlayUntil(() => game.CanTap("hole 1"), what: "shown how to begin");
        game.Tap("hole 1");
        game.Play(seconds);
    }

    void Quay(string page, DateTime day, bool isKnown, Action<TestGame> play) =>
        Page(
            page,
            () =>
            {
                TestGame.BeginOn(day);
                var saved = Preferences.Player = TestGame.SavedInDiner(12);
                if (!isKnown)
                    foreach (var guide in new[] { "MemoryGame", "PokerGame", "GardenGame" })
                        saved.Delete($"0__guide_{guide}");
                Opening.Begin();
            },
            play: game =>
            {
                game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map of cafes");
                play(game);
            }
        );
}
