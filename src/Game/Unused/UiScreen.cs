namespace Kettlorum.Game.Unused;

/// <summary>A screen that comes and goes as a popup does, and can be used only in between. Whoever derives from it says how it moves.</summary>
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

    /// <summary>Bring it in or take it away, then call <see cref="OnEnter"/> or <see cref="OnExit"/>.</summary>
    protected virtual void DoEnter() { }

    /// <inheritdoc cref="DoEnter"/>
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
