namespace Kettlorum.Engine;

/// <summary>
/// Fades an object and its children as one picture, so that overlapping parts don't show through each other.
/// </summary>
public sealed class FadeGroup : SortGroup
{
    bool isOffscreen;

    public float Opacity { get; set; } = 1;

    protected internal override void Begin(Painter painter, float opacity)
    {
        isOffscreen = Opacity < 1;
        if (isOffscreen)
            painter.BeginOffscreen();
    }

    protected internal override void End(Painter painter)
    {
        if (isOffscreen)
            painter.EndOffscreen(Math.Max(0, Opacity));
    }

    protected internal override bool IsVisibleAt(Vector2 point) => Opacity > 0;
}
