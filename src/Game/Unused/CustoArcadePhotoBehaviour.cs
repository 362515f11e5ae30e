namespace Kettlorum.Game.Unused;

/// <summary>A guest who has his picture taken steps before the camera.</summary>
public sealed class CustoArcadePhotoBehaviour : StateBehaviour
{
    protected override void Entered(Animator animator, StateInfo state) => animator.Object.MoveBy(new(-11, 6), .2f);
}
