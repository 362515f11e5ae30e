namespace Kettlorum.Game;

/// <summary>A desk where guests order, are served and leave their coins.</summary>
public sealed partial class SlotDesk : ObjectPoke, ISwipeable
{
    /// <summary>Which desk, from 0 on.</summary>
    public int row;

    /// <summary>A coin lies here and can be taken.</summary>
    public bool HasCoin => false;

    /// <summary>Whoever came to the front last; null before the first.</summary>
    public CustomerConsumer? Customer { get; private set; }

    /// <summary>The guest waits for a power-up.</summary>
    public void LockCustomer() => Customer?.Lock();

    /// <summary>All that is still missing appears on the tray.</summary>
    public void FulfillOrders() { }
    public void ShowTray(CustomerPanel _panel) { }
    public void ShowCoin() { }
    public void LiftTray() { }
    public void ExitTray() { }
    public void ByeByeTray() { }
    public void ByeByeCollision() { }
    public void OnSwipe() { }
    public void Collect() { }
    public void Sub() { }
    public void UnSub() { }

    /// <summary>No more secrets.</summary>
    public void Reveal() { }
}
