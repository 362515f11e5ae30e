namespace Kettlorum.Engine;

/// <summary>
/// A component that the pointer can hit. It raises events. While they're being handled, <see cref="Pointer.Position"/>
/// is the point where they happened.
/// </summary>
/// <remarks>
/// Presses, releases and clicks only go to the topmost component under the pointer, unless a handler passes them on
/// (<see cref="Pointer.PassUnderneath"/>, <see cref="Pointer.PassUp"/>). Drags and wheel turns go to the nearest parent
/// that listens to them, so that a list scrolls wherever it's dragged.
/// </remarks>
public class Touchable : Layered
{
    public event Action? Pressed;

    /// <summary>Raised when a press on this component ends, wherever the pointer is by then.</summary>
    public event Action? Released;

    /// <summary>Raised when this component has been pressed and released, without a drag in between.</summary>
    public event Action? Clicked;

    /// <summary>Raised when the pointer has moved onto this component or one of its descendants.</summary>
    public event Action? PointerEntered;

    public event Action? PointerLeft;

    public event Action? DragBegan;
    public event Action? Dragged;
    public event Action? DragEnded;

    /// <summary>Raised with the number of notches. Up and to the right are positive.</summary>
    public event Action<Vector2>? WheelTurned;

    /// <summary>True if the component can be used. If not, it still blocks the pointer.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>
    /// The cursor over this component. If null, it's a hand if a press does something here, and otherwise an arrow.
    /// </summary>
    public Cursor? Cursor { get; set; }

    /// <summary>True if the component is awake, and neither it nor a group that it's in is disabled.</summary>
    public bool IsUsable => IsAwake && Interactable && Group.AllowsUse(Object);

    /// <summary>True while the pointer is over this component or one of its descendants.</summary>
    public bool IsPointedAt => Pointer.IsAt(this);

    /// <summary>
    /// True from a press on this component until its release, even if the pointer has left the component in between.
    /// </summary>
    public bool IsPressed => Pointer.Holds(this);

    /// <summary>True if anything listens to presses, releases or clicks.</summary>
    public bool TakesPresses => Pressed is not null || Released is not null || Clicked is not null;

    /// <summary>
    /// Returns true if a point on the screen lies on this component. By default, that's the case within its object's
    /// rectangle, but subclasses can define another shape.
    /// </summary>
    public virtual bool Covers(Vector2 point)
    {
        // An object with a scale of 0 covers nothing.
        if (!Matrix3x2.Invert(Object.WorldTransform, out var inverse))
            return false;
        var local = Vector2.Transform(point, inverse) - Object.Corner;
        return local.X >= 0 && local.Y >= 0 && local.X < Object.Size.X && local.Y < Object.Size.Y;
    }

    /// <summary>
    /// True if the component stops the pointer. If false, the pointer passes through to what lies underneath.
    /// </summary>
    protected internal virtual bool StopsPointer => true;

    /// <summary>
    /// True if the component is part of the interface, and not of the world behind it. A press on the interface doesn't
    /// affect the world.
    /// </summary>
    protected internal virtual bool IsInterface => true;

    /// <summary>True if anything listens to presses, clicks or drags.</summary>
    protected bool IsListenedTo => TakesPresses || TakesDrags;

    internal bool TakesDrags => DragBegan is not null || Dragged is not null || DragEnded is not null;
    internal bool TakesWheel => WheelTurned is not null;

    internal void RaiseEvent(PointerEventKind kind)
    {
        switch (kind)
        {
            case PointerEventKind.Press:
                Pressed.Raise();
                break;
            case PointerEventKind.Release:
                Released.Raise();
                break;
            case PointerEventKind.Click:
                Clicked.Raise();
                break;
            case PointerEventKind.Enter:
                PointerEntered.Raise();
                break;
            case PointerEventKind.Leave:
                PointerLeft.Raise();
                break;
            case PointerEventKind.DragBegin:
                DragBegan.Raise();
                break;
            case PointerEventKind.Drag:
                Dragged.Raise();
                break;
            case PointerEventKind.DragEnd:
                DragEnded.Raise();
                break;
            case PointerEventKind.Wheel:
                WheelTurned.Raise(Pointer.Wheel);
                break;
        }
    }
}

enum PointerEventKind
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

public enum Cursor
{
    Arrow,
    Hand,
    Text,
}
