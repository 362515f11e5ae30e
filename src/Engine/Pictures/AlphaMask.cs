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

    readonly int width;
    readonly int height;
    readonly BitArray points;

    /// <summary>
    /// The bounding box of what is visible, as fractions of the picture's size from the upper left corner. If nothing
    /// is visible, Low is (1, 1).
    /// </summary>
    internal (Vector2 Low, Vector2 High) VisibleBounds { get; }

    internal AlphaMask(Picture picture)
    {
        width = (int)MathF.Ceiling(picture.Size.X / UnitsPerPixel);
        height = (int)MathF.Ceiling(picture.Size.Y / UnitsPerPixel);
        if (width * height == 0)
        {
            points = new(0);
            VisibleBounds = (Vector2.One, Vector2.Zero);
            return;
        }
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Scale(width / picture.Size.X, height / picture.Size.Y);
            picture.Paint(canvas);
        }
        points = new(width * height);
        var alphas = bitmap.GetPixelSpan();
        var low = new Vector2(width, height);
        var high = Vector2.Zero;
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
        {
            if (alphas[y * bitmap.RowBytes + x] < MinVisibleAlpha)
                continue;
            points[y * width + x] = true;
            low = Vector2.Min(low, new(x, y));
            high = Vector2.Max(high, new(x + 1, y + 1));
        }
        var size = new Vector2(width, height);
        VisibleBounds = (low / size, high / size);
    }

    /// <summary>
    /// The highest visible point between two x positions, or null if nothing is visible there. All values are fractions
    /// of the picture's size from the upper left corner.
    /// </summary>
    internal float? TopBetween(float left, float right)
    {
        for (var y = 0; y < height; y++)
        for (var x = Math.Max(0, (int)(left * width)); x < Math.Min(width, right * width); x++)
            if (points[y * width + x])
                return (float)y / height;
        return null;
    }

    /// <summary>The visible point nearest to a given point, or the given point itself if nothing is visible.</summary>
    internal Vector2 NearestTo(Vector2 point)
    {
        var best = point;
        var shortest = float.MaxValue;
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
        {
            if (!points[y * width + x])
                continue;
            var candidate = new Vector2((x + .5f) / width, (y + .5f) / height);
            var distance = ((candidate - point) * new Vector2(width, height)).LengthSquared();
            if (distance < shortest)
            {
                best = candidate;
                shortest = distance;
            }
        }
        return best;
    }

    /// <param name="point">A point, as a fraction of the picture's size from the upper left corner.</param>
    internal bool Shows(Vector2 point)
    {
        var x = (int)MathF.Floor(point.X * width);
        var y = (int)MathF.Floor(point.Y * height);
        return x >= 0 && y >= 0 && x < width && y < height && points[y * width + x];
    }
}
