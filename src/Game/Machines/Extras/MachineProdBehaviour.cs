namespace Kettlorum.Game.Machines;

/// <summary>
/// The behaviour of the animator state for a run. When the state ends, it resets the trigger "isPoke". Otherwise, a tap
/// during the run would start another run.
/// </summary>
public sealed class MachineProdBehaviour : HandledBehaviour
{
    protected override void Exited(Animator animator, StateInfo state)
    {
        animator.Unfire("isPoke");
        base.Exited(animator, state);
    }
}
