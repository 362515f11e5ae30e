namespace Kettlorum.Game.Machines;

/// <summary>
/// The behaviour of the animator state in which a machine works. When that state ends, this resets the trigger
/// "isPoke". Otherwise, a tap during the run would immediately start another one.
/// </summary>
public sealed class MachineProdBehaviour : HandledBehaviour
{
    protected override void Exited(Animator animator, StateInfo state)
    {
        animator.Unfire("isPoke");
        base.Exited(animator, state);
    }
}
