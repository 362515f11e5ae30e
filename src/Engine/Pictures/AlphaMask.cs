using System.Collections;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// A bitmap that tells where a picture is visible. Nearly transparent parts, such as shadows, glass and steam, don't
/// count.
/// </summary>
sealed class AlphaMask
{
    /// <summary>The size of a pixel in this bitmap, in units. The pointer doesn't need a higher precision.</summary>
    const float UnitsPerPixel = 2;

    const byte MinVisibleAlpha = 160;

    readonly int wide;
    readonly int high;
    readonly BitArray points;

    /// <summary>
    /// The bounding box of what is visible, as fractions of the picture's size from the upper left corner. If nothing
    /// is visible, Low is (1, 1).
    /// </summary>
    internal (Vector2 Low, Vector2 High) VisibleBounds { get; }

    internal AlphaMask(Picture picture)
    {
        wide = (int)MathF.Ceiling(picture.Size.X / UnitsPerPixel);
        high = (int)MathF.Ceiling(picture.Size.Y / UnitsPerPixel);
        if (wide * high == 0)
        {
            points = new(0);
            VisibleBounds = (Vector2.One, Vector2.Zero);
            return;
        }
        using var bitmap = new SKBitmap(new SKImageInfo(wide, high, SKColorType.Alpha8, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Scale(wide / picture.Size.X, high / picture.Size.Y);
            picture.Paint(canvas);
        }
        points = new(wide * high);
        var alphas = bitmap.GetPixelSpan();
        var low = new Vector2(wide, high);
        var far = Vector2.Zero;
        for (var y = 0; y < high; y++)
        for (var x = 0; x < wide; x++)
        {
            if (alphas[y * bitmap.RowBytes + x] < MinVisibleAlpha)
                continue;
            points[y * wide + x] = true;
            low = Vector2.Min(low, new(x, y));
            far = Vector2.Max(far, new(x + 1, y + 1));
        }
        var size = new Vector2(wide, high);
        VisibleBounds = (low / size, far / size);
    }

    /// <summary>
    /// The highest visible point between two x positions, or null if nothing is visible there. All values are fractions
    /// of the picture's size from the upper left corner.
    /// </summary>
    internal float? TopBetween(float left, float right)
    {
        for (var y = 0; y < high; y++)
        for (var x = Math.Max(0, (int)(left * wide)); x < Math.Min(wide, right * wide); x++)
            if (points[y * wide + x])
                return (float)y / high;
        return null;
    }

    /// <summary>The visible point nearest to a given point, or the given point itself if nothing is visible.</summary>
    internal Vector2 NearestTo(Vector2 share)
    {
        var best = share;
        var least = float.MaxValue;
        for (var y = 0; y < high; y++)
        for (var x = 0; x < wide; x++)
        {
            if (!points[y * wide + x])
                continue;
            var here = new Vector2((x + .5f) / wide, (y + .5f) / high);
            var way = ((here - share) * new Vector2(wide, high)).LengthSquared();
            if (way < least)
            {
                best = here;
                least = way;
            }
        }
        return best;
    }

    /// <param name="share">A point, as a fraction of the picture's size from the upper left corner.</param>
    internal bool Shows(Vector2 share)
    {
        var x = (int)MathF.Floor(share.X * wide);
        var y = (int)MathF.Floor(share.Y * high);
        return x >= 0 && y >= 0 && x < wide && y < high && points[y * wide + x];
    }
}
