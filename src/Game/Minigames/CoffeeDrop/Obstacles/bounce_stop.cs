namespace Kettlorum.Game.Minigames;

/// <summary>A paddle that kicks a chip up and aside. It swings out with the kick, creeps back, and rests as a shade for a while.</summary>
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

    /// <summary>Degrees a second on the way out and back, and where each way ends. The other way round in a mirror.</summary>
    const float max = 180;
    const float min = 25;
    const float reverse = 50;
    const float resetear = -10;

    /// <summary>The direction in which it kicks: up and aside.</summary>
    static readonly Vector2 xd = new(3, 3);

    /// <summary>How hard it kicks.</summary>
    public float force;

    /// <summary>Kicks to the left.</summary>
    public bool scale;

    Swing state;

    /// <summary>Degrees, as if it kicked to the right.</summary>
    float rot;

    /// <summary>It is a shade, and for how long it has been one.</summary>
    bool stop;

    /// <inheritdoc cref="stop"/>
    float reset;

    int Side => scale ? -1 : 1;

    protected override void Started() => Object.Need<Collider>().Met += OnMet;

    void OnMet(Collider other)
    {
        if (other.Object.Above<Body>() is { } chip)
        {
            chip.Velocity = default;
            chip.Push(xd * new Vector2(Side, 1) * force);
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
        Object.Turn = rot * Side;
        if (state == Swing.Out && rot > reverse)
            state = Swing.Back;
        else if (state == Swing.Back && rot < resetear)
        {
            state = Swing.Rest;
            rot = 0;
        }
    }
}
