namespace Kettlorum.Game.World;

/// <summary>
/// Rotates its object at a constant speed. A <see cref="Hinge"/> with a motor could do this, too, but would need the
/// physics simulation, which isn't worth it for a fan.
/// </summary>
public sealed class Motor : Component
{
    /// <summary>The speed in degrees per second, anticlockwise.</summary>
    public float motorSpeed;

    protected override void Step() => Object.Rotation += motorSpeed * Time.Delta;
}

/// <summary>Rotates its object in one direction for a while, then in the other direction, and so on.</summary>
/// <param name="initialSpeed">
/// The speed at the start, in degrees per second, anticlockwise. If <see cref="change"/> is already true before the
/// start, the object begins in the opposite direction.
/// </param>
public abstract class TurningPlatform(float initialSpeed) : Component
{
    const float Seconds = 10;

    public float speed;

    /// <summary>Toggled whenever the object changes its direction.</summary>
    public bool change;

    /// <summary>The component that rotates the object.</summary>
    Motor hj = new();

    protected override void Started()
    {
        hj = Object.GetRequired<Motor>();
        change = !change;
        StartRotating(change ? initialSpeed : -initialSpeed);
    }

    public void changerotate()
    {
        change = !change;
        StartRotating(change ? -initialSpeed : initialSpeed);
    }

    void StartRotating(float newSpeed)
    {
        hj.motorSpeed = speed = newSpeed;
        After(Seconds, changerotate);
    }
}

/// <summary>A large fan.</summary>
public sealed class rot_platform() : TurningPlatform(-140);

/// <summary>A slower fan, which starts in the other direction.</summary>
public sealed class rot_platform_2() : TurningPlatform(100);
