namespace Kettlorum.Engine;

/// <summary>How something is coloured as it is drawn.</summary>
public readonly record struct Ink(Color Tint)
{
    /// <summary>1 turns all colour to grey.</summary>
    public float Grey { get; init; }

    /// <summary>Covers the picture's own colours, as strongly as its opacity.</summary>
    public Color Wash { get; init; }

    /// <summary>Adds light in place of covering.</summary>
    public bool Glow { get; init; }

    /// <summary>What it does to that which is there already.</summary>
    internal Blend Blend { get; init; }

    public static implicit operator Ink(Color tint) => new(tint);
}

enum Blend
{
    Cover,

    /// <summary>Takes away what is below it: a hole.</summary>
    Cut,

    /// <summary>Takes away what is not below it: a mask.</summary>
    Keep,
}
