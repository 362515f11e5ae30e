using System.Text.Json.Serialization;
using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>The layout of a new merge board, and methods that load and save the player's board.</summary>
public sealed class GridGroupData
{
    /// <summary>
    /// The saved form of something on the board that isn't a product: a lid, a padlock, a bubble or supplies.
    /// </summary>
    /// <param name="typeLocked">The kind of element.</param>
    /// <param name="unlock_cell">The product inside the element.</param>
    /// <param name="levelUnlock">For a padlock: how many guests must have been served before it opens.</param>
    public sealed record LockCellsDTO(
        SpecialLockCellType typeLocked,
        CellSTO cell,
        CellSTO unlock_cell,
        int levelUnlock = 0
    );

    public sealed class GridContentData
    {
        /// <summary>Elements that the player can move.</summary>
        public List<CellSTO> cells = [];

        /// <summary>Elements that are tied to their cells.</summary>
        public List<CellSTO> cells_lock = [];

        public List<LockCellsDTO> cells_special_lock = [];
    }

    public int size_x = 7;
    public int size_y = 9;

    /// <summary>The contents of a new board.</summary>
    public GridContentData init_data = new();

    static MergeGameManager Game => MergeGameManager.instance;

    /// <summary>Returns what's on the board when the player opens it.</summary>
    internal GridContentData Init()
    {
        var save = Game.save_data;
        if (save.resetTable)
        {
            save.resetTable = false;
            save.table_saveData = init_data;
            Game.SaveData();
        }
        // The age of a bubble isn't saved, so bubbles don't survive a restart of the game.
        if (Game.FisrtLoad)
            save.table_saveData.cells_special_lock.RemoveAll(static special =>
                special.typeLocked == SpecialLockCellType.bubble
            );
        return save.table_saveData;
    }

    internal static void Save(CellDTO[,] grid)
    {
        Game.save_data.table_saveData = ConvertData(grid);
        Game.SaveData();
    }

    static GridContentData ConvertData(CellDTO[,] grid)
    {
        var content = new GridContentData();
        foreach (var cell in grid)
        {
            if (cell.Element is not { } element)
                continue;
            if (element is ISpecialElement special)
                content.cells_special_lock.Add(special.Record);
            else
                (element.IsLocked ? content.cells_lock : content.cells).Add(element.gridSTO);
        }
        return content;
    }
}

/// <summary>An element that isn't a product, but may contain one.</summary>
interface ISpecialElement
{
    /// <summary>The form in which the element is saved.</summary>
    GridGroupData.LockCellsDTO Record { get; }

    void SetLockData(GridGroupData.LockCellsDTO special);
}
