namespace Kettlorum.Engine;

/// <summary>
/// Draws nothing, but prepares pictures that will be shown at their natural size after a press. Large pictures, or many
/// at once, would otherwise be painted a little too late for a short animation.
/// </summary>
public sealed class PicturePreloader(params IReadOnlyList<Picture> pictures) : Drawn
{
    protected internal override void Draw(Painter painter, float opacity)
    {
        for (var i = 0; i < pictures.Count; i++)
            painter.Preload(pictures[i]);
    }
}
