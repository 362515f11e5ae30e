namespace Kettlorum.Engine;

/// <summary>What an animator plays.</summary>
/// <param name="Length">Seconds of one turn of its clip, at normal speed.</param>
/// <param name="Turns">How often the clip has run: 1.5 is the middle of the second time. It counts on when a clip stays at its end.</param>
public readonly record struct StateInfo(string Name, float Length, bool Loops, float Turns);

/// <summary>Something that a state of an animator does while it lasts. Each animator has its own.</summary>
public abstract class StateBehaviour
{
    protected internal virtual void Entered(Animator animator, StateInfo state) { }

    /// <summary>In every frame after the one in which the state was entered.</summary>
    protected internal virtual void Step(Animator animator, StateInfo state) { }

    protected internal virtual void Left(Animator animator, StateInfo state) { }
}

/// <summary>Tells a component on the animated object, or the nearest above it, when a state is entered and left.</summary>
public class HandledBehaviour : StateBehaviour
{
    /// <summary>Who wants to be told.</summary>
    public interface IHandlerBehaviour
    {
        void OnEnterState(string name, Animator animator, StateInfo stateInfo);
        void OnExitState(string name, Animator animator, StateInfo stateInfo);
    }

    /// <summary>The state as its handler knows it.</summary>
    public string name = "";

    public bool trigger_on_enter = true;
    public bool trigger_on_exit = true;

    /// <summary>Found on first use, then kept.</summary>
    public IHandlerBehaviour? handler;

    public IHandlerBehaviour? GetHandler(Animator animator) => handler ??= animator.Object.Above<IHandlerBehaviour>();

    protected internal override void Entered(Animator animator, StateInfo state)
    {
        if (trigger_on_enter)
            GetHandler(animator)?.OnEnterState(name, animator, state);
    }

    protected internal override void Left(Animator animator, StateInfo state)
    {
        if (trigger_on_exit)
            GetHandler(animator)?.OnExitState(name, animator, state);
    }
}
