namespace Kettlorum.Game.World;

/// <summary>When the player taps the floor, finds the topmost object at that point, and notifies it.</summary>
public sealed class InputRayCaster : Component
{
    /// <summary>An object on the floor that reacts to taps.</summary>
    public interface IReceiver
    {
        void OnMouseDown_IRC();

        /// <summary>If false, taps are passed on to whatever is behind.</summary>
        bool AcceptsTaps => true;
    }

    /// <summary>
    /// A bit mask of the planes whose colliders can be tapped (see <see cref="ColliderFilter"/>). 0 stands for all
    /// planes.
    /// </summary>
    public uint mask;

    /// <summary>
    /// How far a tap may be from an object and still count, in units. It's hard to hit a small plate exactly.
    /// </summary>
    const float TapTolerance = 5;

    readonly List<Collider> hits = [];

    /// <summary>
    /// Runs before the code that sends the cook to a tapped point on the floor. If the player has tapped an object, the
    /// cook must not go to the floor behind it.
    /// </summary>
    public override int Order => -50;

    protected override void Step()
    {
        // A tap on the interface, such as a button in front of the floor, isn't meant for what lies behind.
        if (!Pointer.WasPressed || Pointer.IsOverInterface)
            return;
        FindAt(Pointer.PressedAt)?.OnMouseDown_IRC();
    }

    /// <summary>
    /// Returns the topmost object at a point that reacts to taps. If there's none, returns one that is very close to
    /// the point, or null.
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
