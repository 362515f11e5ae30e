namespace Kettlorum.Engine;

/// <summary>Stretches a picture over the object's rectangle without touching its corners: panels, buttons, bars.</summary>
public sealed class NineSprite(string name) : Sprite(name)
{
    /// <summary>How large the corners are beside those of the file. 0 lets the height decide.</summary>
    public float CornerScale { get; set; }

    protected internal override void Draw(Painter painter, float opacity)
    {
        Span<Corner> pieces = stackalloc Corner[Shapes.LongestNine];
        var count = Shapes.Nine(pieces, Picture, Object.Corner, Object.Size, CornerScale, painter.PixelsPerUnit);
        painter.Draw(Picture, Object.World, pieces[..count], Ink(opacity));
    }
}
