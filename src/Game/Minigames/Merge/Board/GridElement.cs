using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>Anything that stands on the merge board, and the pot beside it. It can be chosen; what can also be dragged is a <see cref="GridInteractableElement"/>.</summary>
public class GridElement : Component, InputRayCasterMiniGame.IReceiver
{
    public string set_id = "";
    public string element_id = "";

    /// <summary>The thing's cell, and what it is.</summary>
    public CellSTO gridSTO { get; private protected set; }

    /// <summary>Holds its picture, which may move by itself.</summary>
    public required SceneObject pivote;

    /// <summary>Null for what cannot show that it is chosen.</summary>
    public GridElementStates? stateController;

    /// <summary>Lies over its neighbours while it is on its way.</summary>
    public SortGroup? canvas;

    /// <summary>The middle of its cell, on the board.</summary>
    public Vector2 InitPosition { get; private protected set; }

    public bool isSelected { get; private set; }

    /// <summary>Tied to its cell until its like is merged onto it.</summary>
    public bool IsLocked { get; private protected set; }

    /// <summary>The thing is on its way, in the player's hand or without it.</summary>
    public bool isMovement { get; private set; }

    /// <summary>A lesson points at it.</summary>
    public bool tutoPermission;

    public bool canMove = true;

    private protected static MergeGridManager Board => MergeGridManager.instance;

    public void SetPreData(string set_id, string element_id, Picture? sprite)
    {
        this.set_id = set_id;
        this.element_id = element_id;
        if (sprite is not null)
            pivote.Add(new Sprite(sprite));
    }

    public virtual void SetData(CellSTO grid_sto, Vector2 position, bool isLocked)
    {
        gridSTO = grid_sto;
        InitPosition = position;
        IsLocked = isLocked;
        Object.Position = position;
    }

    /// <summary>The thing was dropped onto another. True when both are something else now.</summary>
    public virtual bool Merge() => false;

    /// <summary>Ends a drop. The thing goes when it has become something else.</summary>
    public virtual void OnMerged(bool action)
    {
        if (!action)
            return;
        if (isMovement)
            EndMovement();
        Board.RemoveElement(gridSTO);
        ByeBye();
    }

    /// <summary>The thing was put there, or has just been made.</summary>
    public virtual void IsMergeElement(bool isJustMerge) { }

    public virtual void OnMouseDown_IRC(Vector2 pos) { }

    public virtual void OnMouseMove_IRC(Vector2 pos) => Select();

    public virtual void OnMouseUp_IRC(Vector2 pos) { }

    public virtual void OnMouseClicked_IRP() => Select();

    void Select()
    {
        if (MergeMiniGameWindow.instance.CanMoveToys && !isSelected && canMove)
            Board.ElementSelected(this);
    }

    public virtual void SelectElement()
    {
        isSelected = true;
        stateController?.SetSelectedElement();
    }

    public virtual void DisSelectElement()
    {
        isSelected = false;
        stateController?.SetDisSelectedElement();
    }

    public virtual bool CanMove() =>
        !(MergeGameManager.instance.TutoActionActive && !tutoPermission) && !IsLocked && canMove;

    /// <summary>The thing belongs to another cell now, and goes there.</summary>
    public virtual void SwitchCellData(int new_index_x, int new_index_y, Vector2 newPos) { }

    public virtual void ByeBye()
    {
        Tweens.Kill(Object);
        Object.Destroy();
    }

    /// <summary>Nothing but its picture is seen from now on.</summary>
    public void DisableStates() => stateController?.DisableStates();

    public void InitMovement()
    {
        isMovement = true;
        canvas?.SortOrder = 1;
        Board.SetItemMovement(true);
        stateController?.InitMove();
    }

    public void EndMovement()
    {
        isMovement = false;
        canvas?.SortOrder = 0;
        Board.SetItemMovement(false);
        stateController?.EndMove();
    }

    /// <summary>Pulls the thing towards its like, which stands somewhere on the board.</summary>
    public void InitInactiveState(Vector2 target) => stateController?.SetPullAnimation(target);

    public void EndInactiveState() => stateController?.EndInactiveState();
}
