/*
 * Registers staged states of the merge game, each under a page name with a setup and a script of
 * taps. The helpers nest: Open lays a board and opens the box, Box unlocks the minigame and shows
 * its popup, and Map starts the game from a prepared save and waits for the map. A page's own
 * script runs last, so it can rely on what these helpers have done.
 */
namespace Kettlorum.Game.Minigames;

/// <summary>
/// Screenshots for the developers' picture book: the merge game, which takes place in a toy box. They show the closed
/// box, the open box, and everything that may happen on its board.
/// </summary>
sealed class MergePages : Pages
{
    /// <summary>A board as it may look after a while, for <see cref="TestGame.LayBoard"/>.</summary>
    const string Afternoon = """
        # # # 4 # # #
        # # ~robot # ~pie # #
        # ~teapot . . teapot ~frappe #
        ~cake . teddy mill . . 2
        . tulip . . pie . .
        bean . wheat . wheat . seed
        . duck . muffin . bee .
        sprout . scoop . . . top
        . . . . . . .
        """;

    /// <summary>
    /// Has every product that eveningWishes asks for, and two pairs, the teacups and the muffins.
    /// </summary>
    const string Evening = """
        . . . . . . .
        . . . . tulip . .
        . . cake . . carousel .
        . . . . . . .
        . . filter . . @supplies/pretzel .
        teacup . teacup . drum . duck
        . . . muffin . . .
        honey . scoop . muffin . .
        . bee @bubble/robot . . . top
        """;

    /// <summary>
    /// Names 50 different products, so no two match, and leaves 13 of the 63 cells for the pot to
    /// fill.
    /// </summary>
    const string Full = """
        bean seed wheat marble sugar tulip duck
        spoon cup top bee can scoop drum
        teapot loaf mill sprout kite pie teddy
        block honey flour jug moka croissant tin
        horse tree dough teabag fountain robot cake
        filter teacup samovar pretzel birdhouse frappe stand
        muffin carousel candles kettle machine wedding greenhouse
        cart . . . . . .
        """;

    /// <summary>
    /// Each string is one guest's order, with spaces between the products. Afternoon has the first
    /// guest's teddy and duck, which "merge-serve" needs, but no cup for the second guest.
    /// </summary>
    static readonly string[] wishes = ["teddy duck", "pie cup tulip", "robot"];
    static readonly string[] eveningWishes = ["muffin honey", "filter drum top", "carousel"];

    public MergePages()
    {
        ShowBoard();
        ShowGuests();
        ShowWayAndEnd();
        // Steps 0 to 5 match what the lesson points at: the stall, the title page's button, the
        // pot, the two merges and the guest.
        for (var step = 0; step < 6; step++)
            Lesson(step);
    }

    void ShowBoard()
    {
        // Cells count from 0, columns from the left and rows from the bottom, so (3, 2) is the
        // muffin in Afternoon.
        Open("merge-board", Afternoon, wishes, static game => game.Tap(TestGame.Cell(3, 2)));
        Open("merge-fresh", "", []);
        Open(
            "merge-locks",
            Afternoon,
            wishes,
            static game =>
            {
                // Moves one wheat to the empty cell (3, 6), then drops the other on it, so that
                // they merge right below the # at (3, 7).
                game.Drag(TestGame.Cell(2, 3), TestGame.Cell(3, 6));
                game.Drag(TestGame.Cell(4, 3), TestGame.Cell(3, 6));
                game.Play(.3f);
            }
        );
        // Cell (2, 0) is the bubble with the robot in the bottom row.
        Open("merge-extras", Evening, eveningWishes, static game => game.Tap(TestGame.Cell(2, 0)));
        Open("merge-hint", Evening, eveningWishes, static game => game.Play(4.5f));
        Open(
            "merge-full",
            Full,
            ["cup greenhouse", "drum", "wedding"],
            static game =>
            {
                // Each tap has to fill a cell, or this loop never ends, so the tokens from Box
                // must last for 13 products.
                while (MergeGridManager.instance.CurrentCellsUsed < 63)
                    game.TapPot();
                game.Play(1);
                // With no free cell left, this tap gets NoRoom instead of a product.
                game.TapPot();
                game.Play(.2f);
            }
        );
    }

    void ShowGuests()
    {
        Open("merge-serve", Afternoon, wishes, Tap(1.6f, "guest 1/serve"));
        Open(
            "merge-line",
            Afternoon,
            wishes,
            static game =>
            {
                game.Tap(TestGame.Cell(3, 2));
                game.Tap("drawer/info");
                game.Play(1);
            }
        );
        Open("merge-rules", Afternoon, wishes, Tap(1, "rules"));
        Open(
            "merge-exchange",
            Afternoon,
            wishes,
            static game =>
            {
                // Takes more than the 24 tokens that Box adds, so that the pot's next product is
                // too dear.
                BalanceManager.instance.SubstractCurrency(CurrencyId.TokenMiniGame, 99);
                game.TapPot();
                game.Play(1.5f);
            }
        );
    }

    void ShowWayAndEnd()
    {
        Map("merge-way", static game => game.Play(1));
        Box("merge-title", static _ => { });
        Box(
            "merge-end",
            static game =>
            {
                // The progress is set before the minigame ends, and Box shows the popup only after
                // both.
                MergeGameManager.instance.save_data.currentItemsCompleteProgressBar = 10;
                MergeGameManager.instance.save_data.currentValueTargetProgressBar = 145;
                MiniGameManager.instance.EndMinigame();
            },
            static game => OpenBox(game, 3)
        );
        Map(
            "merge-parade",
            static game =>
            {
                // Shown directly, because TryShowParade would need a served guest and an ended
                // season.
                PopupManager.instance.ShowPopup(static root => root.Add(new PopupEndEventMerge()));
                game.Play(3.2f);
            }
        );
    }

    /// <summary>Adds a page of the lesson for the first visit, up to a certain step.</summary>
    void Lesson(int step) => Map($"merge-lesson-{step}", game => game.LearnMerging(step), isFirst: true);

    void Open(string page, string board, string[] wishes, Action<TestGame>? play = null) =>
        Box(
            page,
            _ => TestGame.LayBoard(board, wishes),
            game =>
            {
                OpenBox(game, 1);
                play?.Invoke(game);
            }
        );

    static void OpenBox(TestGame game, float seconds)
    {
        game.Tap(PopupMiniGame.Play);
        game.Play(seconds);
    }

    /// <summary>
    /// Runs prepare before the popup appears, so that the popup finds the finished state, and play
    /// after it.
    /// </summary>
    void Box(string page, Action<TestGame> prepare, Action<TestGame>? play = null) =>
        Map(
            page,
            game =>
            {
                MiniGameManager.instance.TryUnlockMiniGame();
                BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGame, 24, "page");
                prepare(game);
                MiniGameManager.instance.ShowPopup();
                game.Play(1.5f);
                play?.Invoke(game);
            }
        );

    void Map(string page, Action<TestGame> play, bool isFirst = false) =>
        Page(
            page,
            () =>
            {
                var saved = Preferences.Player = TestGame.SavedInDiner(12);
                saved.Set("0__Gems", 36f);
                // Only lesson pages set 1. During a lesson, the taps of the other pages would be
                // limited to what it points at.
                saved.Set("0__guide_MiniGameGeneric", isFirst ? 1 : 0);
                Opening.Begin();
            },
            play: game =>
            {
                game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map of cafes");
                play(game);
            }
        );
}
