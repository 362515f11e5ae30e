namespace Kettlorum.Game.World;

/// <summary>Finds out what the player taps on the floor, and calls the topmost object.</summary>
public sealed class InputRayCaster : Component
{
    /// <summary>Something on the floor that can be tapped.</summary>
    public interface IReceiver
    {
        void OnMouseDown_IRC();

        /// <summary>If false, a tap is passed on to what's behind.</summary>
        bool IsInUse => true;
    }

    /// <summary>
    /// The physics planes whose colliders can be tapped, as in <see cref="Sought"/>. 0 means all planes.
    /// </summary>
    public uint mask;

    /// <summary>
    /// How far beside an object a tap still counts, because nobody hits the edge of a small plate exactly.
    /// </summary>
    const float Missed = 5;

    readonly List<Collider> hits = [];

    /// <summary>
    /// Runs before the cook reacts to taps on the floor. If the player has tapped an object, the cook mustn't also walk
    /// to the point behind it.
    /// </summary>
    public override int Order => -50;

    protected override void Step()
    {
        // The HUD's buttons are in front of the floor, and a tap on them isn't meant for what's behind.
        if (!Pointer.WasPressed || Pointer.IsOverInterface)
            return;
        FindAt(Pointer.PressedAt)?.OnMouseDown_IRC();
    }

    /// <summary>
    /// The topmost object at a point that can be tapped. If there is none, one that the player has only just missed.
    /// </summary>
    public IReceiver? FindAt(Vector2 point)
    {
        Physics.At(point, hits, new(Planes: mask));
        if (First() is { } hit)
            return hit;
        Physics.In(point - new Vector2(Missed), point + new Vector2(Missed), hits, new(Planes: mask));
        return First();
    }

    IReceiver? First()
    {
        foreach (var hit in hits)
            if (hit.Get<IReceiver>() is { IsInUse: true } found)
                return found;
        return null;
    }
}
