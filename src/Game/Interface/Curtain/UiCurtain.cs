namespace Kettlorum.Game.Interface;

/// <summary>
/// The base class of curtains, which keeps track of their state. Derived classes add the animations, and call <see
/// cref="OnClose"/> and <see cref="OnOpen"/> when these have ended.
/// </summary>
public class UiCurtain : Component
{
    public const string CLOSING = "entering";
    public const string CLOSED = "entered";
    public const string OPENING = "exiting";
    public const string OPENED = "exited";

    string state = "";

    public delegate void OnStateChange(string state);

    public event OnStateChange? onStateEnter,
        onStateExit;

    protected override void Started()
    {
        Init();
        Object.Active = false;
    }

    protected virtual void Init() { }

    /// <param name="skip">If true, the curtain is already closed, because the previous scene was never shown.</param>
    public void Close(bool skip)
    {
        if (skip)
        {
            OnClose();
            return;
        }
        GotoState(CLOSING);
        DoClose();
    }

    public void Open()
    {
        GotoState(OPENING);
        DoOpen();
    }

    protected virtual void DoClose() { }

    protected virtual void DoOpen() { }

    protected void OnClose() => GotoState(CLOSED);

    protected void OnOpen() => GotoState(OPENED);

    void GotoState(string name)
    {
        OnStateExit(state);
        state = name;
        OnStateEnter(name);
    }

    protected virtual void OnStateEnter(string name)
    {
        if (name == CLOSING)
            Object.Active = true;
        else if (name == OPENED)
            Object.Active = false;
        onStateEnter.Raise(handler => handler(name));
    }

    protected virtual void OnStateExit(string name) => onStateExit.Raise(handler => handler(name));
}
