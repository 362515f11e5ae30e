using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// One SVG file. Its groups marked data-state, data-level, data-stock and data-dish are its faces, of which a <see cref="Look"/> chooses;
/// the classes of its elements are the colours that can be changed.
/// </summary>
sealed partial class Drawing
{
    /// <summary>What the smoke over a burnt dish adds to the room that a drawing takes.</summary>
    const float SmokeTop = -36;

    /// <summary>What fire does to red, green, blue and cover: four rows of shares of the same, and what comes on top.</summary>
    static readonly float[] burning =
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

    /// <summary>How large it is meant to be beside the units that it is drawn in.</summary>
    readonly float scale = 1;
    readonly Border border;

    /// <summary>What the file says: read when somebody wants to see it, and let go when memory is scarce. An evening leads through many cafes.</summary>
    readonly WeakReference<XElement?> text = new(null);

    /// <summary>Reads only the first line; the rest waits until somebody wants to see it.</summary>
    internal Drawing(string name)
    {
        this.name = name;
        using var file = Content.Open($"art/{name}.svg");
        using var reader = XmlReader.Create(file);
        reader.MoveToContent();
        if (Numbers("viewBox") is not [var x, var y, var width, var height])
            throw new InvalidDataException($"art/{name}.svg has no viewBox.");
        box = new(x, y, width, height);
        if (Numbers("width") is [var wanted])
            scale = wanted / width;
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
                    text.SetTarget(root = Content.Try($"art/{name}.svg", Content.Xml) ?? new XElement("svg"));
                return root;
            }
        }
    }

    internal Picture Show(Look look) => Whole(look, static _ => { });

    /// <summary>With something changed in a copy of its file, before it is painted. On any thread.</summary>
    internal Picture Show(Action<XElement> change) => Whole(default, change);

    /// <summary>The path with this id, wherever it stands in the file.</summary>
    internal Way Way(string id) =>
        Named(id)?.Attribute("d") is { } line
            ? new(line.Value, Middle)
            : throw new InvalidDataException($"art/{name}.svg has no path '{id}'.");

    /// <summary>The middle of the circle with this id, seen from the middle of the drawing, with y up.</summary>
    internal Vector2 Place(string id) =>
        Named(id) is { } circle && circle.Attribute("cx") is { } x && circle.Attribute("cy") is { } y
            ? (new Vector2((float)x, (float)y) - Middle) * new Vector2(1, -1)
            : throw new InvalidDataException($"art/{name}.svg has no circle '{id}'.");

    XElement? Named(string id) => Root.Descendants().FirstOrDefault(at => (string?)at.Attribute("id") == id);

    Vector2 Middle => new(box.X + box.Width / 2, box.Y + box.Height / 2);

    Picture Whole(Look look, Action<XElement> change)
    {
        var isPartlyBurnt = look is { Burnt: true, State: not null };
        var isBurnt = look.Burnt && !isPartlyBurnt;
        var room = isBurnt ? box.From(Math.Min(box.Y, SmokeTop)) : box;
        return new(
            name,
            new Vector2(room.Width, room.Height) * scale,
            room.Origin,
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
                    Char(file, look.State!);
                canvas.Scale(scale);
                canvas.Translate(-room.X, -room.Y);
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

    /// <summary>Among the faces that stand side by side, shows the wanted one. Where there is no such face, all stays as the file has it.</summary>
    void Choose(XElement file, string kind, string? wanted)
    {
        if (wanted is null)
            return;
        var faces = file.Descendants().Where(at => at.Attribute("data-" + kind) is not null).ToList();
        if (faces.Count > 0 && !faces.Exists(Wanted))
            Log.WarnOnce($"art/{name}.svg has no {kind} '{wanted}'.");
        foreach (var siblings in faces.GroupBy(static face => face.Parent))
        {
            if (!siblings.Any(Wanted))
                continue;
            foreach (var face in siblings)
                face.SetAttributeValue("display", Wanted(face) ? null : "none");
        }

        bool Wanted(XElement face) => (string?)face.Attribute("data-" + kind) == wanted;
    }

    static void Recolour(XElement file, string colours)
    {
        foreach (var colour in colours.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (colour.Split(':') is not [var part, var fill])
                throw new FormatException($"'{colour}' is not a colour for a class: write hair:#8A4B32.");
            foreach (var element in file.DescendantsAndSelf())
                if ((string?)element.Attribute("class") == part)
                    element.SetAttributeValue(IsLine(element) ? "stroke" : "fill", fill);
        }
    }

    static bool IsLine(XElement element) =>
        element.Attribute("stroke") is not null && (string?)element.Attribute("fill") is null or "none";

    /// <summary>Burns only what a thing shows in this state: a pan stays as it is, and coal lies in it.</summary>
    static void Char(XElement file, string state)
    {
        var colours = file.Descendants()
            .Where(at => (string?)at.Attribute("data-state") == state)
            .SelectMany(static face => face.Descendants().Attributes())
            .Where(static a => a.Name.LocalName is "fill" or "stroke")
            .Distinct();
        foreach (var colour in colours)
            if (SKColor.TryParse(colour.Value, out var fresh))
                colour.Value = $"#{Part(fresh, 0):X2}{Part(fresh, 1):X2}{Part(fresh, 2):X2}";

        static int Part(SKColor fresh, int row) =>
            (int)(
                burning[row * 5] * fresh.Red
                + burning[row * 5 + 1] * fresh.Green
                + burning[row * 5 + 2] * fresh.Blue
                + burning[row * 5 + 4] * 255
            );
    }

    /// <summary>A file with a slip of the pen is painted as far as it goes.</summary>
    void Paint(XElement file, SKCanvas canvas)
    {
        try
        {
            Svg.Paint(file, canvas);
        }
        catch (FormatException fault)
        {
            Log.Error($"'art/{name}.svg' cannot be painted to the end", fault);
        }
    }

    /// <summary>All colours go towards brown, and smoke rises.</summary>
    void PaintBurnt(XElement file, SKCanvas canvas)
    {
        using var filter = SKColorFilter.CreateColorMatrix(burning);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(paint);
        Paint(file, canvas);
        canvas.Restore();
        Svg.Paint(Content.Xml("art/food/burnt.svg"), canvas);
    }

    /// <summary>The part of the plane that a file shows, y down.</summary>
    readonly record struct Box(float X, float Y, float Width, float Height)
    {
        internal Box From(float top) => this with { Y = top, Height = Height + Y - top };

        /// <summary>Where (0,0) is. A file that has it in its upper left corner says nothing by it, and is held by its middle.</summary>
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
