using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>A product on the board. It lights up when a guest wants it.</summary>
public sealed class MergeProduct : GridInteractableElement
{
    const float AppearSeconds = .35f;
    const float GoSeconds = .3f;

    public override void SetData(CellSTO grid_sto, Vector2 position, bool is_locked)
    {
        base.SetData(grid_sto, position, is_locked);
        if (MergeProductManager.Products.Is_MaxTier(set_id, element_id))
            Object.Find("back")!.AddChild("shine").Add(new Sprite("merge/shine"));
        CheckGiveElement();
    }

    /// <summary>Updates whether the product lights up. Call this when the guests' orders have changed.</summary>
    public void CheckGiveElement()
    {
        if (!IsLocked)
            stateController?.SetGiveElement(MergeOrderAttentManager.instance.CanGiveElement(gridSTO));
    }

    public override bool Merge() => current_merge is { } place && MergeTwoManager.instance.MergeProducts(this, place);

    public override void IsMergeElement(bool isJustMerge)
    {
        if (!isJustMerge || IsLocked)
            return;
        Object.Scale = new(.4f);
        Object.ScaleTo(1, AppearSeconds).WithEase(Ease.OutBack);
    }

    /// <summary>Shows the product shrinking after the player has thrown it away.</summary>
    public void Delete()
    {
        canMove = false;
        DisableStates();
        Tweens.Kill(Object);
        Object.ScaleTo(0, GoSeconds).WithEase(Ease.InBack).Then(ByeBye);
    }
}
