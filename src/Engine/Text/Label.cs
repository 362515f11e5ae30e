namespace Kettlorum.Engine;

/// <summary>
/// Text on the screen, with colours in it as <see cref="Markup"/> has them. It stands in its object's rectangle, or around its position
/// when that has no size. Known by its measures without any window.
/// </summary>
public sealed partial class Label : Drawn, ISized
{
    readonly Typesetting typesetting = new();
    Setting? set;
    char[] characters = [];
    int length;
    string? text = "";

    public string Text
    {
        get => text ??= new(characters, 0, length);
        set
        {
            if (Write(value))
                text = value;
        }
    }

    /// <summary>Changes the text without making a string, for numbers that run. True when it is another one now.</summary>
    public bool Write(ReadOnlySpan<char> now)
    {
        if (now.SequenceEqual(characters.AsSpan(0, length)))
            return false;
        if (now.Length > characters.Length)
            characters = new char[Math.Max(16, now.Length)];
        now.CopyTo(characters);
        length = now.Length;
        text = null;
        set = null;
        return true;
    }

    public Lettering Lettering { get; set; } = Lettering.Reading;

    /// <summary>In units, as a typographer counts: capitals are seven tenths of it.</summary>
    public float LetterSize { get; set; } = 20;

    /// <summary>Around letters that have an edge.</summary>
    public Color Edge { get; set; } = Color.Hex("#3E2340");

    /// <summary>Where the text stands in its rectangle: (0,0) is the lower left corner, (1,1) the upper right.</summary>
    public Vector2 Align { get; set; } = new(.5f);

    /// <summary>Goes on in a new line at the end of the rectangle's width.</summary>
    public bool Wraps { get; set; }

    /// <summary>Takes smaller letters when the rectangle is too small.</summary>
    public bool Shrinks { get; set; }

    /// <summary>How wide the text may be where a layout makes the rectangle as wide as the text. 0: the rectangle decides.</summary>
    public float MostWidth { get; set; }

    /// <summary>Letters lean to and fro, as in titles.</summary>
    public bool Dances { get; set; }

    public int LineCount => Settled().LineCount;

    /// <summary>
    /// What the text takes. Where its rectangle decides, a text that wraps keeps to the width, and one that shrinks to the height too.
    /// </summary>
    public Vector2 PreferredSize
    {
        get
        {
            var box = MostWidth > 0 ? default : Object.Size;
            var extent = Settled().Extent;
            return new((Wraps || Shrinks) && box.X > 0 ? box.X : extent.X, Shrinks && box.Y > 0 ? box.Y : extent.Y);
        }
    }

    /// <summary>What the letters take in their lines.</summary>
    public Vector2 TextSize => Settled().Extent;

    /// <summary>1 where the letters are as large as they were meant.</summary>
    internal float ShrunkTo => Settled().LetterSize / LetterSize;

    Typesetting Settled()
    {
        var wanted = new Setting(
            Lettering,
            LetterSize,
            Align,
            Object.Size,
            MostWidth > 0 ? new(MostWidth, 0) : Object.Size,
            Wraps,
            Shrinks,
            Dances
        );
        if (set != wanted)
        {
            typesetting.Set(characters.AsSpan(0, length), wanted);
            set = wanted;
        }
        return typesetting;
    }

    protected internal override void Draw(Painter painter, float opacity)
    {
        var letters = Settled().Placed;
        var place = Matrix3x2.CreateTranslation(Object.Corner) * Object.World;
        var edge = Edge.Fade(Tint.A * opacity);
        // All edges lie below all faces, or each letter would cover its neighbour.
        foreach (var letter in letters)
            if (letter.Letter.Edge is { } picture)
                Draw(painter, picture, letter.Pen, place, edge);
        foreach (var letter in letters)
            if (letter.Letter.Face is { } picture)
                Draw(painter, picture, letter.Pen, place, ((letter.Colour ?? Tint) with { A = Tint.A }).Fade(opacity));
    }

    static void Draw(Painter painter, Picture picture, Vector2 pen, in Matrix3x2 place, Color colour) =>
        painter.Draw(picture, Matrix3x2.CreateTranslation(pen) * place, picture.Size, picture.Origin, colour);
}
