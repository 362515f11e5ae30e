namespace Kettlorum.Engine;

/// <summary>
/// Text on the screen. It can contain colour tags (see <see cref="Markup"/>). It's placed in its object's rectangle or,
/// if the object has no size, around its position. Its size can be calculated without a window.
/// </summary>
public sealed partial class Label : Drawn, ISized
{
    readonly Typesetting typesetting = new();
    TextLayoutSettings? lastSettings;
    char[] characters = [];
    int length;
    string? text = "";

    public string Text
    {
        get => text ??= new(characters, 0, length);
        set
        {
            if (SetText(value))
                text = value;
        }
    }

    /// <summary>
    /// Changes the text without allocating a string, for numbers that change all the time. Returns false if the text is
    /// still the same.
    /// </summary>
    public bool SetText(ReadOnlySpan<char> newText)
    {
        if (newText.SequenceEqual(characters.AsSpan(0, length)))
            return false;
        if (newText.Length > characters.Length)
            characters = new char[Math.Max(16, newText.Length)];
        newText.CopyTo(characters);
        length = newText.Length;
        text = null;
        lastSettings = null;
        return true;
    }

    public Lettering Lettering { get; set; } = Lettering.Reading;

    /// <summary>The font size in units. The height of a capital letter is 70 % of it.</summary>
    public float LetterSize { get; set; } = 20;

    /// <summary>The colour of the outline, if the <see cref="Lettering"/> has one.</summary>
    public Color OutlineColour { get; set; } = Color.Hex("#3E2340");

    /// <summary>
    /// How the text is aligned in its rectangle: (0,0) is the lower left corner, (1,1) the upper right.
    /// </summary>
    public Vector2 Align { get; set; } = new(.5f);

    /// <summary>True if lines wrap at the width of the rectangle.</summary>
    public bool Wraps { get; set; }

    /// <summary>True if the letters shrink when the text doesn't fit into the rectangle.</summary>
    public bool Shrinks { get; set; }

    /// <summary>
    /// The maximum width of the text, for a label whose rectangle is set by a layout to fit the text. If 0, the text
    /// has to fit into the rectangle instead.
    /// </summary>
    public float MaxWidth { get; set; }

    /// <summary>True if letters lean to the left and to the right alternately, as in titles.</summary>
    public bool Dances { get; set; }

    public int LineCount => UpdateTypesetting().LineCount;

    /// <summary>
    /// The size that the text needs. There are two exceptions, unless <see cref="MaxWidth"/> is set: a text that wraps
    /// or shrinks keeps the width of its rectangle, and a text that shrinks also keeps its height.
    /// </summary>
    public Vector2 PreferredSize
    {
        get
        {
            var box = MaxWidth > 0 ? default : Object.Size;
            var extent = UpdateTypesetting().Extent;
            return new((Wraps || Shrinks) && box.X > 0 ? box.X : extent.X, Shrinks && box.Y > 0 ? box.Y : extent.Y);
        }
    }

    /// <summary>The size of the text itself, without the empty space around it.</summary>
    public Vector2 TextSize => UpdateTypesetting().Extent;

    /// <summary>The actual letter size after shrinking, as a fraction of <see cref="LetterSize"/>.</summary>
    internal float ShrunkTo => UpdateTypesetting().LetterSize / LetterSize;

    Typesetting UpdateTypesetting()
    {
        var settings = new TextLayoutSettings(
            Lettering,
            LetterSize,
            Align,
            Object.Size,
            MaxWidth > 0 ? new(MaxWidth, 0) : Object.Size,
            Wraps,
            Shrinks,
            Dances
        );
        if (lastSettings != settings)
        {
            typesetting.Set(characters.AsSpan(0, length), settings);
            lastSettings = settings;
        }
        return typesetting;
    }

    protected internal override void Draw(Painter painter, float opacity)
    {
        var letters = UpdateTypesetting().Placed;
        var transform = Matrix3x2.CreateTranslation(Object.Corner) * Object.WorldTransform;
        var edge = OutlineColour.Fade(Tint.A * opacity);
        // Draws all outlines before the first letter. Otherwise, each letter's outline would cover part of the previous
        // letter.
        foreach (var letter in letters)
            if (letter.Letter.Edge is { } picture)
                Draw(painter, picture, letter.Pen, transform, edge);
        foreach (var letter in letters)
            if (letter.Letter.Face is { } picture)
                Draw(
                    painter,
                    picture,
                    letter.Pen,
                    transform,
                    ((letter.Colour ?? Tint) with { A = Tint.A }).Fade(opacity)
                );
    }

    static void Draw(Painter painter, Picture picture, Vector2 pen, in Matrix3x2 transform, Color colour) =>
        painter.Draw(picture, Matrix3x2.CreateTranslation(pen) * transform, picture.Size, picture.Origin, colour);
}
