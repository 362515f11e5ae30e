namespace Kettlorum.Game.Interface;

/// <summary>
/// Lets the player fast-forward a celebration by pressing anywhere. Remove this component at the end of the
/// celebration, which also resets the speed.
/// </summary>
public sealed class FastForwardOnPress : Component
{
    const float Speed = 6;

    protected override void Step()
    {
        if (Pointer.WasPressed)
            TimeManager.instance.SetSpeed(Speed);
    }

    protected override void Disabled()
    {
        if (TimeManager.Exists)
            TimeManager.instance.SetSpeed(1);
    }
}
