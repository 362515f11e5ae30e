namespace Kettlorum.Engine;

/// <summary>How a control presents itself.</summary>
public enum ControlState
{
    Normal,
    PointedAt,
    Pressed,
    Disabled,
}

/// <summary>
/// Something to use with the pointer. It knows what state it is in; whoever gives it its look follows <see cref="StateChanged"/>.
/// </summary>
public abstract class Control : Touchable
{
    /// <summary>Settled once a frame, before anything is drawn.</summary>
    public ControlState State { get; private set; }

    public event Action<ControlState>? StateChanged;

    protected Control() => Cursor = Engine.Cursor.Hand;

    protected internal override void LateStep() => Present(Seen());

    /// <summary>Shown again, it must not look as if it were still pressed.</summary>
    protected internal override void Disabled() => Present(ControlState.Normal);

    void Present(ControlState state)
    {
        if (state == State)
            return;
        State = state;
        StateChanged.TellEach(state);
    }

    ControlState Seen()
    {
        if (!IsUsable)
            return ControlState.Disabled;
        // Held and slid off, it shows that letting go now would do nothing.
        if (IsPressed)
            return IsPointedAt ? ControlState.Pressed : ControlState.Normal;
        return IsPointedAt && !Pointer.IsDown ? ControlState.PointedAt : ControlState.Normal;
    }
}

/// <summary>Does something when it is clicked: follow <see cref="Touchable.Clicked"/>.</summary>
public sealed class Button : Control
{
    /// <summary>
    /// Come up under a hand that has just pressed something else there, it does nothing for half a second: nobody has read it yet.
    /// </summary>
    public bool RestsAtFirst { get; set; }

    /// <summary>Acts as if it were clicked, for those who use the keyboard.</summary>
    public void Click()
    {
        if (IsUsable)
            Tell(Happening.Click);
    }
}
