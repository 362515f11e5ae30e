namespace Kettlorum.Engine;

public enum ControlState
{
    Normal,
    PointedAt,
    Pressed,
    Disabled,
}

/// <summary>
/// An interface element that reacts to the pointer. It doesn't draw itself: other components update its look when <see
/// cref="StateChanged"/> is raised.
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
        // If the pointer is dragged off the control, the control looks normal again, because releasing the button there
        // does nothing.
        if (IsPressed)
            return IsPointedAt ? ControlState.Pressed : ControlState.Normal;
        return IsPointedAt && !Pointer.IsDown ? ControlState.PointedAt : ControlState.Normal;
    }
}

/// <summary>A button. Listen to <see cref="Touchable.Clicked"/> to make it do something.</summary>
public sealed class Button : Control
{
    /// <summary>
    /// True if the button ignores clicks for half a second after it has appeared under the pointer, where the player
    /// has just clicked something else. They can't have read the button yet.
    /// </summary>
    public bool IgnoresEarlyClicks { get; set; }

    /// <summary>
    /// Clicks the button from code, for players who use the keyboard. Does nothing if the button is disabled.
    /// </summary>
    public void Click()
    {
        if (IsUsable)
            RaiseEvent(PointerEventKind.Click);
    }
}
