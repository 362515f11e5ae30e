using System.Numerics;

namespace Kettlorum.Engine;

/// <summary>What <see cref="Drawn"/> parts draw with, in the units of the screen.</summary>
public abstract class Painter
{
    /// <summary>Draws a picture into a rectangle of the given size around its pivot, as <paramref name="place"/> puts it on the screen.</summary>
    public abstract void Draw(Picture picture, in Matrix3x2 place, Vector2 size, Vector2 pivot, in Ink ink);
}

/// <summary>How something is coloured as it is drawn.</summary>
public readonly record struct Ink(Color Tint)
{
    /// <summary>1 turns all colour to grey.</summary>
    public float Grey { get; init; }

    /// <summary>Covers the picture's own colours, as strongly as its opacity.</summary>
    public Color Wash { get; init; }

    /// <summary>Adds light in place of covering.</summary>
    public bool Glow { get; init; }

    public static implicit operator Ink(Color tint) => new(tint);
}
