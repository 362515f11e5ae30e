namespace Kettlorum.Game.Unused;

/// <summary>How the window's shape compares with the one that the game is drawn for. The fitting itself is done by <see cref="View"/>.</summary>
public static class CameraFit
{
    /// <summary>Always in sight.</summary>
    public static readonly Vector2 VISIBLE_SIZE = new(View.NarrowestWidth, View.Height);

    /// <summary>Never more than this in width.</summary>
    public static readonly Vector2 MAX_VISIBLE_SIZE = new(View.WidestWidth, View.Height);

    /// <summary>Above 1 in a window that is narrower than the game, which then shows more above and below.</summary>
    public static float RATIO_FIX => Math.Max(1, REAL_RATIO_FIX);

    /// <summary>How much narrower the window is than the game: above 1 in a narrow one, below 1 in a wide one.</summary>
    public static float REAL_RATIO_FIX => VISIBLE_SIZE.X / VISIBLE_SIZE.Y / (View.Pixels.X / View.Pixels.Y);
}

/// <summary>Keeps a canvas that outlives its scene in the middle of what the next one shows.</summary>
public sealed class CameraSeeker : Component
{
    protected override void Enabled() => Scenes.Opened += Seek;

    protected override void Disabled() => Scenes.Opened -= Seek;

    void Seek(Scene scene) => Object.Position = Scenes.Find<CameraFollow>()?.Position ?? Vector2.Zero;
}

/// <summary>A backdrop that stays while scenes change.</summary>
public sealed class CameraBackground : OnePerGame<CameraBackground>;

/// <summary>Makes an object as large as what is always in sight at this window's shape, and keeps it before a camera that moves.</summary>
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
            Math.Clamp(View.NarrowestWidth / CameraFit.REAL_RATIO_FIX, View.NarrowestWidth, View.WidestWidth),
            View.Height
        );

    void Follow(Vector2 camera) => Object.Position = camera;
}
