namespace Kettlorum.Engine;

/// <summary>
/// The position of the pointer, and what the player presses with it. Updated once a frame, before any component starts
/// or steps. Positions and distances are in the units of <see cref="View"/>.
/// </summary>
public static partial class Pointer
{
    /// <summary>How far the pointer has to move during a press to turn it into a drag, in units.</summary>
    public const float DragDistance = 8;

    /// <summary>
    /// The position of the pointer. While an event is being handled, that's where the event happened.
    /// </summary>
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
    /// True if the latest press hit a button that had only just appeared, so that the player can't have read it yet.
    /// Such a press doesn't become a click.
    /// </summary>
    public static bool WasAccidental => clickGuard.IsAccidental;

    /// <summary>How many notches the wheel was turned in this frame. Up and to the right are positive.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>The topmost component under the pointer, or null.</summary>
    public static Touchable? Hovered { get; private set; }

    /// <summary>
    /// True if the player is using the interface and not the world behind it: the pointer is over the interface, or the
    /// current press began there. Stays true for the whole frame of a press or release, even if that has closed the
    /// popup under the pointer.
    /// </summary>
    public static bool IsOverInterface { get; private set; }

    /// <summary>The cursor that the window should show.</summary>
    public static Cursor Cursor { get; private set; }

    /// <summary>
    /// Finds all components that stop the pointer at a point, the topmost first. Fills a list that the caller can
    /// reuse.
    /// </summary>
    public static void FindAt(Vector2 point, List<Touchable> found) => FindAt(point, DrawOrder.Flatten(), found);

    /// <summary>
    /// Finds all components that stop the pointer at a point, the topmost first. For callers that check many points:
    /// they pass the draw order, so that it's computed only once.
    /// </summary>
    public static void FindAt(Vector2 point, IReadOnlyList<DrawEntry> stack, List<Touchable> found)
    {
        found.Clear();
        for (var i = stack.Count - 1; i >= 0; i--)
        {
            var (part, place, _, _, blocksPointer) = stack[i];
            if (place == StackPlace.GroupEnds && !((SortGroup)part).IsVisibleAt(point))
                i = BeginOf(part, stack, i);
            else if (blocksPointer && part is Touchable touchable && touchable.StopsPointer && touchable.Covers(point))
                found.Add(touchable);
        }
    }

    static int BeginOf(Layered group, IReadOnlyList<DrawEntry> stack, int end)
    {
        while (stack[end].Part != group || stack[end].Place != StackPlace.GroupBegins)
            end--;
        return end;
    }
}
