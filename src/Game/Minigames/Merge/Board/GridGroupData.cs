using System.Text.Json.Serialization;
using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>What stands where on a merge board: how it is first laid, and how the player has left it.</summary>
public sealed class GridGroupData
{
    /// <summary>Something that is no product.</summary>
    /// <param name="typeLocked">What it is.</param>
    /// <param name="cell">Where it stands.</param>
    /// <param name="unlock_cell">What is in it.</param>
    /// <param name="levelUnlock">How many guests a padlock waits for.</param>
    public sealed record LockCellsDTO(
        SpecialLockCellType typeLocked,
        CellSTO cell,
        CellSTO unlock_cell,
        int levelUnlock = 0
    );

    public sealed class GridContentData
    {
        /// <summary>Free things, and those that are tied.</summary>
        public List<CellSTO> cells = [];
        public List<CellSTO> cells_lock = [];

        public List<LockCellsDTO> cells_special_lock = [];
    }

    public int size_x = 7;
    public int size_y = 9;

    /// <summary>The board of a new game.</summary>
    public GridContentData init_data = new();

    static MergeGameManager Game => MergeGameManager.instance;

    /// <summary>What lies on the board when it is opened.</summary>
    internal GridContentData Init()
    {
        var save = Game.save_data;
        if (save.resetTable)
        {
            save.resetTable = false;
            save.table_saveData = init_data;
            Game.SaveData();
        }
        // Nobody knows how long they have been floating.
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

/// <summary>Stands on the board and is no product, but may hold one.</summary>
interface ISpecialElement
{
    /// <summary>How it lies in the save.</summary>
    GridGroupData.LockCellsDTO Record { get; }

    void SetLockData(GridGroupData.LockCellsDTO special);
}
