namespace Kettlorum.Engine;

/// <summary>
/// Paints pictures in advance, at their natural size, and draws nothing itself. It's meant for pictures that appear
/// after a press. If they are large, or many at once, they would otherwise still be missing when their animation
/// begins.
/// </summary>
public sealed class PicturePreloader(params IReadOnlyList<Picture> pictures) : Drawn
{
    protected internal override void Draw(Painter painter, float opacity)
    {
        for (var i = 0; i < pictures.Count; i++)
            painter.Preload(pictures[i]);
    }
}
