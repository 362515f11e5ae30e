/*
 * Shows a bubble on the board and ends it in one of two ways. SetData stores the start time under
 * id_timer, SetLockData builds the picture, and each tick of RealTimer then works out the time
 * left from that start. SetLockData has to run before Started, whose first OnTick already writes
 * to the timer label. A purchase calls SpawnUnLockElement and a run-out timer calls AutoDestroy.
 * Both go through Burst and then save the board.
 */
using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// A bubble that a merge may leave behind. It contains a copy of the product that the merge has made, which the player
/// can buy until the bubble bursts.
/// </summary>
public sealed class MergeBubble : GridInteractableElement, ISpecialElement
{
    const float Sway = 3;
    const float SwaySeconds = 2;
    const float BurstSeconds = .2f;
    const float IconScale = .95f;
    const int totalSecons = 30;

    Sprite skin = null!;
    Label timer = null!;

    /// <summary>The product in the bubble.</summary>
    public CellSTO Unlock_Element { get; private set; }

    GridGroupData.LockCellsDTO ISpecialElement.Record => new(SpecialLockCellType.bubble, gridSTO, Unlock_Element);

    string id_timer => gridSTO.set_id + gridSTO.element_id;

    public void SetLockData(GridGroupData.LockCellsDTO special)
    {
        Unlock_Element = special.unlock_cell;
        var icon = pivote.AddChild("icon");
        icon.Scale = new(IconScale);
        if (MergeResourcesManager.GetIcoSpawner(Unlock_Element.set_id, Unlock_Element.element_id) is { } picture)
            icon.Add(new Sprite(picture));
        skin = pivote.AddChild("skin").Add(new Sprite("merge/bubble"));
        timer = pivote.Nine("currency", 46, 21, y: -23, corners: .5f).Object.Display("", 15, y: 1);
    }

    public override void SetData(CellSTO grid_sto, Vector2 position, bool isLocked)
    {
        // The isLocked argument is ignored. OnTick does nothing while IsLocked is set, so a locked
        // bubble would not count down.
        base.SetData(grid_sto, position, is_locked: false);
        MergeGameManager.instance.RegisterTempTimer(id_timer, RealTimer.instance.CurrTime);
    }

    protected override void Started()
    {
        RealTimer.instance.onTick += OnTick;
        Tweens
            .To(this, () => -Sway, x => pivote.X = x, Sway, SwaySeconds / 2)
            .WithEase(Ease.InOutSine)
            .Loop(yoyo: true);
        // Fills the label at once; SetLockData has left it empty, and it would stay so until the
        // next tick.
        OnTick();
    }

    protected override void Disabled()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnTick;
    }

    void OnTick()
    {
        // Burst sets IsLocked, but the object lives on for BurstSeconds. Without this check, a
        // tick in that time could burst it again.
        if (IsLocked)
            return;
        // With a start at 100 and the time now 112, 30 - 12 = 18 seconds are left. At 130 the
        // label shows zero; the bubble bursts only once the result is negative.
        var left = totalSecons - (RealTimer.instance.CurrTime - MergeGameManager.instance.GetTempTimer(id_timer));
        if (left < 0)
            AutoDestroy();
        else
            timer.Text = LocalizationManager.instance.GetTimeSeconds(TimeSpan.FromSeconds(left));
    }

    /// <summary>Called when the player has bought the bubble. Puts its product into the cell.</summary>
    public void SpawnUnLockElement()
    {
        // Burst takes the bubble off the board first, because the product goes into the same cell.
        Burst();
        Board.BuildElementCellGrid(
            Unlock_Element with
            {
                pos_x = gridSTO.pos_x,
                pos_y = gridSTO.pos_y,
            },
            is_lock: false,
            isJustMerge: false
        );
        MergeProductManager.Products.TryUnlock(Unlock_Element.set_id, Unlock_Element.element_id);
        Board.Save();
    }

    /// <summary>Makes the bubble burst when its time is over. Its product is lost.</summary>
    void AutoDestroy()
    {
        Burst();
        Board.Save();
    }

    void Burst()
    {
        IsLocked = true;
        canMove = false;
        MergeGameManager.instance.RemoveTempTimer();
        Board.RemoveBubbleItem(gridSTO);
        DisableStates();
        Object.GetRequired<BoxCollider>().IsOn = false;
        MiniGameManager.instance.PlayFx("bubble-blow");
        skin.State = "popped";
        timer.Object.Parent!.Active = pivote.Find("icon")!.Active = false;
        // The object stays for a moment so that the popped skin can be seen. The icon and the
        // timer plate are already hidden.
        After(BurstSeconds, ByeBye);
    }
}
