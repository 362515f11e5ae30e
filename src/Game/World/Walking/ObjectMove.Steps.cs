namespace Kettlorum.Game.World;

/// <summary>This part moves the walker along a single path.</summary>
public partial class ObjectMove
{
    MyPathNode[] waynodes = [];
    Tween? moveTween;

    /// <summary>The walking speed. A change also affects the current path.</summary>
    public float Speed
    {
        get;
        set
        {
            // The speed may change several times on one path, so this multiplies the tween's current speed by the
            // change.
            moveTween?.Speed *= value / field;
            field = value;
            face.Speed = value;
        }
    } = 1;

    void MoveToCell(MoveDTO move)
    {
        waynodes = [.. move.path];
        var seconds = tile_speed * waynodes.Length / Speed;
        // The tween belongs to this component and not to the object. Otherwise, code that ends an effect on a guest
        // would also end the guest's walk, and they'd stand there forever.
        moveTween = Object
            .MoveAlong([.. waynodes.Select(node => node.Position)], seconds, OnWaypointChange)
            .OwnedBy(this)
            .Then(OnCompleteQueue);
    }

    /// <summary>
    /// Called in the middle of each cell, where the walker sets out for the next one. From this moment, the next cell
    /// is treated as taken, so that no other walker steps onto it.
    /// </summary>
    void OnWaypointChange(int i)
    {
        if (i + 1 >= waynodes.Length)
            return;
        var here = waynodes[i];
        var next = waynodes[i + 1];
        face.Walk(new(next.X - here.X, next.Y - here.Y));
        if (!can_walk_over_me)
        {
            next.IsWall = true;
            here.IsWall = false;
        }
        cell_position = new(next.X, next.Y);
        World.SensorCheckIn(next.X, next.Y, Object);
        World.SensorCheckOut(here.X, here.Y, Object);
    }
}
