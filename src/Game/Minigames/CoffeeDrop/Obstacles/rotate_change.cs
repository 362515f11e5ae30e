namespace Kettlorum.Game.Minigames;

/// <summary>A wheel whose motor turns the other way every ten seconds.</summary>
public sealed class rotate_change : Component
{
    const float Seconds = 10;

    /// <summary>Degrees a second.</summary>
    public float speed = 100;

    Hinge hj = null!;

    protected override void Started()
    {
        hj = Object.Need<Hinge>();
        Every(Seconds, changerotate);
    }

    void changerotate() => hj.MotorSpeed = speed = -speed;
}
