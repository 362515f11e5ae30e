namespace Kettlorum.Game.Day;

/// <summary>How a cook walks: the player sees the numbers of all that he still has to do.</summary>
public sealed class PlayerMove : ObjectMove
{
    protected override void UpdateQueue()
    {
        base.UpdateQueue();
        if (Object.Need<Player>().omniPlayer.CanShowTip())
            QueueManager.Current?.UpdateQueue(WorldIso.instance.grid, [.. queueMove]);
    }
}
