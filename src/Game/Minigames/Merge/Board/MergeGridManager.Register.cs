namespace Kettlorum.Game.Minigames;

/// <remarks>What stands on the board, by its id alone: no two lines have an element of the same id. Tied things are counted apart.</remarks>
public sealed partial class MergeGridManager
{
    /// <summary>The cells of all things, in the order in which they came.</summary>
    readonly Dictionary<string, List<CellSTO>> elements_dict = [];
    readonly Dictionary<string, List<CellSTO>> elements_blocket_dict = [];

    /// <param name="element_id">Which kind.</param>
    /// <param name="value">How many there are that are free.</param>
    public bool HasElement(string element_id, out int value) =>
        (value = elements_dict.GetValueOrDefault(element_id)?.Count ?? 0) > 0;

    /// <summary>The first so many, or all that there are.</summary>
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

    /// <summary>Notes that a thing stands elsewhere now. It keeps its turn.</summary>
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
