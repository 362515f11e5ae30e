namespace Kettlorum.Engine;

/// <summary>
/// Draws nothing, but paints pictures in advance that appear after a press, at their natural size. Large pictures, or
/// many at once, would otherwise only be ready after a short animation has begun.
/// </summary>
public sealed class PicturePreloader(params IReadOnlyList<Picture> pictures) : Drawn
{
    protected internal override void Draw(Painter painter, float opacity)
    {
        for (var i = 0; i < pictures.Count; i++)
            painter.Preload(pictures[i]);
    }
}
