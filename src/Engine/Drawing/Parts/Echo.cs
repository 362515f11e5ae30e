namespace Kettlorum.Engine;

/// <summary>Draws an object and all below it once more, wherever this lies in the stack: it shines through what covers it.</summary>
public sealed class Echo(SceneObject of) : Drawn
{
    protected internal override void Draw(Painter painter, float opacity)
    {
        if (!of.IsGone)
            Draw(of, painter, opacity);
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
