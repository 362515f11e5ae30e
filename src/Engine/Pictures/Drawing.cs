using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// One SVG file. Its groups with a data-state, data-level, data-stock or data-dish are variants, from which a <see
/// cref="Look"/> chooses. A look can also change the colours of elements, which it selects by their class.
/// </summary>
sealed partial class Drawing
{
    /// <summary>
    /// The top of the smoke over a burnt dish, in the coordinates of the file. A burnt picture is made tall enough to
    /// show it.
    /// </summary>
    const float SmokeTop = -36;

    /// <summary>
    /// The colour matrix for burnt food. Each of its rows computes one component of the new colour (red, green, blue or
    /// opacity), from factors for the four old components and an offset.
    /// </summary>
    static readonly float[] burntMatrix =
    [
        .28f,
        .21f,
        .04f,
        0,
        .05f,
        .11f,
        .24f,
        .05f,
        0,
        .03f,
        .11f,
        .17f,
        .12f,
        0,
        .07f,
        0,
        0,
        0,
        1,
        0,
    ];

    readonly string name;
    readonly Box box;

    /// <summary>The file's width, divided by the width of its viewBox.</summary>
    readonly float scale = 1;
    readonly Border border;

    /// <summary>
    /// The parsed file, which is read on first use. This is only a weak reference, because the drawings of all cafes
    /// that the player visits would fill up the memory.
    /// </summary>
    readonly WeakReference<XElement?> text = new(null);

    /// <summary>Reads only the root element. The rest is read on first use.</summary>
    internal Drawing(string name)
    {
        this.name = name;
        using var file = Content.Open($"art/{name}.svg");
        using var reader = XmlReader.Create(file);
        reader.MoveToContent();
        if (Numbers("viewBox") is not [var x, var y, var width, var height])
            throw new InvalidDataException($"art/{name}.svg has no viewBox.");
        box = new(x, y, width, height);
        if (Numbers("width") is [var targetWidth])
            scale = targetWidth / width;
        if (Numbers("data-slice") is [var left, var top, var right, var bottom])
            border = new(left, top, right, bottom);

        float[]? Numbers(string attribute) => reader.GetAttribute(attribute) is { } text ? Svg.Numbers(text) : null;
    }

    XElement Root
    {
        get
        {
            lock (text)
            {
                if (!text.TryGetTarget(out var root))
                    text.SetTarget(root = Content.TryRead($"art/{name}.svg", Content.Xml) ?? new XElement("svg"));
                return root;
            }
        }
    }

    internal Picture Show(Look look) => CreatePicture(look, static _ => { });

    /// <summary>
    /// Returns the drawing with changes made by code. <paramref name="change"/> gets a copy of the file each time the
    /// drawing is painted. It may be called on any thread.
    /// </summary>
    internal Picture Show(Action<XElement> change) => CreatePicture(default, change);

    /// <summary>The path with this id, anywhere in the file.</summary>
    internal PicturePath PathOf(string id) =>
        Named(id)?.Attribute("d") is { } line
            ? new(line.Value, Middle)
            : throw new InvalidDataException($"art/{name}.svg has no path '{id}'.");

    /// <summary>
    /// The centre of the circle with this id, relative to the centre of the drawing, with y pointing up.
    /// </summary>
    internal Vector2 Place(string id) =>
        Named(id) is { } circle && circle.Attribute("cx") is { } x && circle.Attribute("cy") is { } y
            ? (new Vector2((float)x, (float)y) - Middle) * new Vector2(1, -1)
            : throw new InvalidDataException($"art/{name}.svg has no circle '{id}'.");

    XElement? Named(string id) => Root.Descendants().FirstOrDefault(at => (string?)at.Attribute("id") == id);

    Vector2 Middle => new(box.X + box.Width / 2, box.Y + box.Height / 2);

    Picture CreatePicture(Look look, Action<XElement> change)
    {
        var isPartlyBurnt = look is { Burnt: true, State: not null };
        var isBurnt = look.Burnt && !isPartlyBurnt;
        var area = isBurnt ? box.From(Math.Min(box.Y, SmokeTop)) : box;
        return new(
            name,
            new Vector2(area.Width, area.Height) * scale,
            area.Origin,
            canvas =>
            {
                var file = new XElement(Root);
                Choose(file, "state", look.State);
                Choose(file, "level", look.Level?.ToString(CultureInfo.InvariantCulture));
                Choose(file, "stock", look.Stock?.ToString(CultureInfo.InvariantCulture));
                Choose(file, "dish", look.Dish);
                Recolour(file, look.Colours);
                change(file);
                if (isPartlyBurnt)
                    BurnVariant(file, look.State!);
                canvas.Scale(scale);
                canvas.Translate(-area.X, -area.Y);
                if (isBurnt)
                    PaintBurnt(file, canvas);
                else
                    Paint(file, canvas);
            }
        )
        {
            Border = border,
        };
    }

    /// <summary>
    /// Shows the wanted variant and hides its siblings. If none of the siblings is the wanted one, they all stay as
    /// they are in the file.
    /// </summary>
    void Choose(XElement file, string kind, string? wanted)
    {
        if (wanted is null)
            return;
        var variants = file.Descendants().Where(at => at.Attribute("data-" + kind) is not null).ToList();
        if (variants.Count > 0 && !variants.Exists(IsWanted))
            Log.WarnOnce($"art/{name}.svg has no {kind} '{wanted}'.");
        foreach (var siblings in variants.GroupBy(static variant => variant.Parent))
        {
            if (!siblings.Any(IsWanted))
                continue;
            foreach (var variant in siblings)
                variant.SetAttributeValue("display", IsWanted(variant) ? null : "none");
        }

        bool IsWanted(XElement variant) => (string?)variant.Attribute("data-" + kind) == wanted;
    }

    static void Recolour(XElement file, string colours)
    {
        foreach (var colour in colours.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (colour.Split(':') is not [var part, var fill])
                throw new FormatException($"'{colour}' is not a class with a colour, such as hair:#8A4B32.");
            foreach (var element in file.DescendantsAndSelf())
                if ((string?)element.Attribute("class") == part)
                    element.SetAttributeValue(IsLine(element) ? "stroke" : "fill", fill);
        }
    }

    static bool IsLine(XElement element) =>
        element.Attribute("stroke") is not null && (string?)element.Attribute("fill") is null or "none";

    /// <summary>
    /// Burns only the elements of this state. For example, a pan stays as it is, while the food in it turns to
    /// charcoal.
    /// </summary>
    static void BurnVariant(XElement file, string state)
    {
        var colours = file.Descendants()
            .Where(at => (string?)at.Attribute("data-state") == state)
            .SelectMany(static variant => variant.Descendants().Attributes())
            .Where(static a => a.Name.LocalName is "fill" or "stroke")
            .Distinct();
        foreach (var colour in colours)
            if (SKColor.TryParse(colour.Value, out var original))
                colour.Value = $"#{Part(original, 0):X2}{Part(original, 1):X2}{Part(original, 2):X2}";

        static int Part(SKColor original, int row) =>
            (int)(
                burntMatrix[row * 5] * original.Red
                + burntMatrix[row * 5 + 1] * original.Green
                + burntMatrix[row * 5 + 2] * original.Blue
                + burntMatrix[row * 5 + 4] * 255
            );
    }

    /// <summary>Paints a file. If there is a mistake in it, only what comes before the mistake is painted.</summary>
    void Paint(XElement file, SKCanvas canvas)
    {
        try
        {
            Svg.Paint(file, canvas);
        }
        catch (FormatException exception)
        {
            Log.Error($"'art/{name}.svg' contains a mistake, so only the part before it is painted", exception);
        }
    }

    /// <summary>Paints a file in shades of brown, with smoke rising from it.</summary>
    void PaintBurnt(XElement file, SKCanvas canvas)
    {
        using var filter = SKColorFilter.CreateColorMatrix(burntMatrix);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(paint);
        Paint(file, canvas);
        canvas.Restore();
        Svg.Paint(Content.Xml("art/food/burnt.svg"), canvas);
    }

    /// <summary>The viewBox of a file, with y pointing down.</summary>
    readonly record struct Box(float X, float Y, float Width, float Height)
    {
        internal Box From(float top) => this with { Y = top, Height = Height + Y - top };

        /// <summary>
        /// The position of the point (0,0), as a fraction of the size from the lower left corner. If that point is the
        /// upper left corner, the file has no origin of its own, and the centre is used instead.
        /// </summary>
        internal Vector2 Origin
        {
            get
            {
                var point = new Vector2(-X / Width, 1 + Y / Height);
                return Vector2.Abs(point - Vector2.UnitY) is { X: < .1f, Y: < .1f } ? new(.5f) : point;
            }
        }
    }
}
