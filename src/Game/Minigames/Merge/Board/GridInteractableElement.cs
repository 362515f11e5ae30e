using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// An element that can be dragged. When it's dropped onto another one of its kind, they may merge. Otherwise it goes
/// into a free cell, swaps places with an element that can move, or flies back.
/// </summary>
public abstract class GridInteractableElement : GridElement
{
    const float MoveSeconds = .15f;

    /// <summary>True while the player isn't dragging the element.</summary>
    bool isMouseUp = true;

    /// <summary>Where the element is moving to, in the board's coordinates.</summary>
    Vector2 target_position;

    /// <summary>
    /// The cell onto which the element is being dropped, or null if the element flies back to its own cell.
    /// </summary>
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
        // If the board was blocked during the drag, the element can't be dropped, but still flies back.
        if (!MergeMiniGameWindow.instance.CanMoveToys || !CanMove())
        {
            ResetPosition();
            return;
        }
        // The element follows the pointer with a slight delay, but is dropped exactly where the pointer is.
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
        if (!IsDestroyed)
            base.OnMouseClicked_IRP();
    }

    private protected virtual void _OnMouseClicked() { }

    /// <summary>
    /// Called at the end of a drop. An element that hasn't merged is put into the cell or flies back.
    /// </summary>
    public override void OnMerged(bool action)
    {
        base.OnMerged(action);
        // During a lesson, the element must stay where the lesson points.
        var mayMove = !MergeGameManager.instance.TutoActionActive;
        if (!action && !(mayMove && current_merge is { } place && Board.SwitchCellElements(this, place)))
            ResetPosition();
        current_merge = null;
    }

    public override void SwitchCellData(int new_index_x, int new_index_y, Vector2 newPos)
    {
        gridSTO = gridSTO with { pos_x = new_index_x, pos_y = new_index_y };
        InitPosition = newPos;
        ResetPosition();
    }

    /// <summary>Moves the element back to its cell.</summary>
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
            .WithEase(Ease.OutCubic)
            .Then(() =>
            {
                if (isMouseUp && isMovement)
                    EndMovement();
            });
    }
}
