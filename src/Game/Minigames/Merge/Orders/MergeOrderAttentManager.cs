using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>All guests of the merge game together.</summary>
public sealed class MergeOrderAttentManager : OnePerScene<MergeOrderAttentManager>
{
    /// <summary>The guests, from the top down.</summary>
    public required IReadOnlyList<MergeOrderSlot> slots;

    /// <summary>One more guest was served, and the next is there.</summary>
    public event Action? onCompleteOrder;

    /// <summary>Somebody wants one of these.</summary>
    public bool CanGiveElement(CellSTO cell) => slots.Any(slot => slot.HasProduct(cell.set_id, cell.element_id));

    internal void OnCompleteOrder()
    {
        if (MergeGridManager.instance.hasSpecialBlockedCells)
            MiniGameManager.instance.PlayFx("padlock-beat-loop");
        onCompleteOrder.TellEach();
    }

    /// <summary>Lets the uppermost guest glow who can be served, and no other.</summary>
    internal void OfferNext()
    {
        var isFirst = true;
        foreach (var slot in slots)
        {
            slot.OfferServe(slot.IsReady && isFirst);
            isFirst &= !slot.IsReady;
        }
    }
}
