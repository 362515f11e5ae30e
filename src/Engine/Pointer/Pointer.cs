namespace Kettlorum.Engine;

/// <summary>
/// Where the player points and what they press. Updated once a frame, before any component starts or steps. Positions
/// and distances are in screen units.
/// </summary>
public static partial class Pointer
{
    /// <summary>When the pointer moves this far during a press, it becomes a drag.</summary>
    public const float DragDistance = 8;

    /// <summary>Where the pointer is. While an event is handled, this is where it happened.</summary>
    public static Vector2 Position { get; private set; }

    /// <summary>Where the latest press began.</summary>
    public static Vector2 PressedAt { get; private set; }

    public static bool IsDown { get; private set; }

    /// <summary>
    /// True if there was a press in this frame. A quick tap is pressed and released in the same frame.
    /// </summary>
    public static bool WasPressed { get; private set; }

    /// <summary>True if there was a release in this frame.</summary>
    public static bool WasReleased { get; private set; }

    /// <summary>
    /// True if the latest press hit something that the player can't have read yet. Such a press does nothing.
    /// </summary>
    public static bool WasAccidental => clickGuard.IsAccidental;

    /// <summary>How many notches the wheel was turned in this frame. Up and to the right are positive.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>The topmost component under the pointer, or null.</summary>
    public static Touchable? Hovered { get; private set; }

    /// <summary>
    /// True if the pointer is being used on the interface, not on the world behind it: it's over the interface, or its
    /// press began there. Stays true for the whole frame of a press or release, even if that has closed what was
    /// pressed.
    /// </summary>
    public static bool IsOverInterface { get; private set; }

    /// <summary>The cursor that the window should show.</summary>
    public static Cursor Cursor { get; private set; }

    /// <summary>
    /// Finds everything at a point that would stop the pointer, from top to bottom. Fills a list that the caller can
    /// reuse.
    /// </summary>
    public static void FindAt(Vector2 point, List<Touchable> found) => FindAt(point, DrawOrder.Flatten(), found);

    /// <summary>
    /// For checking many points: the caller passes the draw order, which then has to be computed only once.
    /// </summary>
    public static void FindAt(Vector2 point, IReadOnlyList<DrawEntry> stack, List<Touchable> found)
    {
        found.Clear();
        for (var i = stack.Count - 1; i >= 0; i--)
        {
            var (part, place, _, _, blocksPointer) = stack[i];
            if (place == StackPlace.GroupEnds && !((SortGroup)part).IsVisibleAt(point))
                i = BeginOf(part, stack, i);
            else if (blocksPointer && part is Touchable thing && thing.StopsPointer && thing.Covers(point))
                found.Add(thing);
        }
    }

    static int BeginOf(Layered group, IReadOnlyList<DrawEntry> stack, int end)
    {
        while (stack[end].Part != group || stack[end].Place != StackPlace.GroupBegins)
            end--;
        return end;
    }
}
