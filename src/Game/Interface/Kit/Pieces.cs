namespace Kettlorum.Game.Interface;

/// <summary>
/// Methods that add the simplest pieces: a picture, a stretched picture, a text. Positions are relative to the middle
/// of the object that they're added to.
/// </summary>
static class Pieces
{
    internal const string Kit = "interface/kit/";
    internal const string Icons = "interface/icons/";

    /// <summary>Adds an empty object, to hold other things.</summary>
    internal static SceneObject Place(this SceneObject parent, string name, Vector2 at)
    {
        var child = parent.AddChild(name);
        child.Position = at;
        return child;
    }

    /// <summary>The path of a picture below content/art. A name without a slash is that of an icon.</summary>
    internal static string ArtOf(string name) => name.Contains('/') ? name : Icons + name;

    /// <summary>
    /// Adds a picture with a given width, which keeps its proportions. With a <paramref name="width"/> of 0, it's as
    /// large as it was drawn.
    /// </summary>
    internal static SceneObject Picture(this SceneObject parent, string art, float width = 0, float x = 0, float y = 0)
    {
        var child = parent.AddChild(art[(art.LastIndexOf('/') + 1)..]);
        var size = child.Add(new Sprite(ArtOf(art))).Picture.Size;
        child.Position = new(x, y);
        child.Size = width == 0 ? size : size * (width / size.X);
        return child;
    }

    /// <summary>Adds a picture of the kit that stretches without distorting its corners.</summary>
    internal static NineSprite Nine(
        this SceneObject parent,
        string art,
        float width,
        float height,
        float x = 0,
        float y = 0,
        float corners = 0
    )
    {
        var child = parent.AddChild(art);
        child.Position = new(x, y);
        child.Size = new(width, height);
        return child.Add(new NineSprite(Kit + art) { CornerScale = corners });
    }

    /// <summary>
    /// Adds an amount on a plate, for the lower edge of a picture. The plate keeps the outlines of the picture from
    /// running through the number.
    /// </summary>
    internal static Label Amount(this SceneObject parent, Words text, float size, float x = 0, float y = 0)
    {
        var plate = parent.Nine("plate", 0, size * 1.7f, x, y, size / 20).Object;
        var label = plate.Read(text, size, 0, size * .13f);
        plate.Size = new(Math.Max(size * 2.4f, MathF.Ceiling(label.PreferredSize.X) + size * 1.3f), size * 1.7f);
        return label;
    }

    /// <summary>Adds dark body text, for a light background.</summary>
    internal static Label Read(
        this SceneObject parent,
        Words text,
        float size,
        float x = 0,
        float y = 0,
        float align = .5f
    ) => parent.Write(text, Lettering.Reading, Palette.Espresso, size, x, y, align);

    /// <summary>Adds display text, which is legible on any background.</summary>
    internal static Label Display(
        this SceneObject parent,
        Words text,
        float size,
        float x = 0,
        float y = 0,
        float align = .5f
    ) => parent.Write(text, Lettering.Display, Color.White, size, x, y, align);

    static Label Write(
        this SceneObject parent,
        Words text,
        Lettering lettering,
        Color colour,
        float size,
        float x,
        float y,
        float align
    )
    {
        var child = parent.AddChild("text");
        child.Position = new(x, y);
        return child.Add(
            new Label
            {
                Text = text.ToString(),
                Lettering = lettering,
                Tint = colour,
                LetterSize = size,
                Align = new(align, .5f),
            }
        );
    }

    /// <summary>Adds a centred row for pieces such as an icon and a word.</summary>
    internal static SceneObject Line(this SceneObject parent, float spacing)
    {
        var line = parent.AddChild("line");
        line.Add(
            new RowLayout
            {
                Spacing = spacing,
                FitsWidth = true,
                FitsHeight = true,
            }
        );
        return line;
    }

    /// <summary>
    /// Plays the click sound, unless the click's handler has played it already. The button that starts a day has its
    /// own sound instead.
    /// </summary>
    internal static void Click()
    {
        if (!Sound.IsPlaying("ui-click") && !Sound.IsPlaying("ui-play"))
            Sound.Play("ui-click");
    }
}
