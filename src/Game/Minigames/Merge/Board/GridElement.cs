using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// An element on the merge board, or the pot beside it. The player can select it. Elements that can also be dragged
/// derive from <see cref="GridInteractableElement"/>.
/// </summary>
public class GridElement : Component, InputRayCasterMiniGame.IReceiver
{
    public string set_id = "";
    public string element_id = "";

    /// <summary>The element's cell, together with the element's IDs.</summary>
    public CellSTO gridSTO { get; private protected set; }

    /// <summary>Holds the element's picture, which may be animated on its own.</summary>
    public required SceneObject pivote;

    /// <summary>Shows states such as being selected. Null for an element that can't show them.</summary>
    public GridElementStates? stateController;

    /// <summary>Draws the element in front of its neighbours while it's moving.</summary>
    public SortGroup? canvas;

    /// <summary>The middle of the element's cell, in the board's coordinates.</summary>
    public Vector2 InitPosition { get; private protected set; }

    public bool isSelected { get; private set; }

    /// <summary>
    /// True while the element is tied to its cell. It can't move then, but another one of its kind can be merged onto
    /// it.
    /// </summary>
    public bool IsLocked { get; private protected set; }

    /// <summary>True while the element is moving, whether the player drags it or it flies by itself.</summary>
    public bool isMovement { get; private set; }

    /// <summary>
    /// True if a lesson points at the element. During a lesson, the player can't touch any other element.
    /// </summary>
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

    /// <summary>Called when the element was dropped onto another one. Returns true if they have merged.</summary>
    public virtual bool Merge() => false;

    /// <summary>Called at the end of a drop.</summary>
    /// <param name="action">If true, the element has merged with another one, and is removed.</param>
    public virtual void OnMerged(bool action)
    {
        if (!action)
            return;
        if (isMovement)
            EndMovement();
        Board.RemoveElement(gridSTO);
        ByeBye();
    }

    /// <summary>Called when the element has been put on the board.</summary>
    /// <param name="isJustMerge">If true, the element has just been made by a merge.</param>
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

    /// <summary>Assigns the element to another cell, and moves it there.</summary>
    public virtual void SwitchCellData(int new_index_x, int new_index_y, Vector2 newPos) { }

    public virtual void ByeBye()
    {
        Tweens.Kill(Object);
        Object.Destroy();
    }

    /// <summary>Hides everything but the element's picture.</summary>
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

    /// <summary>Makes the element tug towards another one of its kind, to show that they can be merged.</summary>
    public void InitInactiveState(Vector2 target) => stateController?.SetPullAnimation(target);

    public void EndInactiveState() => stateController?.EndInactiveState();
}
