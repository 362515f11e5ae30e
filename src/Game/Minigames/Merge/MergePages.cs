using static Kettlorum.Game.GridGroupData;
using static Kettlorum.Game.MergeGridManager;

namespace Kettlorum.Game;

/// <summary>The toy box, shut and open, in all that may happen to it.</summary>
sealed class MergePages : Pages
{
    /// <summary>An afternoon's work: from the upper row down, as it lies on the board. Before a "~" it is tied, "#" is a lid, a number a padlock.</summary>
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

    public MergePages()
    {
        Box("merge-title", static _ => { });
        Open("merge-board", Afternoon, ["teddy duck", "pie cup tulip", "robot"], static game => game.Tap(At(3, 2)));
        Open("merge-fresh", "", []);
        Open("merge-locks", Afternoon, ["teddy duck", "pie cup tulip", "robot"], static game =>
        {
            game.Drag(At(4, 6), At(2, 6));
            game.Drag(At(2, 3), At(4, 3));
            game.Play(.35f);
        });
        Open("merge-extras", Evening, ["muffin honey", "filter drum top", "carousel"], static game => game.Tap(At(2, 0)));
        Open("merge-hint", Evening, ["muffin honey", "filter drum top", "carousel"], static game => game.Play(4.5f));
        Open("merge-full", Full, ["cup greenhouse", "drum", "wedding"], static game =>
        {
            while (MergeGridManager.instance.GetCellEmpty() is not null || MergeGridManager.instance.CurrentCellsUsed < 63) game.TapPot();
            game.TapPot();
            game.Play(.2f);
        });
        Open("merge-serve", Afternoon, ["teddy duck", "pie cup tulip", "robot"], static game =>
        {
            game.Tap("guest 1/serve");
            game.Play(1.6f);
        });
        Open("merge-line", Afternoon, ["teddy duck", "pie cup tulip", "robot"], static game =>
        {
            game.Tap(At(3, 2));
            game.Tap("drawer/info");
            game.Play(1);
        });
        Open("merge-rules", Afternoon, ["teddy duck", "pie cup tulip", "robot"], static game =>
        {
            game.Tap("rules");
            game.Play(1);
        });
        Open("merge-exchange", Afternoon, ["teddy duck", "pie cup tulip", "robot"], static game =>
        {
            BalanceManager.instance.SubstractCurrency(CurrencyId.TokenMiniGame, 99);
            game.TapPot();
            game.Play(1.5f);
        });
        Box("merge-end", static game =>
        {
            MergeGameManager.instance.save_data.currentItemsCompleteProgressBar = 10;
            MergeGameManager.instance.save_data.currentValueTargetProgressBar = 145;
            MiniGameManager.instance.EndMinigame();
        }, static game => OpenBox(game, 3));
        Map("merge-parade", static game =>
        {
            PopupManager.instance.ShowPopup(static root => root.Add(new PopupEndEventMerge()));
            game.Play(3.2f);
        });
    }

    /// <summary>The middle of a cell, on the screen.</summary>
    static Vector2 At(int x, int y) => MergeGridManager.instance.GridContainer.ToWorld(new((x + .5f) * CellSize, (y + .5f) * CellSize));

    void Open(string page, string board, string[] wishes, Action<TestGame>? play = null) => Box(page, _ => Lay(board, wishes), game =>
    {
        OpenBox(game, 1);
        play?.Invoke(game);
    });

    static void OpenBox(TestGame game, float seconds)
    {
        game.Tap(PopupMiniGame.Play);
        game.Play(seconds);
    }

    void Box(string page, Action<TestGame> prepare, Action<TestGame>? play = null) => Map(page, game =>
    {
        MiniGameManager.instance.TryUnlockMiniGame();
        BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGame, 24, "page");
        prepare(game);
        MiniGameManager.instance.ShowPopup();
        game.Play(1.5f);
        play?.Invoke(game);
    });

    void Map(string page, Action<TestGame> play) => Page(page, static () =>
    {
        var saved = Preferences.Player = TestGame.SavedInDiner(12);
        saved.Set("0__Gems", 36f);
        saved.Set("0__guide_MiniGameGeneric", 0);
        Opening.Begin();
    }, play: game =>
    {
        game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map of cafes");
        play(game);
    });

    /// <summary>Lays a board as it is written.</summary>
    static void Lay(string board, string[] wishes)
    {
        if (board.Length == 0) return;
        var save = MergeGameManager.instance.save_data;
        (save.resetTable, save.ordersComplete, save.currentItemsCompleteProgressBar, save.currentValueTargetProgressBar) = (false, 0, 1, 14);
        var table = save.table_saveData = new();
        foreach (var (row, line) in board.Split('\n').Index())
            foreach (var (x, what) in line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index()) Put(table, x, 8 - row, what);
        save.fixed_orders.Clear();
        foreach (var (guest, wish) in wishes.Index()) save.SetFixedOrder(wish.Split(' ').Select(static id => (Product(id), 1)), guest);
    }

    static void Put(GridContentData table, int x, int y, string what)
    {
        switch (what[0])
        {
            case '.': break;
            case '~': table.cells_lock.Add(Cell(what[1..])); break;
            case '#': table.cells_special_lock.Add(new(SpecialLockCellType.block, Piece(MergeResourcesManager.Lid), Cell("wheat"))); break;
            case '@' when what[1..].Split('/') is [var piece, var inside]:
                table.cells_special_lock.Add(new(Enum.Parse<SpecialLockCellType>(piece), Piece(piece), Cell(inside)));
                break;
            case >= '0' and <= '9': table.cells_special_lock.Add(new(SpecialLockCellType.level, Piece(MergeResourcesManager.Padlock), Cell("bean"), what[0] - '0')); break;
            default: table.cells.Add(Cell(what)); break;
        }

        CellSTO Piece(string id) => new(x, y, id, "");
        CellSTO Cell(string id) => new(x, y, id, Product(id).set_id);
    }

    static MergeProductDTO Product(string id) => MergeProductManager.Products.GetItem(MergeProductManager.Products.GetSetID(id), id) ?? throw new ArgumentException($"There is no '{id}'.");
}
