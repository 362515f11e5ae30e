namespace Kettlorum.Game.Day;

/// <summary>
/// Moves the cook, and numbers the objects that the cook is going to use next, so that the player sees the order.
/// </summary>
public sealed class PlayerMove : ObjectMove
{
    protected override void UpdateQueue()
    {
        base.UpdateQueue();
        if (Object.GetRequired<Player>().omniPlayer.CanShowTip())
            QueueManager.Current?.UpdateQueue(WorldIso.instance.grid, [.. queueMove]);
    }
}
