namespace Kettlorum.Game.Unused;

/// <summary>Left, this state puts its object back to rest in its pool.</summary>
public sealed class SelfDespawnBehaviour : StateBehaviour
{
    protected override void Left(Animator animator, StateInfo state) => Pool.GiveBack(animator.Object);
}

/// <summary>Left, this state takes its object with it.</summary>
public sealed class SelfDestroyBehaviour : StateBehaviour
{
    protected override void Left(Animator animator, StateInfo state) => animator.Object.Destroy();
}
