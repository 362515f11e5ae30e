namespace Kettlorum.Game.World;

/// <summary>Finds the topmost object on the floor that the player has tapped, and notifies it.</summary>
public sealed class InputRayCaster : Component
{
    /// <summary>Something on the floor that can be tapped.</summary>
    public interface IReceiver
    {
        void OnMouseDown_IRC();

        /// <summary>If false, a tap is passed on to what's behind.</summary>
        bool AcceptsTaps => true;
    }

    /// <summary>
    /// A bit mask of the physics planes whose colliders can be tapped (see <see cref="ColliderFilter"/>). 0 means all
    /// planes.
    /// </summary>
    public uint mask;

    /// <summary>
    /// How far a tap may miss an object and still hit it, because it's hard to tap the edge of a small plate exactly.
    /// </summary>
    const float TapTolerance = 5;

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
    /// Returns the topmost object at a point that can be tapped. If there is none, returns one that the tap has only
    /// just missed.
    /// </summary>
    public IReceiver? FindAt(Vector2 point)
    {
        Physics.FindAt(point, hits, new(Planes: mask));
        if (First() is { } hit)
            return hit;
        Physics.FindInRectangle(
            point - new Vector2(TapTolerance),
            point + new Vector2(TapTolerance),
            hits,
            new(Planes: mask)
        );
        return First();
    }

    IReceiver? First()
    {
        foreach (var hit in hits)
            if (hit.Get<IReceiver>() is { AcceptsTaps: true } found)
                return found;
        return null;
    }
}
