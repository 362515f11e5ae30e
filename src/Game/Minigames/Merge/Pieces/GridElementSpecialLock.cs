using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// Covers a cell and the product in it. After it's opened, the product still can't be moved, but another one of its
/// kind can be merged onto it.
/// </summary>
public abstract class GridElementSpecialLock : GridElement, ISpecialElement
{
    /// <summary>The product in the covered cell.</summary>
    public CellSTO Unlock_Element { get; private set; }

    /// <summary>True once the lock is open, while its picture is still flying away.</summary>
    private protected bool isAnimPlay { get; private set; }

    private protected abstract SpecialLockCellType typeLocked { get; }

    GridGroupData.LockCellsDTO ISpecialElement.Record => Record;

    private protected virtual GridGroupData.LockCellsDTO Record => new(typeLocked, gridSTO, Unlock_Element);

    public virtual void SetLockData(GridGroupData.LockCellsDTO special) => Unlock_Element = special.unlock_cell;

    /// <summary>
    /// Opens the lock. The cell is opened and saved immediately, so it stays open if the player leaves during the
    /// animation.
    /// </summary>
    /// <param name="off">The animation in which the lock's picture disappears.</param>
    private protected void SpawnUnLockElement(Clip off)
    {
        isAnimPlay = true;
        Board.RemoveElement(gridSTO, is_special_lock: true);
        Board.BuildElementCellGrid(Unlock_Element, is_lock: true, isJustMerge: true);
        MergeProductManager.Products.TryUnlock(Unlock_Element.set_id, Unlock_Element.element_id);
        Board.Save();
        Object.GetRequired<BoxCollider>().IsOn = false;
        canvas?.SortOrder = 1;
        Object.Add(new Animator(new Controller("lock").State("off", off)));
        After(off.Seconds, ByeBye);
    }
}

/// <summary>A lid. It flies off when something is merged next to it.</summary>
public sealed class GridElementLockedBlock : GridElementSpecialLock
{
    const float SoundAfter = .05f;

    static readonly Clip off = new Clip(1.1f)
        .Of("picture")
        .At(0, y: 0, turn: 0, scale: 1, opacity: 1, state: "open")
        .At(.25f, y: 10, turn: 24, scale: 1.15f, ease: Ease.OutQuad)
        .At(.7f, opacity: 1)
        .At(1.1f, y: 330, turn: 60, opacity: 0, ease: Ease.InQuad);

    MergeTwoManager? merger;

    private protected override SpecialLockCellType typeLocked => SpecialLockCellType.block;

    protected override void Created() => pivote.Add(new Sprite("merge/lock-block"));

    protected override void Started()
    {
        merger = MergeTwoManager.instance;
        merger.onMerged += OnMerged;
    }

    protected override void Destroyed() => merger?.onMerged -= OnMerged;

    void OnMerged(CellSTO cell)
    {
        if (
            isAnimPlay
            || !GameConfigMinigames.BrokeBlockDir.Contains(new(gridSTO.pos_x - cell.pos_x, gridSTO.pos_y - cell.pos_y))
        )
            return;
        MiniGameManager.instance.PlayFx("open-taper", delay: SoundAfter);
        SpawnUnLockElement(off);
    }
}

/// <summary>A padlock. It opens when enough guests have been served, and shows how many are still missing.</summary>
public sealed class GridElementLockedLevel : GridElementSpecialLock
{
    static readonly Clip off = new Clip(2.2f)
        .Of("picture")
        .At(0, y: 0, turn: 0, scale: 1, opacity: 1, state: "closed")
        .At(.2f, turn: 9)
        .At(.4f, turn: -9)
        .At(.6f, turn: 9)
        .At(.8f, turn: 0)
        .At(.81f, state: "open")
        .At(1, scale: 1.25f, ease: Ease.OutBack)
        .At(1.4f, y: 0, scale: 1.2f, opacity: 1)
        .At(2.2f, y: -60, turn: 30, opacity: 0, ease: Ease.InQuad);

    MergeOrderAttentManager? orderManager;
    Label level_req_txt = null!;

    /// <summary>How many guests must have been served in total before the padlock opens.</summary>
    public int Level_Unlock { get; private set; }

    private protected override SpecialLockCellType typeLocked => SpecialLockCellType.level;

    private protected override GridGroupData.LockCellsDTO Record => base.Record with { levelUnlock = Level_Unlock };

    public override void SetLockData(GridGroupData.LockCellsDTO special)
    {
        base.SetLockData(special);
        Level_Unlock = special.levelUnlock;
    }

    protected override void Created()
    {
        pivote.Add(new Sprite("merge/lock-level"));
        level_req_txt = pivote.Display("", 22, y: -8);
    }

    protected override void Started()
    {
        orderManager = MergeOrderAttentManager.instance;
        orderManager.onCompleteOrder += OnOrderCompleted;
        // If the player has only just opened the board, the padlock opens silently, so that it doesn't drown out the
        // music.
        CheckUnlock(withSound: MergeMiniGameWindow.instance.isFocusWindows);
    }

    protected override void Destroyed() => orderManager?.onCompleteOrder -= OnOrderCompleted;

    void OnOrderCompleted()
    {
        if (isAnimPlay)
            return;
        pivote.PunchRotation(12, .5f, vibrato: 6);
        CheckUnlock(withSound: true);
    }

    void CheckUnlock(bool withSound)
    {
        var left = Math.Max(0, Level_Unlock - MergeGameManager.instance.OrdersAttended());
        level_req_txt.Text = left > 0 ? Numbers.Format(left) : "";
        if (left > 0)
            return;
        if (withSound)
            MiniGameManager.instance.PlayFx("padlock-unlock");
        Tweens.Kill(pivote);
        SpawnUnLockElement(off);
    }
}
