using Xna = Microsoft.Xna.Framework;

namespace Kettlorum.Engine;

/// <summary>
/// A picture's pixels in the atlas, at one size. Their place is reserved from the start; <see cref="IsReady"/> tells
/// whether they have been uploaded.
/// </summary>
sealed class AtlasEntry
{
    /// <summary>
    /// The width of the transparent border, in pixels. It keeps the edges of rotated pictures smooth, and separates
    /// neighbours in the atlas.
    /// </summary>
    internal const int Rim = 1;

    internal readonly Picture Picture;

    /// <summary>The size of this entry: each level is twice as large as the one before.</summary>
    internal readonly int Level;

    internal readonly float PixelsPerUnit;
    internal readonly AtlasPage Page;
    internal readonly Xna.Rectangle Bounds;

    /// <summary>Texture coordinates of the picture's lower left corner.</summary>
    internal readonly Vector2 TexCoord;

    /// <summary>
    /// The distance from <see cref="TexCoord"/> to the texture coordinates of the picture's upper right corner.
    /// </summary>
    internal readonly Vector2 TexCoordSize;

    /// <summary>
    /// The lower left corner of what is drawn, as a fraction of the picture's size. It's a little below 0, because the
    /// inner half of the border is drawn as well.
    /// </summary>
    internal readonly Vector2 Low;

    /// <summary>The upper right corner of what is drawn, which is a little above 1.</summary>
    internal readonly Vector2 High;

    /// <summary>
    /// The smallest zoom, squared, at which these pixels look right. 1 is the picture's natural size.
    /// </summary>
    internal float Smallest;

    /// <summary>The largest zoom, squared, at which these pixels look right.</summary>
    internal float Largest;

    /// <summary>When this entry was last drawn. In seconds, counted only while the painter is drawing.</summary>
    internal double LastDrawnAt;

    internal bool IsReady;

    internal AtlasEntry(
        Picture picture,
        int level,
        float pixelsPerUnit,
        Func<int, int, (AtlasPage Page, int X, int Y)> allocate
    )
    {
        Picture = picture;
        Level = level;
        PixelsPerUnit = pixelsPerUnit;
        var size = picture.Size * pixelsPerUnit;
        int width = (int)MathF.Ceiling(size.X) + 2 * Rim,
            height = (int)MathF.Ceiling(size.Y) + 2 * Rim;
        (Page, var x, var y) = allocate(width, height);
        Bounds = new(x, y, width, height);
        var pageSize = new Vector2(Page.Texture.Width, Page.Texture.Height);
        TexCoord = new Vector2(x + Rim, y + Rim + size.Y) / pageSize;
        TexCoordSize = size * new Vector2(1, -1) / pageSize;
        // Only half of the border is drawn. At its outer edge, the graphics card would blend in neighbouring pixels,
        // and those are undefined where nothing was painted.
        var middle = new Vector2(Rim / 2f);
        Low = (new Vector2(-Rim, Rim + size.Y - height) + middle) / size;
        High = (new Vector2(width - Rim, size.Y + Rim) - middle) / size;
    }
}
