namespace Kettlorum.Engine;

/// <summary>
/// Draws another object and its children a second time, at this component's place in the draw order. This makes them
/// visible in front of whatever covers them.
/// </summary>
public sealed class SecondDrawing(SceneObject source) : Drawn
{
    protected internal override void Draw(Painter painter, float opacity)
    {
        if (!source.IsDestroyed)
            Draw(source, painter, opacity);
    }

    static void Draw(SceneObject at, Painter painter, float opacity)
    {
        if (!at.Active)
            return;
        foreach (var part in at.ComponentList)
            if (part is Drawn { IsAwake: true } drawn)
                drawn.Draw(painter, opacity);
        foreach (var child in at.ChildList)
            Draw(child, painter, opacity);
    }
}
