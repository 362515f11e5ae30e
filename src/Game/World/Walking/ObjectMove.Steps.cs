namespace Kettlorum.Game.World;

/// <summary>One way, step by step.</summary>
public partial class ObjectMove
{
    MyPathNode[] waynodes = [];
    Tween? moveTween;

    /// <summary>How fast it walks, also on the way that it is on.</summary>
    public float Speed
    {
        get;
        set
        {
            // It may change several times on one way, there and back again.
            moveTween?.Speed *= value / field;
            field = value;
            face.Speed = value;
        }
    } = 1;

    void MoveToCell(MoveDTO move)
    {
        waynodes = [.. move.path];
        var seconds = tile_speed * waynodes.Length / Speed;
        // Its own, not the object's: whoever ends an effect on a guest must not leave him standing for ever.
        moveTween = Object
            .MoveAlong([.. waynodes.Select(node => node.Position)], seconds, OnWaypointChange)
            .OwnedBy(this)
            .Then(OnCompleteQueue);
    }

    /// <summary>
    /// In the middle of a cell it sets out for the next, and counts as being there from now on: nobody else should want to step onto it.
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
