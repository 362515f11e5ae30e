namespace Kettlorum.Game.Minigames;

/// <summary>
/// Follows somebody through a world that is larger than the screen, softly and never beyond its bounds. There is no camera that could move:
/// this stands on the world, and moves it the other way.
/// </summary>
public sealed class CameraFollow : OnePerScene<CameraFollow>
{
    const float SmoothSeconds = .15f;
    const float speed = 8;

    /// <summary>Whom to follow; null for nobody at the moment.</summary>
    public Func<SceneObject?>? getPlayer;

    public bool Follow_Player = true;
    public float leftBound;
    public float rightBound;
    public float bottomBound;
    public float topBound;

    /// <summary>Moves on at this pace at least, whatever the player does. 0 waits for him.</summary>
    public float min_speed_x;
    public float min_speed_y;

    Vector2 velocity;

    /// <summary>Where the middle of the screen is in the world.</summary>
    public Vector2 Position
    {
        get;
        private set
        {
            field = value;
            Object.Position = -value;
        }
    }

    /// <summary>Tells where the camera is, and (0, 0) when it has gone.</summary>
    public static event Action<Vector2>? onFollow;

    /// <summary>It looks after everybody has moved.</summary>
    public override int Order => 100;

    protected override void Started()
    {
        if (Follow_Player && getPlayer?.Invoke() is { } player)
            Position = Bound(player.Position);
    }

    protected override void LateStep()
    {
        if (!GameManager.instance.IsRunning)
            return;
        if (Follow_Player && getPlayer?.Invoke() is { } player)
        {
            var target = Bound(new(Ahead(player.X, Position.X, min_speed_x), Ahead(player.Y, Position.Y, min_speed_y)));
            Position = SmoothDamp(target);
        }
        onFollow.TellEach(Position);
    }

    protected override void Destroyed()
    {
        onFollow.TellEach(Vector2.Zero);
        getPlayer = null;
    }

    static float Ahead(float player, float camera, float least) =>
        least == 0 ? player : Math.Max(player, camera + least / speed);

    Vector2 Bound(Vector2 at) => Vector2.Clamp(at, new(leftBound, bottomBound), new(rightBound, topBound));

    /// <summary>A spring that comes to rest without swinging over.</summary>
    Vector2 SmoothDamp(Vector2 target)
    {
        const float Stiffness = 2 / SmoothSeconds;
        var decay = MathF.Exp(-Stiffness * Time.Delta);
        var distance = Position - target;
        var push = (velocity + Stiffness * distance) * Time.Delta;
        velocity = (velocity - Stiffness * push) * decay;
        return target + (distance + push) * decay;
    }
}
