namespace Kettlorum.Game.Minigames;

/// <summary>Reverses the motor of a wheel every ten seconds.</summary>
public sealed class rotate_change : Component
{
    const float Seconds = 10;

    /// <summary>The wheel's speed in degrees per second.</summary>
    public float speed = 100;

    Hinge hj = null!;

    protected override void Started()
    {
        hj = Object.GetRequired<Hinge>();
        Every(Seconds, changerotate);
    }

    void changerotate() => hj.MotorSpeed = speed = -speed;
}
