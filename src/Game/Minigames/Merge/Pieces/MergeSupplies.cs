using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>Supplies that hang from balloons. If the player taps them, ingredients are free for some minutes.</summary>
public sealed class MergeSupplies : GridInteractableElement, ISpecialElement
{
    const string Tag = "source_event";

    /// <summary>
    /// The product whose merge has left the supplies behind. The higher its tier, the longer ingredients are free.
    /// </summary>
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

    /// <summary>Makes ingredients free for some minutes, starting immediately.</summary>
    /// <param name="product">The product that the merge has made.</param>
    /// <param name="from">The screen position from which the supplies fly.</param>
    internal static void Grant(CellSTO product, Vector2 from)
    {
        BalanceManager.instance.ApplyUnlimited(GetUnlimitedID(product), Tag);
        ParticleRewardManager.instance.EmitFake(CurrencyId.Ingredients, from);
    }

    static BalanceManager.UnlimitedRefillId GetUnlimitedID(CellSTO product) =>
        MergeProductManager.Products.GetItem(product.set_id, product.element_id)?.tier switch
        {
            TierId.tier_4 => BalanceManager.UnlimitedRefillId.Ingredients10M,
            TierId.tier_5 => BalanceManager.UnlimitedRefillId.Ingredients15M,
            _ => BalanceManager.UnlimitedRefillId.Ingredients5M,
        };
}
