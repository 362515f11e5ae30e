using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>Manages the guests of the merge game.</summary>
public sealed class MergeOrderAttentManager : OnePerScene<MergeOrderAttentManager>
{
    /// <summary>The guests, from top to bottom.</summary>
    public required IReadOnlyList<MergeOrderSlot> slots;

    /// <summary>Raised when a guest has been served and the next one has arrived.</summary>
    public event Action? onCompleteOrder;

    /// <summary>Returns true if any guest wants the element in this cell.</summary>
    public bool CanGiveElement(CellSTO cell) => slots.Any(slot => slot.HasProduct(cell.set_id, cell.element_id));

    internal void OnCompleteOrder()
    {
        if (MergeGridManager.instance.hasSpecialBlockedCells)
            MiniGameManager.instance.PlayFx("padlock-beat-loop");
        onCompleteOrder.Raise();
    }

    /// <summary>Makes the button of the topmost guest who can be served glow, and no other.</summary>
    internal void OfferNext()
    {
        var isFirst = true;
        foreach (var slot in slots)
        {
            slot.ShowServeButton(slot.IsReady && isFirst);
            isFirst &= !slot.IsReady;
        }
    }
}
