namespace Kettlorum.Game.Unused;

/// <summary>An animator state that returns its object to the pool when it ends.</summary>
public sealed class SelfDespawnBehaviour : StateBehaviour
{
    protected override void Exited(Animator animator, StateInfo state) => Pool.Return(animator.Object);
}

/// <summary>An animator state that destroys its object when it ends.</summary>
public sealed class SelfDestroyBehaviour : StateBehaviour
{
    protected override void Exited(Animator animator, StateInfo state) => animator.Object.Destroy();
}
