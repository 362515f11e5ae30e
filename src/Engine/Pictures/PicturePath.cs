using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// A path in a drawing, such as the road on a map, along which things can be placed. Positions are relative to the
/// centre of the drawing.
/// </summary>
public sealed class PicturePath
{
    readonly SKPathMeasure measure;
    readonly Vector2 middle;

    internal PicturePath(string path, Vector2 middle)
    {
        using var line = SKPath.ParseSvgPathData(path);
        measure = new(line);
        this.middle = middle;
    }

    /// <summary>The length of the path, in units.</summary>
    public float Length => measure.Length;

    /// <summary>The position at this distance from the start of the path, in units.</summary>
    public Vector2 At(float distance)
    {
        var point = measure.GetPosition(distance);
        return (new Vector2(point.X, point.Y) - middle) * new Vector2(1, -1);
    }
}
