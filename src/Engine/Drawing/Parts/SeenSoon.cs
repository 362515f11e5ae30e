namespace Kettlorum.Engine;

/// <summary>
/// Shows nothing, but has pictures ready that will be seen in their natural size when somebody presses something. What is large or comes in crowds is
/// painted a little later than asked for, and a moment may be over by then.
/// </summary>
public sealed class SeenSoon(params IReadOnlyList<Picture> pictures) : Drawn
{
    protected internal override void Draw(Painter painter, float opacity)
    {
        for (var i = 0; i < pictures.Count; i++)
            painter.Expect(pictures[i]);
    }
}
