namespace Kettlorum.Engine;

public enum ControlState
{
    Normal,
    PointedAt,
    Pressed,
    Disabled,
}

/// <summary>
/// An interface element that is used with the pointer. The code that draws it listens to <see cref="StateChanged"/>.
/// </summary>
public abstract class Control : Touchable
{
    /// <summary>Updated once a frame, before anything is drawn.</summary>
    public ControlState State { get; private set; }

    public event Action<ControlState>? StateChanged;

    protected Control() => Cursor = Engine.Cursor.Hand;

    protected internal override void LateStep() => SetState(ComputeState());

    /// <summary>Resets the state. Otherwise, the control could still look pressed when it's shown again.</summary>
    protected internal override void Disabled() => SetState(ControlState.Normal);

    void SetState(ControlState state)
    {
        if (state == State)
            return;
        State = state;
        StateChanged.Raise(state);
    }

    ControlState ComputeState()
    {
        if (!IsUsable)
            return ControlState.Disabled;
        // If the pointer has been dragged off the control, it looks normal again, because releasing it now would do
        // nothing.
        if (IsPressed)
            return IsPointedAt ? ControlState.Pressed : ControlState.Normal;
        return IsPointedAt && !Pointer.IsDown ? ControlState.PointedAt : ControlState.Normal;
    }
}

/// <summary>A button. Listen to <see cref="Touchable.Clicked"/> to make it do something.</summary>
public sealed class Button : Control
{
    /// <summary>
    /// True if the button ignores clicks for half a second after it has appeared where the player has just clicked
    /// something else. They can't have read it yet.
    /// </summary>
    public bool IgnoresEarlyClicks { get; set; }

    /// <summary>Acts as if the button were clicked. For players who use the keyboard.</summary>
    public void Click()
    {
        if (IsUsable)
            RaiseEvent(PointerEventKind.Click);
    }
}
