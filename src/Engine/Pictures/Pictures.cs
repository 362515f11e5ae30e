using System.Numerics;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// Which of a drawing's faces to show: a machine that is ready, at level 2, with 3 cups left. Null shows the first there is.
/// </summary>
public readonly record struct Look(string? State = null, int? Level = null, int? Stock = null, string? Dish = null)
{
    /// <summary>Other colours by class: "hair:#8A4B32 shirt:#F0564A".</summary>
    public string Colours { get; init; } = "";
}

/// <summary>All drawings, by the names of their files below content/art.</summary>
public static class Pictures
{
    static readonly Dictionary<(string, Look), Picture> known = [];

    /// <summary>The drawing, or a bright placeholder that its name stands on when there is none.</summary>
    public static Picture Get(string name, Look look = default)
    {
        if (!known.TryGetValue((name, look), out var picture))
            known[(name, look)] = picture = new(name, new(48), new(.5f), static _ => { });
        return picture;
    }

    /// <summary>A picture that is drawn by code, such as a letter or a lucky card. Kept by its name.</summary>
    public static Picture Made(string name, Vector2 size, Vector2 origin, Action<SKCanvas> paint)
    {
        if (!known.TryGetValue((name, default), out var picture))
            known[(name, default)] = picture = new(name, size, origin, paint);
        return picture;
    }
}
