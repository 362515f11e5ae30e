namespace Kettlorum.Engine;

/// <summary>
/// Shows a picture. On an object without a size it stands with the artist's point at the object's place, as large as it was drawn; else it
/// fits into the object's rectangle.
/// </summary>
public class Sprite(Picture picture) : Drawn
{
    Look look;

    public Sprite(string name, Look look = default)
        : this(Pictures.Get(name, look)) => this.look = look;

    public Picture Picture { get; set; } = picture;

    /// <summary>Seen in a mirror.</summary>
    public bool Flip { get; set; }

    /// <summary>Fills the rectangle in place of keeping its own proportions.</summary>
    public bool Stretch { get; set; }

    /// <summary>1 turns all colour to grey.</summary>
    public float Grey { get; set; }

    /// <summary>Covers the picture's own colours, as strongly as its opacity: a white flash, a dark silhouette.</summary>
    public Color Wash { get; set; }

    /// <summary>Adds light in place of covering.</summary>
    public bool Glow { get; set; }

    /// <summary>Another picture, or another look of the same.</summary>
    public virtual void Show(string name, Look look = default)
    {
        Picture = Pictures.Get(name, look);
        this.look = look;
    }

    /// <summary>Which face of the drawing is seen.</summary>
    public Look Look => look;

    /// <summary>Which state of the drawing is seen: "ready". Its level, stock and colours stay.</summary>
    public string? State
    {
        get => look.State;
        set
        {
            if (value != look.State)
                Show(Picture.Name, look with { State = value });
        }
    }

    /// <summary>Makes the object as large as the picture was drawn.</summary>
    public void SetNativeSize()
    {
        Object.Size = Picture.Size;
        Object.Pivot = Picture.Origin;
    }

    protected internal override void Draw(Painter painter, float opacity)
    {
        var (size, pivot) = Frame();
        painter.Draw(Picture, Place(), size, pivot, Ink(opacity));
    }

    private protected Matrix3x2 Place() => Flip ? Matrix3x2.CreateScale(-1, 1) * Object.World : Object.World;

    private protected Ink Ink(float opacity) =>
        new(Tint.Fade(opacity))
        {
            Grey = Grey,
            Wash = Wash,
            Glow = Glow,
        };

    /// <summary>The size in which it is seen, and the point of it that lies at the object's place.</summary>
    private protected (Vector2 Size, Vector2 Pivot) Frame()
    {
        var own = Picture.Size;
        var room = Object.Size;
        if (room == default)
            return (own, Picture.Origin);
        var size = Stretch ? room : own * Math.Min(room.X / own.X, room.Y / own.Y);
        // In the middle of the object's rectangle.
        var pivot = new Vector2(.5f) + (Object.Pivot - new Vector2(.5f)) * room / size;
        return (size, Flip ? pivot with { X = 1 - pivot.X } : pivot);
    }
}
