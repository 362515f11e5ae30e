using System.Numerics;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// A drawing by name, known by its size before (and without) any window. Its pixels come when it is first drawn.
/// </summary>
public sealed class Picture
{
    internal Picture(string name, Vector2 size, Vector2 origin, Action<SKCanvas> paint) => (Name, Size, Origin, Paint) = (name, size, origin, paint);

    /// <summary>As it was asked for: "food/coffee".</summary>
    public string Name { get; }

    /// <summary>In units.</summary>
    public Vector2 Size { get; }

    /// <summary>The artist's point (0,0), as a share of the size from the lower left corner: a dish's middle, a person's feet.</summary>
    public Vector2 Origin { get; }

    /// <summary>Puts it on a canvas whose unit is the picture's, with (0,0) in the upper left corner and y down.</summary>
    internal Action<SKCanvas> Paint { get; }
}
