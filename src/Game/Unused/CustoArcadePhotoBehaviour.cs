namespace Kettlorum.Game.Unused;

/// <summary>Moves a guest in front of the camera to have their picture taken.</summary>
public sealed class CustoArcadePhotoBehaviour : StateBehaviour
{
    protected override void Entered(Animator animator, StateInfo state) => animator.Object.MoveBy(new(-11, 6), .2f);
}
