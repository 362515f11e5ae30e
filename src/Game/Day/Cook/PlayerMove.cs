namespace Kettlorum.Game.Day;

/// <summary>Moves the cook, and shows the player a number on everything that the cook is still going to do.</summary>
public sealed class PlayerMove : ObjectMove
{
    protected override void UpdateQueue()
    {
        base.UpdateQueue();
        if (Object.Need<Player>().omniPlayer.CanShowTip())
            QueueManager.Current?.UpdateQueue(WorldIso.instance.grid, [.. queueMove]);
    }
}
