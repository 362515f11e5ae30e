namespace Kettlorum.Game.Unused;

/// <summary>
/// Compares the window's aspect ratio with the one that the game is designed for. <see cref="View"/> does the actual
/// fitting.
/// </summary>
public static class CameraFit
{
    /// <summary>The area that is visible in every window.</summary>
    public static readonly Vector2 VISIBLE_SIZE = new(View.MinWidth, View.Height);

    /// <summary>The largest visible area. In a wider window, the sides stay empty.</summary>
    public static readonly Vector2 MAX_VISIBLE_SIZE = new(View.MaxWidth, View.Height);

    /// <summary>
    /// Like <see cref="REAL_RATIO_FIX"/>, but at least 1. Above 1, the game shows more at the top and bottom.
    /// </summary>
    public static float RATIO_FIX => Math.Max(1, REAL_RATIO_FIX);

    /// <summary>
    /// How much narrower the window is than the area that is always visible. Above 1 in a narrower window, below 1 in a
    /// wider one.
    /// </summary>
    public static float REAL_RATIO_FIX => VISIBLE_SIZE.X / VISIBLE_SIZE.Y / (View.Pixels.X / View.Pixels.Y);
}

/// <summary>Moves an object that outlives its scene to the centre of the next scene's camera.</summary>
public sealed class CameraSeeker : Component
{
    protected override void Enabled() => Scenes.Opened += Seek;

    protected override void Disabled() => Scenes.Opened -= Seek;

    void Seek(Scene scene) => Object.Position = Scenes.Find<CameraFollow>()?.Position ?? Vector2.Zero;
}

/// <summary>A background that stays on the screen while scenes change.</summary>
public sealed class CameraBackground : OnePerGame<CameraBackground>;

/// <summary>Makes an object as wide as the visible area, and keeps it in front of a moving camera.</summary>
public sealed class CanvasFit : Component
{
    public bool follow_cam = true;

    protected override void Created()
    {
        if (follow_cam)
            CameraFollow.onFollow += Follow;
    }

    protected override void Destroyed() => CameraFollow.onFollow -= Follow;

    protected override void Started() => Recalculate();

    protected override void Step() => Recalculate();

    void Recalculate() =>
        Object.Size = new(
            Math.Clamp(View.MinWidth / CameraFit.REAL_RATIO_FIX, View.MinWidth, View.MaxWidth),
            View.Height
        );

    void Follow(Vector2 camera) => Object.Position = camera;
}
