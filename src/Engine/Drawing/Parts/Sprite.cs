namespace Kettlorum.Engine;

/// <summary>
/// Shows a picture. If the object has a size, the picture is scaled to fit into it. Otherwise the picture has its
/// natural size, with its origin at the object's position.
/// </summary>
public class Sprite(Picture picture) : Drawn
{
    Look look;

    public Sprite(string name, Look look = default)
        : this(Pictures.Get(name, look)) => this.look = look;

    public Picture Picture { get; set; } = picture;

    /// <summary>True if the picture is mirrored horizontally.</summary>
    public bool Flip { get; set; }

    /// <summary>True if the picture fills the object's rectangle instead of keeping its proportions.</summary>
    public bool Stretch { get; set; }

    /// <summary>Desaturation, from 0 for full colour to 1 for grey.</summary>
    public float Grey { get; set; }

    /// <summary>
    /// A colour that covers the picture's own colours, for a white flash or a dark silhouette. Its opacity determines
    /// how strongly.
    /// </summary>
    public Color Overlay { get; set; }

    /// <summary>True for additive blending: the picture adds light to what is below instead of covering it.</summary>
    public bool Glow { get; set; }

    /// <summary>Shows another picture, or another look of the same one.</summary>
    public virtual void Show(string name, Look look = default)
    {
        Picture = Pictures.Get(name, look);
        this.look = look;
    }

    public Look Look => look;

    /// <summary>
    /// The visible state of the drawing, such as "ready". Setting it keeps the rest of the <see cref="Look"/>, such as
    /// the colours.
    /// </summary>
    public string? State
    {
        get => look.State;
        set
        {
            if (value != look.State)
                Show(Picture.Name, look with { State = value });
        }
    }

    /// <summary>Gives the object the picture's natural size, and the picture's origin as its pivot.</summary>
    public void SetNativeSize()
    {
        Object.Size = Picture.Size;
        Object.Pivot = Picture.Origin;
    }

    protected internal override void Draw(Painter painter, float opacity)
    {
        var (size, pivot) = Frame();
        painter.Draw(Picture, DrawTransform(), size, pivot, Ink(opacity));
    }

    private protected Matrix3x2 DrawTransform() =>
        Flip ? Matrix3x2.CreateScale(-1, 1) * Object.WorldTransform : Object.WorldTransform;

    private protected Ink Ink(float opacity) =>
        new(Tint.Fade(opacity))
        {
            Grey = Grey,
            Overlay = Overlay,
            Glow = Glow,
        };

    /// <summary>
    /// The size at which the picture is drawn, and the point of the picture that lies at the object's position.
    /// </summary>
    private protected (Vector2 Size, Vector2 Pivot) Frame()
    {
        var pictureSize = Picture.Size;
        var objectSize = Object.Size;
        if (objectSize == default)
            return (pictureSize, Picture.Origin);
        var size = Stretch
            ? objectSize
            : pictureSize * Math.Min(objectSize.X / pictureSize.X, objectSize.Y / pictureSize.Y);
        // Centres the picture in the object's rectangle.
        var pivot = new Vector2(.5f) + (Object.Pivot - new Vector2(.5f)) * objectSize / size;
        return (size, Flip ? pivot with { X = 1 - pivot.X } : pivot);
    }
}
