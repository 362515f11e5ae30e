using System.Xml.Linq;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>This part handles drawings with a ring that fills up.</summary>
sealed partial class Drawing
{
    /// <summary>
    /// Splits the drawing into three pictures: its ring, what lies under the ring, and what lies over it.
    /// </summary>
    internal GaugeArt Gauge(Look look)
    {
        if (Ring(Root) is not { } ring)
            throw new InvalidDataException(
                $"art/{name}.svg has no visible path with a data-length, so it cannot be a gauge."
            );
        return new(
            CreatePicture(look, static file => KeepRingParts(file, before: true, ring: false, after: false)),
            CreatePicture(look, static file => KeepRingParts(file, before: false, ring: true, after: false)),
            CreatePicture(look, static file => KeepRingParts(file, before: false, ring: false, after: true)),
            Turns((string)ring.Attribute("d")!)
        );
    }

    /// <summary>
    /// Finds the element with the ring. If each state of the drawing has its own ring, this is the visible one.
    /// </summary>
    static XElement? Ring(XElement file) =>
        file.Descendants()
            .FirstOrDefault(static at =>
                at.Attribute("data-length") is not null && (string?)at.Attribute("display") != "none"
            );

    static void KeepRingParts(XElement file, bool before, bool ring, bool after)
    {
        var ringPath = Ring(file)!;
        ringPath.SetAttributeValue("stroke-dasharray", null);
        for (var at = ringPath; at != file; at = at.Parent!)
        {
            if (!before)
                at.ElementsBeforeSelf().Remove();
            if (!after)
                at.ElementsAfterSelf().Remove();
        }
        if (!ring)
            ringPath.Remove();
    }

    /// <summary>
    /// The angles of points that are spaced evenly along the ring. Each angle is measured clockwise around the
    /// picture's centre, as a fraction of a turn from the top.
    /// </summary>
    float[] Turns(string path)
    {
        using var outline = SKPath.ParseSvgPathData(path);
        using var measure = new SKPathMeasure(outline);
        var turns = new float[33];
        for (var i = 1; i < turns.Length - 1; i++)
        {
            var at = measure.GetPosition(measure.Length * i / (turns.Length - 1));
            var turn = MathF.Atan2((at.X - box.X) / box.Width - .5f, .5f - (at.Y - box.Y) / box.Height) / MathF.Tau;
            turns[i] = turn < 0 ? turn + 1 : turn;
        }
        turns[^1] = 1;
        return turns;
    }
}
