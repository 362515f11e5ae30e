using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>Decides what happens when an element is dropped onto another one, and what a merge leaves behind.</summary>
public sealed class MergeTwoManager : OnePerScene<MergeTwoManager>
{
    public const string NOTHING_EXTRA = "NOTHING_EXTRA";
    public const string BUBBLE_EXTRA = "BUBBLE_EXTRA";
    public const string SUPPLIES_EXTRA = "SUPPLIES_EXTRA";

    const float SuppliesWeight = .33f;

    static MergeGridManager Board => MergeGridManager.instance;
    static MergeProductCollection Products => MergeProductManager.Products;

    /// <summary>Raised when two elements have merged, with the cell of the resulting element.</summary>
    public event Action<CellSTO>? onMerged;

    /// <summary>
    /// The cell under a dragged element, or null if that's the element's own cell or outside the board.
    /// </summary>
    public CellSTO? NewMergeOption(GridElement element)
    {
        if (Board.ConvertPosToIndex(element.Object.Position) is not { } place || place.Element == element)
            return null;
        return place.Element?.gridSTO ?? new(place.index_x, place.index_y, "", "");
    }

    /// <summary>
    /// Merges two products of the same kind into the next product of their line, and unlocks that one. The merge may
    /// leave an extra in the cell that becomes free. Returns false if the products can't be merged.
    /// </summary>
    public bool MergeProducts(GridInteractableElement first, CellSTO gridSTO)
    {
        if (!CanMerge(first, gridSTO))
            return false;
        var origin = first.gridSTO;
        var position = first.Object.WorldPosition;
        var next = gridSTO with { element_id = Products.GetNextTierId(first.set_id, first.element_id) };
        Products.TryUnlock(next.set_id, next.element_id);
        Merge(first, gridSTO, next);
        if (CanSpawnExtraElement(next, out var action))
            Board.SpawnExtraElement(origin, origin with { element_id = next.element_id }, action, position);
        Board.Save();
        return true;
    }

    static bool CanMerge(GridInteractableElement first, CellSTO gridSTO) =>
        Board.GetElement(gridSTO) is { } other
        && other != first
        && other.gridSTO.element_id == first.element_id
        && !Products.Is_MaxTier(first.set_id, first.element_id);

    void Merge(GridInteractableElement first, CellSTO gridSTO, CellSTO next)
    {
        var second = Board.GetElement(gridSTO)!;
        first.OnMerged(true);
        second.OnMerged(true);
        Board.BuildElementCellGrid(next, is_lock: false, isJustMerge: true);
        MiniGameManager.instance.PlayFx($"{Products.GetItem(next.set_id, next.element_id)?.tier}");
        onMerged.Raise(next);
    }

    /// <summary>
    /// Chooses at random which extra a merge leaves behind. Returns false if it leaves none. There are no extras while
    /// there's a lid, a padlock, a bubble or supplies on the board, so there's never more than one bubble.
    /// </summary>
    static bool CanSpawnExtraElement(CellSTO merged, out string action_id)
    {
        List<string> options = [NOTHING_EXTRA];
        if (Products.GetItem(merged.set_id, merged.element_id) is { } product && !Board.hasSpecialBlockedCells)
        {
            if (product.BubblesSpawn)
                options.Add(BUBBLE_EXTRA);
            if (product.SupplieSpawn)
                options.Add(SUPPLIES_EXTRA);
            action_id = new WeightedRandomSelector<string>(
                options,
                option => GetProbExtraItem(option, product.tier)
            ).Select(1)[0];
        }
        else
            action_id = NOTHING_EXTRA;
        return action_id != NOTHING_EXTRA;
    }

    static float GetProbExtraItem(string extraID, TierId tierId) =>
        extraID switch
        {
            BUBBLE_EXTRA => MergeGameManager.instance.GetBubbleProb(tierId),
            NOTHING_EXTRA => MergeGameManager.instance.GetSuppliesProb(tierId),
            _ => SuppliesWeight,
        };
}
