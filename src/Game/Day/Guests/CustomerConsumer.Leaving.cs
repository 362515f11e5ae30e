namespace Kettlorum.Game.Day;

/// <summary>How a guest's visit ends.</summary>
public sealed partial class CustomerConsumer
{
    public override void OnAnimationEnd(string animation_name)
    {
        switch (animation_name)
        {
            case "exit":
                ExitEnd();
                break;
            case "tray_lift":
                Slot?.LiftTray();
                break;
            case "tray_exit":
                Slot?.ExitTray();
                break;
            case "wrong" when HasMainSounds:
                SoundManager.instance.PlayFx("order-wrong");
                break;
        }
    }

    void ExitEnd()
    {
        ByeBye();
        if (is_rage && HasMainSounds)
            SoundManager.instance.PlayFx("custo-quit");
    }

    public override void ByeBye()
    {
        FreeCell();
        if (Slot is { } desk)
        {
            desk.ByeByeTray();
            if (is_rage)
                LeaveInRage(desk);
            else
                LeaveCoin(desk);
        }
        else
        {
            Object.Destroy();
            Commander.ByeCustomer();
        }
        if (Panel is not null)
            Pool.Return(Panel.Object);
        if (TakeOrder is not null)
            Pool.Return(TakeOrder.Object);
    }

    void LeaveInRage(SlotDesk desk)
    {
        desk.ByeByeCollision();
        if (omniPlayer is not null)
            GenericLogic.instance.SyncCollectRecorded(id, omniPlayer);
        FreeSlot(track: true);
    }

    /// <summary>
    /// Leaves a coin and hides the guest, who keeps the place at the desk until the coin is collected.
    /// </summary>
    void LeaveCoin(SlotDesk desk)
    {
        desk.ShowCoin();
        Object.Active = false;
    }

    /// <summary>Removes the guest and lets the next one come to the desk.</summary>
    /// <param name="track">
    /// If true, the visit counts as over now. The visit of a guest who pays is counted later, when the coin has
    /// arrived.
    /// </param>
    public void FreeSlot(bool track)
    {
        Commander.UndockMe(this, Move.CellPosition, is_bye_bye: true);
        Object.Destroy();
        if (track)
            Commander.ByeCustomer();
    }
}
