namespace Kettlorum.Game.World;

/// <summary>This part moves the cook or guest along the path of a single errand.</summary>
public partial class ObjectMove
{
    MyPathNode[] waynodes = [];
    Tween? moveTween;

    /// <summary>
    /// The walking speed, where 1 is normal. A change takes effect immediately, even in the middle of a path.
    /// </summary>
    public float Speed
    {
        get;
        set
        {
            // The tween already has the old walking speed, so its speed is multiplied by the ratio of the new speed to
            // the old one.
            moveTween?.Speed *= value / field;
            field = value;
            face.Speed = value;
        }
    } = 1;

    void MoveToCell(MoveDTO move)
    {
        waynodes = [.. move.path];
        var seconds = tile_speed * waynodes.Length / Speed;
        // The owner of the tween is this component, and not the object. Some code stops all tweens of a guest's object,
        // to end an effect. If that also stopped the walk, the guest would stand there forever.
        moveTween = Object
            .MoveAlong([.. waynodes.Select(node => node.Position)], seconds, OnWaypointChange)
            .OwnedBy(this)
            .Then(OnCompleteQueue);
    }

    /// <summary>
    /// Called in the middle of each cell, when the cook or guest sets out for the next one. From this moment, they
    /// count as being in the next cell. Unless <see cref="can_walk_over_me"/> is true, that cell is now blocked for
    /// others.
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
