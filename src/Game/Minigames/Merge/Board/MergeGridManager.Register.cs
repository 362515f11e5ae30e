namespace Kettlorum.Game.Minigames;

/// <remarks>
/// This part finds elements by their ID. The ID of the line isn't needed, because an element's ID occurs in only one
/// line of products. Elements that are tied to their cells are counted separately.
/// </remarks>
public sealed partial class MergeGridManager
{
    /// <summary>
    /// The cells of all elements that aren't tied, by element ID, in the order in which the elements appeared.
    /// </summary>
    readonly Dictionary<string, List<CellSTO>> elements_dict = [];

    /// <summary>The cells of all elements that are tied to their cells, by element ID.</summary>
    readonly Dictionary<string, List<CellSTO>> elements_blocket_dict = [];

    /// <param name="value">The number of elements with this ID that aren't tied to their cells.</param>
    public bool HasElement(string element_id, out int value) =>
        (value = elements_dict.GetValueOrDefault(element_id)?.Count ?? 0) > 0;

    /// <summary>
    /// Returns up to <paramref name="ammount"/> elements with an ID, the oldest first. Tied elements aren't included.
    /// </summary>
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

    /// <summary>Updates the cell of an element that has moved. The element keeps its place in the list.</summary>
    void Reregister(CellSTO cell, CellDTO place)
    {
        if (
            elements_dict.GetValueOrDefault(cell.element_id) is not { } cells
            || cells.IndexOf(cell) is not (>= 0 and var index)
        )
            return;
        cells[index] = cell with { pos_x = place.index_x, pos_y = place.index_y };
    }
}
