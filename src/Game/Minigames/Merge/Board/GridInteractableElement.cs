using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// Can be dragged. Dropped onto its like it may become something better; else it goes into a free cell, changes places with what may move, or flies
/// back.
/// </summary>
public abstract class GridInteractableElement : GridElement
{
    const float MoveSeconds = .15f;

    /// <summary>No finger holds it.</summary>
    bool isMouseUp = true;

    /// <summary>Where on the board the thing is on its way to.</summary>
    Vector2 target_position;

    /// <summary>The cell that it would go to if it were dropped now. Null: home.</summary>
    private protected CellSTO? current_merge;

    public override void SetData(CellSTO grid_sto, Vector2 position, bool is_locked)
    {
        base.SetData(grid_sto, position, is_locked);
        target_position = position;
    }

    public override void OnMouseMove_IRC(Vector2 pos)
    {
        if (!MergeMiniGameWindow.instance.CanMoveToys)
            return;
        base.OnMouseMove_IRC(pos);
        if (!CanMove())
            return;
        isMouseUp = false;
        target_position = Object.Parent!.ToLocal(pos);
        MoveToTarget();
    }

    public override void OnMouseUp_IRC(Vector2 pos)
    {
        if (isMouseUp)
            return;
        isMouseUp = true;
        // What was done in the meantime keeps it from being dropped, but not from going home.
        if (!MergeMiniGameWindow.instance.CanMoveToys || !CanMove())
        {
            ResetPosition();
            return;
        }
        // It follows the hand a little late, and is dropped where the hand is.
        Tweens.Kill(Object);
        Object.Position = Object.Parent!.ToLocal(pos);
        current_merge = MergeTwoManager.instance.NewMergeOption(this);
        if (current_merge is null || !Merge())
            OnMerged(false);
    }

    public override void OnMouseClicked_IRP()
    {
        if (!MergeMiniGameWindow.instance.CanClick())
            return;
        _OnMouseClicked();
        if (!IsGone)
            base.OnMouseClicked_IRP();
    }

    private protected virtual void _OnMouseClicked() { }

    /// <summary>Ends a drop. A thing that did not merge is at least put down.</summary>
    public override void OnMerged(bool action)
    {
        base.OnMerged(action);
        // In a lesson it must stay where the lesson points at it.
        var mayRest = !MergeGameManager.instance.TutoActionActive;
        if (!action && !(mayRest && current_merge is { } place && Board.SwitchCellElements(this, place)))
            ResetPosition();
        current_merge = null;
    }

    public override void SwitchCellData(int new_index_x, int new_index_y, Vector2 newPos)
    {
        gridSTO = gridSTO with { pos_x = new_index_x, pos_y = new_index_y };
        InitPosition = newPos;
        ResetPosition();
    }

    /// <summary>Back to its cell.</summary>
    public void ResetPosition()
    {
        target_position = InitPosition;
        MoveToTarget();
    }

    void MoveToTarget()
    {
        if (!isMovement)
            InitMovement();
        Tweens.Kill(Object);
        Object.Scale = Vector2.One;
        Object
            .MoveTo(target_position, MoveSeconds)
            .By(Ease.OutCubic)
            .Then(() =>
            {
                if (isMouseUp && isMovement)
                    EndMovement();
            });
    }
}
