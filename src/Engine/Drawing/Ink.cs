namespace Kettlorum.Engine;

/// <summary>The colour effects with which something is drawn.</summary>
public readonly record struct Ink(Color Tint)
{
    /// <summary>Desaturation, from 0 for full colour to 1 for grey.</summary>
    public float Grey { get; init; }

    /// <summary>A colour that is painted over the picture's own colours. Its opacity determines how strongly.</summary>
    public Color Overlay { get; init; }

    /// <summary>True for additive blending: the picture adds light to what is below instead of covering it.</summary>
    public bool Glow { get; init; }

    internal Blend Blend { get; init; }

    public static implicit operator Ink(Color tint) => new(tint);
}

enum Blend
{
    Cover,

    /// <summary>Erases what is below the picture. Used to make holes.</summary>
    Erase,

    /// <summary>Erases what is below the transparent parts of the picture. Used for masks.</summary>
    Mask,
}
