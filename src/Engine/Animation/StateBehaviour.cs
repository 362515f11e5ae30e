namespace Kettlorum.Engine;

/// <summary>The state that a layer of an animator is in.</summary>
/// <param name="Length">How many seconds the state's clip takes at normal speed.</param>
/// <param name="LoopsPlayed">
/// How many times the clip has played: 1.5 is halfway through the second time. It keeps growing after a clip has
/// stopped at its end.
/// </param>
public readonly record struct StateInfo(string Name, float Length, bool Loops, float LoopsPlayed);

/// <summary>Code that runs while an animator is in a certain state. Each animator has its own instance.</summary>
public abstract class StateBehaviour
{
    protected internal virtual void Entered(Animator animator, StateInfo state) { }

    /// <summary>Called in every frame after the one in which the state was entered.</summary>
    protected internal virtual void Step(Animator animator, StateInfo state) { }

    protected internal virtual void Exited(Animator animator, StateInfo state) { }
}

/// <summary>
/// When a state is entered and left, calls the nearest handler on the animated object or its parents.
/// </summary>
public class HandledBehaviour : StateBehaviour
{
    /// <summary>A component that is called when a state is entered and left.</summary>
    public interface IHandlerBehaviour
    {
        void OnEnterState(string name, Animator animator, StateInfo stateInfo);
        void OnExitState(string name, Animator animator, StateInfo stateInfo);
    }

    /// <summary>The state's name as passed to the handler. It may differ from the name in the controller.</summary>
    public string name = "";

    public bool trigger_on_enter = true;
    public bool trigger_on_exit = true;

    /// <summary>The component to call. Null until it's first needed.</summary>
    public IHandlerBehaviour? handler;

    public IHandlerBehaviour? GetHandler(Animator animator) =>
        handler ??= animator.Object.GetInParents<IHandlerBehaviour>();

    protected internal override void Entered(Animator animator, StateInfo state)
    {
        if (trigger_on_enter)
            GetHandler(animator)?.OnEnterState(name, animator, state);
    }

    protected internal override void Exited(Animator animator, StateInfo state)
    {
        if (trigger_on_exit)
            GetHandler(animator)?.OnExitState(name, animator, state);
    }
}
