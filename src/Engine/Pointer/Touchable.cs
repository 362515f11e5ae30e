namespace Kettlorum.Engine;

/// <summary>
/// A part that the pointer can meet. It tells what happens to it; where it happened stands in <see cref="Pointer.Position"/>.
/// </summary>
/// <remarks>
/// The topmost thing under the pointer hears of presses, releases and clicks alone, unless it passes them on
/// (<see cref="Pointer.PassUnderneath"/>, <see cref="Pointer.PassUp"/>). Drags and wheel turns go to the nearest thing above it in the
/// tree that listens to them, so that a list scrolls wherever it is taken hold of.
/// </remarks>
public class Touchable : Layered
{
    public event Action? Pressed;

    /// <summary>Tells whoever was pressed that it is over, wherever the pointer is by then.</summary>
    public event Action? Released;

    /// <summary>Pressed and released over the same thing, without having been dragged.</summary>
    public event Action? Clicked;

    /// <summary>The pointer came onto this or onto something below it in the tree.</summary>
    public event Action? Entered;

    public event Action? Left;

    public event Action? DragBegan;
    public event Action? Dragged;
    public event Action? DragEnded;

    /// <summary>Notches: up and to the right are positive.</summary>
    public event Action<Vector2>? WheelTurned;

    /// <summary>False: it lies in the way as before, but nothing can be done with it.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>What the pointer looks like here. Unless it is set, a hand where a press does something.</summary>
    public Cursor? Cursor { get; set; }

    /// <summary>Awake, and neither this nor a group above is out of use.</summary>
    public bool IsUsable => IsAwake && Interactable && Group.AllowsUse(Object);

    /// <summary>The pointer is on this or on something below it in the tree.</summary>
    public bool IsPointedAt => Pointer.IsAt(this);

    /// <summary>Held down at this moment.</summary>
    public bool IsPressed => Pointer.Holds(this);

    /// <summary>Whether anybody would notice a press.</summary>
    public bool TakesPresses => Pressed is not null || Released is not null || Clicked is not null;

    /// <summary>Whether a point of the screen lies on it. Its object's rectangle, unless a shape says otherwise.</summary>
    public virtual bool Covers(Vector2 point)
    {
        // What is scaled to nothing covers nothing.
        if (!Matrix3x2.Invert(Object.World, out var back))
            return false;
        var inside = Vector2.Transform(point, back) - Object.Corner;
        return inside.X >= 0 && inside.Y >= 0 && inside.X < Object.Size.X && inside.Y < Object.Size.Y;
    }

    /// <summary>False where the pointer does not notice it and meets what lies underneath.</summary>
    protected internal virtual bool StopsPointer => true;

    /// <summary>Part of the interface, which lies before the world: a press on it is not meant for the floor behind.</summary>
    protected internal virtual bool IsInterface => true;

    /// <summary>Whether anybody would notice a press, a click or a drag.</summary>
    protected bool IsListenedTo => TakesPresses || TakesDrags;

    internal bool TakesDrags => DragBegan is not null || Dragged is not null || DragEnded is not null;
    internal bool TakesWheel => WheelTurned is not null;

    internal void Tell(Happening what)
    {
        switch (what)
        {
            case Happening.Press:
                Pressed.TellEach();
                break;
            case Happening.Release:
                Released.TellEach();
                break;
            case Happening.Click:
                Clicked.TellEach();
                break;
            case Happening.Enter:
                Entered.TellEach();
                break;
            case Happening.Leave:
                Left.TellEach();
                break;
            case Happening.DragBegin:
                DragBegan.TellEach();
                break;
            case Happening.Drag:
                Dragged.TellEach();
                break;
            case Happening.DragEnd:
                DragEnded.TellEach();
                break;
            case Happening.Wheel:
                WheelTurned.TellEach(Pointer.Wheel);
                break;
        }
    }
}

/// <summary>What can happen between the pointer and a thing.</summary>
enum Happening
{
    Press,
    Release,
    Click,
    Enter,
    Leave,
    DragBegin,
    Drag,
    DragEnd,
    Wheel,
}

/// <summary>What the pointer looks like.</summary>
public enum Cursor
{
    Arrow,
    Hand,
    Text,
}
