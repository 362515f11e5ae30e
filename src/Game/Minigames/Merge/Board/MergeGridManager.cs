using System.Text.Json.Serialization;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// The merge board: which thing stands in which cell. All that comes, goes or moves there does so through it. What stands on it can be asked for by
/// kind (MergeGridManager.Register.cs); what flies, is chosen, or pulls at its like when nobody does anything stands in MergeGridManager.Moves.cs.
/// </summary>
public sealed partial class MergeGridManager : OnePerScene<MergeGridManager>
{
    /// <summary>A cell, and what is in it.</summary>
    /// <param name="pos_x">Column, from the left.</param>
    /// <param name="pos_y">Row, from below.</param>
    /// <param name="element_id">Which product or piece.</param>
    /// <param name="set_id">Of which line.</param>
    [method: JsonConstructor]
    public readonly record struct CellSTO(
        int pos_x,
        int pos_y,
        [property: JsonPropertyOrder(1)] string element_id,
        string set_id
    );

    /// <summary>One cell of the board.</summary>
    public sealed class CellDTO(int index_x, int index_y)
    {
        /// <summary>The middle of the cell, on the board.</summary>
        public readonly Vector2 position = new((index_x + .5f) * CellSize, (index_y + .5f) * CellSize);

        public int index_x { get; } = index_x;
        public int index_y { get; } = index_y;

        /// <summary>Null while it is free.</summary>
        public GridElement? Element { get; private set; }

        public bool Used() => Element is not null;

        internal void SetInitElement(GridElement element, CellSTO cell, bool is_locked)
        {
            Element = element;
            element.SetData(cell, position, is_locked);
        }

        internal void SetElement(GridElement element)
        {
            Element = element;
            element.SwitchCellData(index_x, index_y, position);
        }

        internal void RemoveElement() => Element = null;
    }

    internal const float CellSize = 56;

    /// <summary>Laid before anybody looks at what stands on it.</summary>
    public override int Order => -1;

    readonly GridGroupData grid_group = MergeTable.Board;

    CellDTO[,] grid_data = new CellDTO[0, 0];

    /// <summary>Holds all that stands on the board. Its own place is the lower left corner.</summary>
    public required SceneObject GridContainer;

    public int size_x => grid_data.GetLength(0);
    public int size_y => grid_data.GetLength(1);

    public int CurrentCellsUsed { get; private set; }

    /// <summary>Lids, padlocks, bubbles and supplies.</summary>
    public int SpecialblockedCells { get; private set; }

    /// <summary>As long as there is one, the pot gives only the plainest things, and merging leaves nothing behind.</summary>
    public bool hasSpecialBlockedCells => SpecialblockedCells > 0;

    public bool hasBubbleItem { get; private set; }

    public bool BuildComplete { get; private set; }

    bool isBusy => CurrentCellsUsed == grid_data.Length;

    /// <summary>Something stands on the board that did not before, or has left it.</summary>
    public event Action<CellSTO>? onCreateElement,
        onRemoveElement;

    protected override void Started()
    {
        MergeTwoManager.instance.onMerged += OnMerge;
        BuildGrid(grid_group.Init());
        WatchForRest();
    }

    void BuildGrid(GridGroupData.GridContentData content)
    {
        grid_data = new CellDTO[grid_group.size_x, grid_group.size_y];
        for (var x = 0; x < size_x; x++)
        for (var y = 0; y < size_y; y++)
            grid_data[x, y] = new(x, y);
        foreach (var cell in content.cells.Where(IsFree))
            BuildElementCellGrid(cell, is_lock: false, isJustMerge: false);
        foreach (var cell in content.cells_lock.Where(IsFree))
            BuildElementCellGrid(cell, is_lock: true, isJustMerge: false);
        foreach (var special in content.cells_special_lock.Where(special => IsFree(special.cell)))
            BuildElementSpecialLockedCellGrid(special);
        BuildComplete = true;
    }

    /// <summary>Two things in one cell, or one beside the board, can only come out of a damaged save.</summary>
    bool IsFree(CellSTO cell) => IsValidIndex(cell.pos_x, cell.pos_y) && !GetCellDTO(cell).Used();

    /// <summary>Puts something into a free cell. Null for what there is not.</summary>
    public GridElement? BuildElementCellGrid(CellSTO cell, bool is_lock, bool isJustMerge)
    {
        if (MergeResourcesManager.GetElementSpawn(cell.set_id, cell.element_id) is not { } template)
            return null;
        var element = SceneObject.Build<GridElement>(cell.element_id, template, GridContainer);
        element.SetPreData(
            cell.set_id,
            cell.element_id,
            MergeResourcesManager.GetIcoSpawner(cell.set_id, cell.element_id)
        );
        GetCellDTO(cell).SetInitElement(element, cell, is_lock);
        CurrentCellsUsed++;
        Register(cell, is_lock);
        element.IsMergeElement(isJustMerge);
        if (isJustMerge)
            RegisterAction();
        onCreateElement.TellEach(cell);
        return element;
    }

    /// <summary>Puts something into a free cell that comes flying from elsewhere.</summary>
    /// <param name="cell">Where it will stand.</param>
    /// <param name="position">Where it is now, on the board.</param>
    public GridElement? SpawnElement(CellSTO cell, Vector2 position)
    {
        var element = BuildElementCellGrid(cell, is_lock: false, isJustMerge: false);
        element?.Object.Position = position;
        RegisterAction();
        return element;
    }

    /// <summary>Lids, padlocks, bubbles and supplies: they are asked for by nobody.</summary>
    public void BuildElementSpecialLockedCellGrid(GridGroupData.LockCellsDTO special)
    {
        if (MergeResourcesManager.GetExtraElementSpawn(special.cell.element_id) is not { } template)
            return;
        var element = SceneObject.Build<GridElement>(special.cell.element_id, template, GridContainer);
        if (element is ISpecialElement piece)
            piece.SetLockData(special);
        GetCellDTO(special.cell).SetInitElement(element, special.cell, is_locked: element is GridElementSpecialLock);
        hasBubbleItem |= special.typeLocked == SpecialLockCellType.bubble;
        CurrentCellsUsed++;
        SpecialblockedCells++;
    }

    /// <summary>The cell is free again. Whoever stood there sees to himself.</summary>
    public void RemoveElement(CellSTO cell, bool is_special_lock = false)
    {
        var place = GetCellDTO(cell);
        var wasLocked = place.Element is { IsLocked: true };
        place.RemoveElement();
        if (is_special_lock)
            SpecialblockedCells--;
        CurrentCellsUsed--;
        RegisterAction();
        Unregister(cell, wasLocked);
        onRemoveElement.TellEach(cell);
    }

    public void RemoveBubbleItem(CellSTO cell)
    {
        hasBubbleItem = false;
        RemoveElement(cell, is_special_lock: true);
    }

    /// <summary>What a merge leaves behind, besides what it makes.</summary>
    /// <param name="cell">Is free now.</param>
    /// <param name="unlockElement">The same cell, with what was made.</param>
    /// <param name="actionID">One of those of <see cref="MergeTwoManager"/>.</param>
    /// <param name="origin_pos">From where it flies, on the screen.</param>
    public void SpawnExtraElement(CellSTO cell, CellSTO unlockElement, string actionID, Vector2 origin_pos)
    {
        switch (actionID)
        {
            case MergeTwoManager.BUBBLE_EXTRA:
                cell = cell with { set_id = "", element_id = MergeResourcesManager.Bubble };
                BuildElementSpecialLockedCellGrid(new(SpecialLockCellType.bubble, cell, unlockElement));
                break;
            case MergeTwoManager.SUPPLIES_EXTRA:
                MergeSupplies.Grant(unlockElement, origin_pos);
                break;
            default:
                return;
        }
        onCreateElement.TellEach(cell);
    }

    /// <summary>Puts something where it was dropped. What stands there changes places with it, if it may move.</summary>
    public bool SwitchCellElements(GridElement origin_element, CellSTO target_cell_STO)
    {
        var from = GetCellDTO(origin_element.gridSTO);
        var to = GetCellDTO(target_cell_STO);
        var other = to.Element;
        if (other is { } && !other.CanMove())
            return false;
        Reregister(origin_element.gridSTO, to);
        if (other is { })
            Reregister(other.gridSTO, from);
        from.RemoveElement();
        to.SetElement(origin_element);
        if (other is { })
            from.SetElement(other);
        Save();
        return true;
    }

    public CellDTO GetCellDTO(CellSTO cell) => grid_data[cell.pos_x, cell.pos_y];

    public GridElement? GetElement(CellSTO cell) => GetCellDTO(cell).Element;

    public bool IsValidIndex(int pos_x, int pos_y) => pos_x >= 0 && pos_x < size_x && pos_y >= 0 && pos_y < size_y;

    /// <summary>Of all free cells the one nearest to what is chosen; of equally near ones the lowest, then the leftmost. Null when there is none.</summary>
    public CellDTO? GetCellEmpty()
    {
        if (isBusy || currentElement is not { } chosen)
            return null;
        var place = GridContainer.ToLocal(chosen.Object.WorldPosition);
        return (
            from cell in grid_data.Cast<CellDTO>()
            where !cell.Used()
            orderby cell.index_y, cell.index_x
            select cell
        ).MinBy(cell => Vector2.DistanceSquared(cell.position, place));
    }

    /// <summary>The cell in which a point of the board lies. Null beside the board.</summary>
    public CellDTO? ConvertPosToIndex(Vector2 position)
    {
        var x = (int)MathF.Round(position.X / CellSize - .5f);
        var y = (int)MathF.Round(position.Y / CellSize - .5f);
        return IsValidIndex(x, y) ? grid_data[x, y] : null;
    }

    /// <summary>A guest wants something else: what he wants lights up.</summary>
    internal void MarkWanted()
    {
        foreach (var cell in grid_data)
            (cell.Element as MergeProduct)?.CheckGiveElement();
    }

    /// <summary>Together with all else that has changed in this frame.</summary>
    public void Save() => GridGroupData.Save(grid_data);
}
