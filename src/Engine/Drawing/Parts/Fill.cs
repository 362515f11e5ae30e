namespace Kettlorum.Engine;

/// <summary>Fills the object's rectangle with one colour, or the whole screen if the object has no size.</summary>
public sealed class Fill : Drawn
{
    public Fill(Color colour) => Tint = colour;

    protected internal override void Draw(Painter painter, float opacity)
    {
        if (Object.Size == default)
            painter.Fill(Matrix3x2.Identity, View.Size, new(.5f), Tint.Fade(opacity));
        else
            painter.Fill(Object.WorldTransform, Object.Size, Object.Pivot, Tint.Fade(opacity));
    }
}
