using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>A line in a drawing that things stand along, such as the road of a map. Places are seen from the drawing's middle.</summary>
public sealed class Way
{
    readonly SKPathMeasure measure;
    readonly Vector2 middle;

    internal Way(string path, Vector2 middle)
    {
        using var line = SKPath.ParseSvgPathData(path);
        measure = new(line);
        this.middle = middle;
    }

    /// <summary>In units.</summary>
    public float Length => measure.Length;

    /// <summary>The place so many units from the line's beginning.</summary>
    public Vector2 At(float distance)
    {
        var point = measure.GetPosition(distance);
        return (new Vector2(point.X, point.Y) - middle) * new Vector2(1, -1);
    }
}
