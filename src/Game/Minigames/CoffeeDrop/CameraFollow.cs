namespace Kettlorum.Game.Minigames;

/// <summary>
/// Follows an object through a world that is larger than the screen, smoothly and within bounds. There is no real
/// camera: this component belongs to the object that contains the world, and moves it in the opposite direction.
/// </summary>
public sealed class CameraFollow : OnePerScene<CameraFollow>
{
    const float SmoothSeconds = .15f;
    const float speed = 8;

    /// <summary>Returns the object to follow, or null if there is none at the moment.</summary>
    public Func<SceneObject?>? getPlayer;

    public bool Follow_Player = true;
    public float leftBound;
    public float rightBound;
    public float bottomBound;
    public float topBound;

    /// <summary>
    /// If this isn't 0, the camera keeps moving to the right even when the player doesn't. Higher is faster.
    /// </summary>
    public float min_speed_x;

    /// <summary>If this isn't 0, the camera keeps moving up even when the player doesn't. Higher is faster.</summary>
    public float min_speed_y;

    Vector2 velocity;

    /// <summary>The point of the world that's in the middle of the screen.</summary>
    public Vector2 Position
    {
        get;
        private set
        {
            field = value;
            Object.Position = -value;
        }
    }

    /// <summary>
    /// Raised in every frame with the camera's position, and with (0, 0) when the camera is destroyed.
    /// </summary>
    public static event Action<Vector2>? onFollow;

    /// <summary>Runs late, after everything else has moved.</summary>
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
            var target = Bound(
                new(WithMinSpeed(player.X, Position.X, min_speed_x), WithMinSpeed(player.Y, Position.Y, min_speed_y))
            );
            Position = SmoothDamp(target);
        }
        onFollow.Raise(Position);
    }

    protected override void Destroyed()
    {
        onFollow.Raise(Vector2.Zero);
        getPlayer = null;
    }

    static float WithMinSpeed(float player, float camera, float minSpeed) =>
        minSpeed == 0 ? player : Math.Max(player, camera + minSpeed / speed);

    Vector2 Bound(Vector2 at) => Vector2.Clamp(at, new(leftBound, bottomBound), new(rightBound, topBound));

    /// <summary>A critically damped spring: it comes to rest without overshooting.</summary>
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
