namespace Kettlorum.Game.Minigames;

/// <remarks>
/// This part finds elements by their ID alone, because no ID occurs in two lines. Elements that are tied to their cells
/// are counted separately.
/// </remarks>
public sealed partial class MergeGridManager
{
    /// <summary>The cells of all free elements by ID, in the order in which they appeared.</summary>
    readonly Dictionary<string, List<CellSTO>> elements_dict = [];

    /// <summary>The cells of all elements that are tied, by ID.</summary>
    readonly Dictionary<string, List<CellSTO>> elements_blocket_dict = [];

    /// <param name="element_id">The ID to look for.</param>
    /// <param name="value">The number of free elements with this ID.</param>
    public bool HasElement(string element_id, out int value) =>
        (value = elements_dict.GetValueOrDefault(element_id)?.Count ?? 0) > 0;

    /// <summary>Returns the first free elements with an ID: as many as asked for, or all if there are fewer.</summary>
    public IReadOnlyList<GridElement> GetElements(string element_id, int ammount) =>
        [.. elements_dict.GetValueOrDefault(element_id)?.Take(ammount).Select(GetElement).OfType<GridElement>() ?? []];

    void Register(CellSTO cell, bool is_lock)
    {
        var register = is_lock ? elements_blocket_dict : elements_dict;
        if (!register.TryGetValue(cell.element_id, out var cells))
            register[cell.element_id] = cells = [];
        cells.Add(cell);
    }

    void Unregister(CellSTO cell, bool wasLocked) =>
        (wasLocked ? elements_blocket_dict : elements_dict).GetValueOrDefault(cell.element_id)?.Remove(cell);

    /// <summary>Updates the cell of an element that has moved. The element keeps its place in the order.</summary>
    void Reregister(CellSTO cell, CellDTO place)
    {
        if (
            elements_dict.GetValueOrDefault(cell.element_id) is not { } cells
            || cells.IndexOf(cell) is not (>= 0 and var turn)
        )
            return;
        cells[turn] = cell with { pos_x = place.index_x, pos_y = place.index_y };
    }
}
