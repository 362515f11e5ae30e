namespace Kettlorum.Game.Machines;

/// <summary>
/// Belongs to the animator's state for a run. It resets the trigger "isPoke" at the end. Otherwise, a tap during the
/// run would start the next one.
/// </summary>
public sealed class MachineProdBehaviour : HandledBehaviour
{
    protected override void Left(Animator animator, StateInfo state)
    {
        animator.Unfire("isPoke");
        base.Left(animator, state);
    }
}
