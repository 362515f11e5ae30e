using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>Hangs on balloons. Whoever taps it cooks for nothing for some minutes.</summary>
public sealed class MergeSupplies : GridInteractableElement, ISpecialElement
{
    const string Tag = "source_event";

    /// <summary>What was merged when it came. The grander that was, the longer it lasts.</summary>
    public CellSTO Unlock_Element { get; private set; }

    GridGroupData.LockCellsDTO ISpecialElement.Record => new(SpecialLockCellType.supplies, gridSTO, Unlock_Element);

    public void SetLockData(GridGroupData.LockCellsDTO special)
    {
        Unlock_Element = special.unlock_cell;
        pivote.Add(new Sprite("merge/supplies"));
        var refill = GetUnlimitedID(Unlock_Element);
        pivote.Display($"{BalanceManager.instance.GetUnlimitedRefill(refill)?.titleUnit}", 15, y: -20);
    }

    private protected override void _OnMouseClicked()
    {
        Grant(Unlock_Element, Object.WorldPosition);
        Board.RemoveElement(gridSTO, is_special_lock: true);
        Board.Save();
        ByeBye();
    }

    /// <summary>The player has the minutes at once.</summary>
    /// <param name="made">What was merged.</param>
    /// <param name="from">From where they fly, on the screen.</param>
    internal static void Grant(CellSTO made, Vector2 from)
    {
        BalanceManager.instance.ApplyUnlimited(GetUnlimitedID(made), Tag);
        ParticleRewardManager.instance.EmitFake(CurrencyId.Ingredients, from);
    }

    static BalanceManager.UnlimitedRefillId GetUnlimitedID(CellSTO made) =>
        MergeProductManager.Products.GetItem(made.set_id, made.element_id)?.tier switch
        {
            TierId.tier_4 => BalanceManager.UnlimitedRefillId.Ingredients10M,
            TierId.tier_5 => BalanceManager.UnlimitedRefillId.Ingredients15M,
            _ => BalanceManager.UnlimitedRefillId.Ingredients5M,
        };
}
