namespace Kettlorum.Game.Minigames;

/// <summary>
/// A paddle that kicks a chip up and to the side. It swings out with the kick and returns slowly. For some seconds
/// after a kick, chips fall through it.
/// </summary>
public sealed class bounce_stop : Component
{
    enum Swing
    {
        Rest,
        Out,
        Back,
    }

    const float StopAfter = .2f;
    const float StopSeconds = 3;

    /// <summary>How fast the paddle swings out, in degrees per second.</summary>
    const float max = 180;

    /// <summary>How fast the paddle swings back, in degrees per second.</summary>
    const float min = 25;

    /// <summary>The angle at which the paddle starts to swing back.</summary>
    const float reverse = 50;

    /// <summary>The angle at which the paddle stops swinging back.</summary>
    const float resetear = -10;

    /// <summary>The direction in which the paddle kicks when it isn't mirrored: up and to the right.</summary>
    static readonly Vector2 xd = new(3, 3);

    public float force;

    /// <summary>True if the paddle is mirrored and kicks to the left.</summary>
    public bool scale;

    Swing state;

    /// <summary>The paddle's angle in degrees, before it's mirrored.</summary>
    float rot;

    /// <summary>True while chips fall through the paddle.</summary>
    bool stop;

    /// <summary>Seconds for which <see cref="stop"/> has been true.</summary>
    float reset;

    int Side => scale ? -1 : 1;

    protected override void Started() => Object.GetRequired<Collider>().CollisionStarted += OnCollision;

    void OnCollision(Collider other)
    {
        if (other.Object.GetInParents<Body>() is { } chip)
        {
            chip.Velocity = default;
            chip.ApplyForce(xd * new Vector2(Side, 1) * force);
        }
        state = Swing.Out;
        After(StopAfter, Fade);
    }

    void Fade()
    {
        stop = true;
        Object.SetSolid(false);
    }

    protected override void Step()
    {
        if (state != Swing.Rest)
            Move();
        if (!stop || (reset += Time.Delta) <= StopSeconds)
            return;
        stop = false;
        reset = 0;
        Object.SetSolid(true);
    }

    void Move()
    {
        rot += (state == Swing.Out ? max : -min) * Time.Delta;
        Object.Rotation = rot * Side;
        if (state == Swing.Out && rot > reverse)
            state = Swing.Back;
        else if (state == Swing.Back && rot < resetear)
        {
            state = Swing.Rest;
            rot = 0;
        }
    }
}
