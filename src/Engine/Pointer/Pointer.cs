namespace Kettlorum.Engine;

/// <summary>
/// Where the player points and what he presses, once a frame, before anything starts or steps. Everything is in units of the screen.
/// </summary>
public static partial class Pointer
{
    /// <summary>Held and moved this far, a press becomes a drag.</summary>
    public const float DragDistance = 8;

    /// <summary>Where the pointer is; while somebody is told of an event, where that happened.</summary>
    public static Vector2 Position { get; private set; }

    /// <summary>Where the latest press began.</summary>
    public static Vector2 PressedAt { get; private set; }

    public static bool IsDown { get; private set; }

    /// <summary>Whether it was pressed in this frame. A quick tap is pressed and released in the same one.</summary>
    public static bool WasPressed { get; private set; }

    /// <summary>Whether it was released in this frame.</summary>
    public static bool WasReleased { get; private set; }

    /// <summary>The latest press met what its player cannot have read. It does nothing.</summary>
    public static bool IsBlind => haste.IsBlind;

    /// <summary>Notches in this frame; up and to the right are positive.</summary>
    public static Vector2 Wheel { get; private set; }

    /// <summary>The topmost thing under the pointer, or null.</summary>
    public static Touchable? Over { get; private set; }

    /// <summary>
    /// What the pointer does is meant for the interface, not for the world behind it: it is there, or its press began there. Stays so for
    /// the whole frame of a press or release on something that has closed itself since.
    /// </summary>
    public static bool IsOverInterface { get; private set; }

    /// <summary>The cursor that the window should show.</summary>
    public static Cursor Cursor { get; private set; }

    /// <summary>All that lies under a point and would stop the pointer, from the top down, into a list that the caller keeps.</summary>
    public static void FindAt(Vector2 point, List<Touchable> found) => FindAt(point, Stack.Flatten(), found);

    /// <summary>All that lies under one of many points, for whoever has flattened the scene once for all of them.</summary>
    public static void FindAt(Vector2 point, IReadOnlyList<Stacked> stack, List<Touchable> found)
    {
        found.Clear();
        for (var i = stack.Count - 1; i >= 0; i--)
        {
            var (part, place, _, _, blocksPointer) = stack[i];
            if (place == StackPlace.GroupEnds && !((SortGroup)part).Shows(point))
                i = BeginOf(part, stack, i);
            else if (blocksPointer && part is Touchable thing && thing.StopsPointer && thing.Covers(point))
                found.Add(thing);
        }
    }

    static int BeginOf(Layered group, IReadOnlyList<Stacked> stack, int end)
    {
        while (stack[end].Part != group || stack[end].Place != StackPlace.GroupBegins)
            end--;
        return end;
    }
}
