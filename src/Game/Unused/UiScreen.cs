namespace Kettlorum.Game.Unused;

/// <summary>
/// A screen that opens and closes like a popup, and only accepts input in between. Derived classes animate it.
/// </summary>
public class UiScreen : Component
{
    public const string ENTERING = "entering";
    public const string ENTERED = "entered";
    public const string EXITING = "exiting";
    public const string EXITED = "exited";

    protected Group cg { get; private set; } = new();

    public string state { get; private set; } = "";

    protected override void Created() => cg = Get<Group>() ?? Object.Add<Group>();

    protected override void Started() => Init();

    protected virtual void Init() { }

    /// <summary>Override this to play the animation, and call <see cref="OnEnter"/> when it's over.</summary>
    protected virtual void DoEnter() { }

    /// <summary>Override this to play the animation, and call <see cref="OnExit"/> when it's over.</summary>
    protected virtual void DoExit() { }

    public void Enter()
    {
        GotoState(ENTERING);
        DoEnter();
    }

    public void Exit()
    {
        GotoState(EXITING);
        DoExit();
    }

    public void OnEnter() => GotoState(ENTERED);

    public void OnExit() => GotoState(EXITED);

    protected void GotoState(string name)
    {
        OnStateExit(state);
        state = name;
        OnStateEnter(name);
    }

    protected virtual void OnStateEnter(string name)
    {
        if (name != EXITED)
            cg.Interactable = name == ENTERED;
    }

    protected virtual void OnStateExit(string name) { }
}
