namespace Kettlorum.Game.Guides;

/// <summary>
/// A hand that shows how to drag something: it presses, follows a path, fades out, and starts again until the player
/// has done it.
/// </summary>
public sealed class TutoHandTool : Component
{
    public enum PathType
    {
        Linear,
        CatmullRom,
    }

    const float PulseSeconds = .5f;
    const float FadeSeconds = .3f;

    /// <summary>The number of points on a smooth curve between two waypoints.</summary>
    const int Resolution = 10;

    /// <summary>The waypoints of the path.</summary>
    public SceneObject[] points = [];

    public required Sprite canvasGroup;

    /// <summary>Shown while the hand follows the path.</summary>
    public SceneObject? Trail;

    /// <summary>The ring that appears where the hand presses.</summary>
    public required Sprite Aura_obj;

    public required SceneObject obj;

    /// <summary>Seconds for the whole path.</summary>
    public float timeSpeed = 1;

    public PathType pathtype;
    public float scale_factor = 1;

    /// <summary>True if the hand only appears after <see cref="timeToExecute"/> seconds.</summary>
    public bool useTimeToExecute;
    public float timeToExecute;

    /// <summary>Raised when the player has done what the hand shows.</summary>
    public event Action? FinishTutorial;

    Vector2 posInit;
    Vector2 posInitAura;

    protected override void Started()
    {
        posInit = obj.WorldPosition;
        posInitAura = Aura_obj.Object.WorldPosition;
        Aura_obj.Object.Scale = default;
        canvasGroup.Object.Scale = new(scale_factor);
        obj.Active = false;
        if (useTimeToExecute)
            After(timeToExecute, Init);
        else
            Init();
    }

    void Init()
    {
        obj.Active = true;
        OwnTween(Aura_obj.Object.ScaleTo(scale_factor, PulseSeconds)).Then(() => Fade(Aura_obj, 0).Then(InitPath));
    }

    void InitPath()
    {
        Trail?.Active = true;
        OwnTween(obj.MoveAlong([.. GetPath().Select(point => obj.Parent?.ToLocal(point) ?? point)], timeSpeed))
            .WithEase(Ease.OutQuad)
            .Then(() => After(FadeSeconds, DifuseHand));
    }

    Vector2[] GetPath()
    {
        var path = Array.ConvertAll(points, static point => point.WorldPosition);
        if (pathtype == PathType.Linear)
            return path;
        return
        [
            .. from segment in Enumerable.Range(0, path.Length - 1)
            from step in Enumerable.Range(0, Resolution + 1)
            select Curve(path, segment, step / (float)Resolution),
        ];
    }

    /// <summary>A point on a Catmull-Rom spline, which runs smoothly through all waypoints.</summary>
    static Vector2 Curve(Vector2[] path, int segment, float t)
    {
        var previous = path[Math.Max(0, segment - 1)];
        var from = path[segment];
        var to = path[segment + 1];
        var next = path[Math.Min(path.Length - 1, segment + 2)];
        return (
                2 * from
                + (to - previous) * t
                + (2 * previous - 5 * from + 4 * to - next) * t * t
                + (3 * from - previous - 3 * to + next) * t * t * t
            ) / 2;
    }

    void DifuseHand()
    {
        Trail?.Active = false;
        Fade(canvasGroup, 0).Then(CompletedPath);
    }

    void CompletedPath()
    {
        Trail?.Scale = new(scale_factor);
        obj.WorldPosition = posInit;
        Aura_obj.Object.WorldPosition = posInitAura;
        Aura_obj.Object.Scale = default;
        canvasGroup.Tint = Aura_obj.Tint = Color.White;
        Init();
    }

    /// <summary>Ends the demonstration. To be called when the player has done what the hand shows.</summary>
    public void EndTutorial()
    {
        CancelCalls();
        Tweens.Kill(this);
        FinishTutorial.Raise();
    }

    Tween Fade(Sprite picture, float opacity) =>
        OwnTween(
            Tweens.To(this, () => picture.Tint, tint => picture.Tint = tint, Color.White.Fade(opacity), FadeSeconds)
        );

    Tween OwnTween(Tween tween) => tween.OwnedBy(this).InRealTime();
}
