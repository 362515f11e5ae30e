using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// Paints SVG files. Supports only what our drawings need: groups, paths, circles, ellipses, rectangles, use elements,
/// clip paths and radial gradients. Styles are read from the attributes of an element and its groups; there are no
/// style sheets.
/// </summary>
public static class Svg
{
    /// <summary>
    /// Paints a file on a canvas, in the file's own coordinates. Clips it to its viewBox, unless the file has
    /// overflow="visible".
    /// </summary>
    /// <exception cref="FormatException">
    /// There is a mistake in the file. Everything before it has been painted.
    /// </exception>
    public static void Paint(XElement file, SKCanvas canvas)
    {
        var before = canvas.Save();
        try
        {
            if (
                (string?)file.Attribute("overflow") != "visible"
                && Numbers((string?)file.Attribute("viewBox")) is [var x, var y, var width, var height]
            )
                canvas.ClipRect(SKRect.Create(x, y, width, height), antialias: true);
            new Painter(file, canvas).Paint(file, Style.Plain);
        }
        finally
        {
            canvas.RestoreToCount(before);
        }
    }

    /// <summary>Splits an element's transform into its steps, such as "translate" with the numbers 10 and 20.</summary>
    internal static IEnumerable<(string Name, float[] Values)> Steps(XElement element) =>
        from step in ((string?)element.Attribute("transform") ?? "").Split(
            ')',
            StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries
        )
        let words = step.Split('(', 2, StringSplitOptions.TrimEntries)
        select (words[0], Numbers(words.ElementAtOrDefault(1)));

    /// <summary>Parses numbers that are separated by spaces or commas.</summary>
    internal static float[] Numbers(string? text) =>
        text is null ? [] : [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>The attributes that an element passes on to its children.</summary>
    readonly record struct Style(
        string Fill,
        float FillOpacity,
        SKPathFillType Rule,
        string Stroke,
        float StrokeOpacity,
        float StrokeWidth,
        SKStrokeJoin Join,
        SKStrokeCap Cap,
        string? Dashes,
        float DashOffset
    )
    {
        internal static Style Plain =>
            new("#000", 1, SKPathFillType.Winding, "none", 1, 1, SKStrokeJoin.Miter, SKStrokeCap.Butt, null, 0);

        internal bool HasFill => Fill != "none";
        internal bool HasStroke => Stroke != "none" && StrokeWidth > 0;

        /// <summary>Returns this style with the element's own attributes applied to it.</summary>
        internal Style Of(XElement element)
        {
            var style = this;
            for (var attribute = element.FirstAttribute; attribute is not null; attribute = attribute.NextAttribute)
                style = attribute.Name.LocalName switch
                {
                    "fill" => style with { Fill = attribute.Value },
                    "fill-opacity" => style with { FillOpacity = Number(attribute.Value) },
                    "fill-rule" => style with
                    {
                        Rule = attribute.Value == "evenodd" ? SKPathFillType.EvenOdd : SKPathFillType.Winding,
                    },
                    "stroke" => style with { Stroke = attribute.Value },
                    "stroke-opacity" => style with { StrokeOpacity = Number(attribute.Value) },
                    "stroke-width" => style with { StrokeWidth = Number(attribute.Value) },
                    "stroke-linejoin" => style with
                    {
                        Join = attribute.Value switch
                        {
                            "round" => SKStrokeJoin.Round,
                            "bevel" => SKStrokeJoin.Bevel,
                            _ => SKStrokeJoin.Miter,
                        },
                    },
                    "stroke-linecap" => style with
                    {
                        Cap = attribute.Value switch
                        {
                            "round" => SKStrokeCap.Round,
                            "square" => SKStrokeCap.Square,
                            _ => SKStrokeCap.Butt,
                        },
                    },
                    "stroke-dasharray" => style with { Dashes = attribute.Value == "none" ? null : attribute.Value },
                    "stroke-dashoffset" => style with { DashOffset = Number(attribute.Value) },
                    _ => style,
                };
            return style;
        }
    }

    readonly struct Painter(XElement file, SKCanvas canvas)
    {
        internal void Paint(XElement element, Style inherited)
        {
            if ((string?)element.Attribute("display") == "none")
                return;
            var style = inherited.Of(element);
            var before = canvas.Save();
            if (TransformOf(element) is { } transform)
                canvas.Concat(transform);
            if ((string?)element.Attribute("clip-path") is { } clip)
                using (var outline = Outline(Named(clip)))
                    canvas.ClipPath(outline, antialias: true);
            if (element.Attribute("opacity") is { } opacity)
                PaintThrough(Number(opacity.Value));
            switch (element.Name.LocalName)
            {
                case "svg" or "g":
                    foreach (var part in element.Elements())
                        Paint(part, style);
                    break;
                case "use":
                    Paint(Used(element), style);
                    break;
                case "path" or "circle" or "ellipse" or "rect":
                    using (var shape = Shape(element, style.Rule))
                        Paint(shape, style);
                    break;
                case "defs" or "clipPath" or "radialGradient":
                    break; // Painted only where another element uses them.
                case var other:
                    throw new FormatException($"The element <{other}> is not supported.");
            }
            canvas.RestoreToCount(before);
        }

        /// <summary>
        /// Combines everything that is painted from here on, until the canvas is restored, into one layer with this
        /// opacity.
        /// </summary>
        void PaintThrough(float opacity)
        {
            using var paint = new SKPaint { Color = SKColors.Black.WithAlpha(Alpha(opacity)) };
            canvas.SaveLayer(paint);
        }

        void Paint(SKPath shape, Style style)
        {
            using var paint = new SKPaint { IsAntialias = true };
            if (style.HasFill)
            {
                SetColour(paint, style.Fill, style.FillOpacity, shape);
                canvas.DrawPath(shape, paint);
            }
            if (!style.HasStroke)
                return;
            SetColour(paint, style.Stroke, style.StrokeOpacity, shape);
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = style.StrokeWidth;
            paint.StrokeJoin = style.Join;
            paint.StrokeCap = style.Cap;
            using var dashes = Numbers(style.Dashes) switch
            {
                [] => null,
                { Length: var count } lengths when count % 2 != 0 => SKPathEffect.CreateDash(
                    [.. lengths, .. lengths],
                    style.DashOffset
                ),
                var lengths => SKPathEffect.CreateDash(lengths, style.DashOffset),
            };
            paint.PathEffect = dashes;
            canvas.DrawPath(shape, paint);
        }

        /// <summary>Sets a colour, or a gradient such as "url(#shine)".</summary>
        void SetColour(SKPaint paint, string colour, float opacity, SKPath shape)
        {
            paint.Shader = colour.StartsWith("url", StringComparison.Ordinal)
                ? Gradient(Named(colour), shape.Bounds)
                : null;
            paint.Color = (paint.Shader is null ? Colour(colour) : SKColors.Black).WithAlpha(Alpha(opacity));
        }

        /// <summary>
        /// A radial gradient. Unless its gradientUnits are "userSpaceOnUse", it's relative to the bounding box of the
        /// shape.
        /// </summary>
        static SKShader Gradient(XElement gradient, SKRect frame)
        {
            var stops = gradient.Elements().ToList();
            var colours = stops.ConvertAll(static stop =>
                Colour((string?)stop.Attribute("stop-color"))
                    .WithAlpha(Alpha((float?)stop.Attribute("stop-opacity") ?? 1))
            );
            var offsets = stops.ConvertAll(static stop => (float)stop.Attribute("offset")!);
            var transform =
                (string?)gradient.Attribute("gradientUnits") == "userSpaceOnUse"
                    ? SKMatrix.Identity
                    : new(frame.Width, 0, frame.Left, 0, frame.Height, frame.Top, 0, 0, 1);
            float Of(string name) => (float?)gradient.Attribute(name) ?? .5f;
            return SKShader.CreateRadialGradient(
                new(Of("cx"), Of("cy")),
                Of("r"),
                [.. colours],
                [.. offsets],
                SKShaderTileMode.Clamp,
                transform
            );
        }

        /// <summary>Returns the area that a clip path leaves visible.</summary>
        SKPath Outline(XElement clip)
        {
            using var builder = new SKPathBuilder();
            Collect(clip, SKMatrix.Identity, builder);
            return builder.Detach();
        }

        void Collect(XElement element, SKMatrix transform, SKPathBuilder builder)
        {
            transform = transform.PreConcat(TransformOf(element) ?? SKMatrix.Identity);
            switch (element.Name.LocalName)
            {
                case "clipPath" or "g":
                    foreach (var part in element.Elements())
                        Collect(part, transform, builder);
                    break;
                case "use":
                    Collect(Used(element), transform, builder);
                    break;
                default:
                    using (var shape = Shape(element, SKPathFillType.Winding))
                        builder.AddPath(shape, transform);
                    break;
            }
        }

        static SKPath Shape(XElement element, SKPathFillType rule)
        {
            if (element.Name.LocalName == "path")
            {
                var outline = (string?)element.Attribute("d");
                var path =
                    SKPath.ParseSvgPathData(outline) ?? throw new FormatException($"'{outline}' is not a valid path.");
                path.FillType = rule;
                return path;
            }
            float Of(string name) => (float?)element.Attribute(name) ?? 0;
            using var shape = new SKPathBuilder();
            switch (element.Name.LocalName)
            {
                case "circle":
                    shape.AddCircle(Of("cx"), Of("cy"), Of("r"));
                    break;
                case "ellipse":
                    shape.AddOval(
                        new(Of("cx") - Of("rx"), Of("cy") - Of("ry"), Of("cx") + Of("rx"), Of("cy") + Of("ry"))
                    );
                    break;
                default:
                    var frame = SKRect.Create(Of("x"), Of("y"), Of("width"), Of("height"));
                    var radius = (float?)element.Attribute("rx") ?? Of("ry");
                    shape.AddRoundRect(
                        frame,
                        Math.Min(radius, frame.Width / 2),
                        Math.Min((float?)element.Attribute("ry") ?? radius, frame.Height / 2)
                    );
                    break;
            }
            return shape.Detach();
        }

        /// <summary>An element's transform, or null if it has none.</summary>
        static SKMatrix? TransformOf(XElement element)
        {
            SKMatrix? transform = null;
            foreach (var step in Steps(element))
            {
                var matrix = step switch
                {
                    ("translate", [var x, .. var rest]) => SKMatrix.CreateTranslation(x, rest is [var y] ? y : 0),
                    ("scale", [var x, .. var rest]) => SKMatrix.CreateScale(x, rest is [var y] ? y : x),
                    ("rotate", [var turn]) => SKMatrix.CreateRotationDegrees(turn),
                    ("rotate", [var turn, var x, var y]) => SKMatrix.CreateRotationDegrees(turn, x, y),
                    ("skewX", [var turn]) => SKMatrix.CreateSkew(MathF.Tan(float.DegreesToRadians(turn)), 0),
                    ("skewY", [var turn]) => SKMatrix.CreateSkew(0, MathF.Tan(float.DegreesToRadians(turn))),
                    ("matrix", [var a, var b, var c, var d, var e, var f]) => new(a, c, e, b, d, f, 0, 0, 1),
                    var (name, values) => throw new FormatException(
                        $"'{name}({string.Join(' ', values)})' is not a supported transform."
                    ),
                };
                transform = (transform ?? SKMatrix.Identity).PreConcat(matrix);
            }
            // A use element can also have an x and y, by which it moves the element that it refers to.
            if (element.Name.LocalName != "use")
                return transform;
            return (transform ?? SKMatrix.Identity).PreConcat(
                SKMatrix.CreateTranslation((float?)element.Attribute("x") ?? 0, (float?)element.Attribute("y") ?? 0)
            );
        }

        XElement Used(XElement element) =>
            Named((string?)element.Attribute("href") ?? throw new FormatException("A <use> element has no href."));

        /// <summary>The element that a link refers to, such as "#star" or "url(#star)".</summary>
        XElement Named(string link)
        {
            var id = link[(link.IndexOf('#') + 1)..].TrimEnd(')');
            return file.Descendants().FirstOrDefault(at => (string?)at.Attribute("id") == id)
                ?? throw new FormatException($"There is no element for the link '{link}'.");
        }

        static SKColor Colour(string? text) =>
            SKColor.TryParse(text, out var colour)
                ? colour
                : throw new FormatException($"'{text}' is not a valid colour.");

        static byte Alpha(float opacity) => (byte)MathF.Round(Math.Clamp(opacity, 0, 1) * 255);
    }
}
