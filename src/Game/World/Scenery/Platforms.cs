namespace Kettlorum.Game.World;

/// <summary>Turns its object. A hinge would do it, too, but wake all of physics for a fan.</summary>
public sealed class Motor : Component
{
    /// <summary>Degrees a second, against the clock.</summary>
    public float motorSpeed;

    protected override void Step() => Object.Turn += motorSpeed * Time.Delta;
}

/// <summary>Turns one way for a while, then the other.</summary>
/// <param name="first">Its speed at the start, when that is the moment of change.</param>
public abstract class TurningPlatform(float first) : Component
{
    const float Seconds = 10;

    public float speed;

    /// <summary>Set at every other change.</summary>
    public bool change;

    /// <summary>Turns it.</summary>
    Motor hj = new();

    protected override void Started()
    {
        hj = Object.Need<Motor>();
        change = !change;
        Go(change ? first : -first);
    }

    public void changerotate()
    {
        change = !change;
        Go(change ? -first : first);
    }

    void Go(float way)
    {
        hj.motorSpeed = speed = way;
        After(Seconds, changerotate);
    }
}

/// <summary>A large fan.</summary>
public sealed class rot_platform() : TurningPlatform(-140);

/// <summary>A slower one, which begins the other way.</summary>
public sealed class rot_platform_2() : TurningPlatform(100);
