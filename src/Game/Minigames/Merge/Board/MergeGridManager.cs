using System.Text.Json.Serialization;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// The merge board. It stores which element is in which cell, so every element must be added, moved and removed through
/// this class. MergeGridManager.Register.cs finds elements by kind. MergeGridManager.Moves.cs handles the selection,
/// flying elements and hints.
/// </summary>
public sealed partial class MergeGridManager : OnePerScene<MergeGridManager>
{
    /// <summary>
    /// The position of a cell, and the IDs of the element in it. Saves contain the board in this form.
    /// </summary>
    /// <param name="pos_x">The column, from the left.</param>
    /// <param name="pos_y">The row, from the bottom.</param>
    /// <param name="element_id">The ID of the element in the cell.</param>
    /// <param name="set_id">The ID of the element's line, in which each element merges into the next.</param>
    [method: JsonConstructor]
    public readonly record struct CellSTO(
        int pos_x,
        int pos_y,
        [property: JsonPropertyOrder(1)] string element_id,
        string set_id
    );

    /// <summary>A cell of the board, with the object that's in it.</summary>
    public sealed class CellDTO(int index_x, int index_y)
    {
        /// <summary>The middle of the cell, in the board's coordinates.</summary>
        public readonly Vector2 position = new((index_x + .5f) * CellSize, (index_y + .5f) * CellSize);

        public int index_x { get; } = index_x;
        public int index_y { get; } = index_y;

        /// <summary>The element in the cell, or null if the cell is free.</summary>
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

    /// <summary>Starts early, so that the board is ready before other components look at it.</summary>
    public override int Order => -1;

    readonly GridGroupData grid_group = MergeTable.Board;

    CellDTO[,] grid_data = new CellDTO[0, 0];

    /// <summary>The parent of everything on the board. It's at the board's lower left corner.</summary>
    public required SceneObject GridContainer;

    public int size_x => grid_data.GetLength(0);
    public int size_y => grid_data.GetLength(1);

    public int CurrentCellsUsed { get; private set; }

    /// <summary>The number of cells with a lid, a padlock, a bubble or supplies.</summary>
    public int SpecialblockedCells { get; private set; }

    /// <summary>
    /// True while there's a lid, a padlock, a bubble or supplies on the board. As long as one of them is there, the pot
    /// only gives the simplest products, and merging leaves no extras behind.
    /// </summary>
    public bool hasSpecialBlockedCells => SpecialblockedCells > 0;

    public bool hasBubbleItem { get; private set; }

    public bool BuildComplete { get; private set; }

    bool isBusy => CurrentCellsUsed == grid_data.Length;

    /// <summary>Raised when an element has been added to the board, or removed from it.</summary>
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

    /// <summary>
    /// Returns false for a cell that's taken or outside the board. Only a damaged save can contain such a cell.
    /// </summary>
    bool IsFree(CellSTO cell) => IsValidIndex(cell.pos_x, cell.pos_y) && !GetCellDTO(cell).Used();

    /// <summary>Puts an element into a free cell. Returns null if there is no element with these IDs.</summary>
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
        onCreateElement.Raise(cell);
        return element;
    }

    /// <summary>
    /// Assigns a new element to a free cell, but shows it at another position, from which it can fly to the cell.
    /// </summary>
    /// <param name="position">Where the element is shown at first, in the board's coordinates.</param>
    public GridElement? SpawnElement(CellSTO cell, Vector2 position)
    {
        var element = BuildElementCellGrid(cell, is_lock: false, isJustMerge: false);
        element?.Object.Position = position;
        RegisterAction();
        return element;
    }

    /// <summary>
    /// Puts a lid, a padlock, a bubble or supplies into a free cell. They aren't registered by ID, because no guest
    /// ever asks for them.
    /// </summary>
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

    /// <summary>Frees a cell. The caller still has to destroy the element.</summary>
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
        onRemoveElement.Raise(cell);
    }

    public void RemoveBubbleItem(CellSTO cell)
    {
        hasBubbleItem = false;
        RemoveElement(cell, is_special_lock: true);
    }

    /// <summary>Adds the extra that a merge leaves behind: a bubble or supplies.</summary>
    /// <param name="cell">The cell that the merge has made free.</param>
    /// <param name="unlockElement">The same cell, with the product that the merge has made.</param>
    /// <param name="actionID">One of the constants of <see cref="MergeTwoManager"/>.</param>
    /// <param name="origin_pos">The screen position from which the extra flies.</param>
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
        onCreateElement.Raise(cell);
    }

    /// <summary>
    /// Puts an element into the cell where it was dropped. If there's another element, they swap places. Returns false
    /// if the other one can't move.
    /// </summary>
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

    /// <summary>
    /// The free cell that's nearest to the selected element, or null if there is none. If several are equally near,
    /// it's the lowest of them, and then the leftmost.
    /// </summary>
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

    /// <summary>The cell at a position on the board, or null outside the board.</summary>
    public CellDTO? ConvertPosToIndex(Vector2 position)
    {
        var x = (int)MathF.Round(position.X / CellSize - .5f);
        var y = (int)MathF.Round(position.Y / CellSize - .5f);
        return IsValidIndex(x, y) ? grid_data[x, y] : null;
    }

    /// <summary>
    /// Updates which products light up because a guest wants them. Called when a guest has placed a new order.
    /// </summary>
    internal void MarkWanted()
    {
        foreach (var cell in grid_data)
            (cell.Element as MergeProduct)?.CheckGiveElement();
    }

    /// <summary>Saves the board, together with everything else that has changed in this frame.</summary>
    public void Save() => GridGroupData.Save(grid_data);
}
