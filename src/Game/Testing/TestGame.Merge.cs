using static Kettlorum.Game.Minigames.GridGroupData;
using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Testing;

/// <remarks>
/// Plays the merge game. Its board is written as text, from the top row down: "wheat" is an item, "~wheat" an item that
/// is tied up, "#" a lid with wheat under it, "2" a padlock that opens after two guests, "@bubble/robot" a bubble with
/// a robot in it, and "." an empty cell.
/// </remarks>
public partial class TestGame
{
    /// <summary>The centre of a cell, in screen coordinates.</summary>
    public static Vector2 Cell(int x, int y) =>
        MergeGridManager.instance.GridContainer.ToWorld(new((x + .5f) * CellSize, (y + .5f) * CellSize));

    /// <summary>Presses at one point, moves to another, and releases.</summary>
    public void Drag(Vector2 from, Vector2 to)
    {
        Pointer.ReportPress(from);
        Frame();
        for (var share = .25f; share <= 1; share += .25f)
        {
            Pointer.ReportMove(Vector2.Lerp(from, to, share));
            Frame();
        }
        Pointer.ReportRelease(to);
        Frame();
        Pointer.ReportLeave();
    }

    /// <summary>Taps the pot that produces new items.</summary>
    public void TapPot() => Tap(MergeMiniGameWindow.instance.GeneratorStatic.Object.WorldPosition);

    /// <summary>
    /// Does the first steps of the merge game's lesson: goes to the stall (1), opens the box (2), taps the pot (3),
    /// merges twice (4 and 5), and serves a guest (6).
    /// </summary>
    /// <param name="steps">How many of these steps to do.</param>
    public void LearnMerging(int steps)
    {
        PlayUntil(() => CanTap("hole 0"), what: "the button that leads to the stall");
        Play(1);
        if (steps == 0)
            return;
        Tap("hole 0");
        Play(3);
        Tap(default(Vector2));
        PlayUntil(() => CanTap("hole 1"), what: "the closed box");
        Play(1);
        if (steps == 1)
            return;
        Tap("hole 1");
        Play(2.5f);
        if (steps == 2)
            return;
        TapPot();
        Play(1.6f);
        for (var x = 1; x <= 2 && steps > x + 2; x++)
        {
            Drag(Cell(x, 2), Cell(x + 1, 2));
            Play(1.6f);
        }
        if (steps < 6)
            return;
        Tap("guest 1/serve");
        PlayUntil(static () => !GuideManager.instance.is_show, what: "the end of the lesson");
    }

    /// <summary>
    /// Saves a board that the merge game will show when it's opened next. One of the prizes on its progress bar has
    /// already been won.
    /// </summary>
    /// <param name="board">The rows of the board, from the top down. If it's empty, nothing is changed.</param>
    /// <param name="orders">What each guest wants, for example "teddy duck".</param>
    public static void LayBoard(string board, params ReadOnlySpan<string> orders)
    {
        if (board.Length == 0)
            return;
        // Reading this property clears it. If it was still set when the game opens, the game would remove all bubbles
        // from the board.
        _ = MergeGameManager.instance.FisrtLoad;
        var save = MergeGameManager.instance.save_data;
        save.resetTable = false;
        save.currentItemsCompleteProgressBar = 1;
        save.currentValueTargetProgressBar = 14;
        var table = save.table_saveData = new();
        var rows = board.Split('\n');
        foreach (var (row, line) in rows.Index())
        foreach (var (x, cell) in line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index())
            Lay(table, x, rows.Length - 1 - row, cell);
        save.fixed_orders.Clear();
        for (var guest = 0; guest < orders.Length; guest++)
            save.SetFixedOrder(orders[guest].Split(' ').Select(static id => (Product(id), 1)), guest);
        MergeGameManager.instance.SaveData();
    }

    static void Lay(GridContentData table, int x, int y, string cell)
    {
        switch (cell[0])
        {
            case '.':
                break;
            case '~':
                table.cells_lock.Add(Filled(cell[1..]));
                break;
            case '#':
                table.cells_special_lock.Add(
                    new(SpecialLockCellType.block, Piece(MergeResourcesManager.Lid), Filled("wheat"))
                );
                break;
            case '@' when cell[1..].Split('/') is [var lockType, var content]:
                table.cells_special_lock.Add(
                    new(Enum.Parse<SpecialLockCellType>(lockType), Piece(lockType), Filled(content))
                );
                break;
            case >= '0' and <= '9':
                table.cells_special_lock.Add(
                    new(SpecialLockCellType.level, Piece(MergeResourcesManager.Padlock), Filled("bean"), cell[0] - '0')
                );
                break;
            default:
                table.cells.Add(Filled(cell));
                break;
        }

        CellSTO Piece(string id) => new(x, y, id, "");
        CellSTO Filled(string id) => new(x, y, id, Product(id).set_id);
    }

    static MergeProductDTO Product(string id) =>
        MergeProductManager.Products.GetItem(MergeProductManager.Products.GetSetID(id), id)
        ?? throw new ArgumentException($"The merge game has no item '{id}'.");
}
