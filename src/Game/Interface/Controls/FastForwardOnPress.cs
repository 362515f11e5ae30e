namespace Kettlorum.Game.Interface;

/// <summary>
/// Lets the player fast-forward a celebration by pressing anywhere. Remove this component at the end of the
/// celebration, which also resets the speed.
/// </summary>
public sealed class FastForwardOnPress : Component
{
    const float Speed = 6;

    /// <summary>True once the player has pressed. Quick players go on pressing until they see the end.</summary>
    internal bool IsHurried { get; private set; }

    protected override void Step()
    {
        if (!Pointer.WasPressed)
            return;
        IsHurried = true;
        TimeManager.instance.SetSpeed(Speed);
    }

    protected override void Disabled()
    {
        if (TimeManager.Exists)
            TimeManager.instance.SetSpeed(1);
    }
}
