namespace Kettlorum.Game.Machines;

/// <summary>Belongs to a machine's run: a poke while it works must not start the next run when it is done.</summary>
public sealed class MachineProdBehaviour : HandledBehaviour
{
    protected override void Left(Animator animator, StateInfo state)
    {
        animator.Unfire("isPoke");
        base.Left(animator, state);
    }
}
