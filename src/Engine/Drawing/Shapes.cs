namespace Kettlorum.Engine;

/// <summary>
/// A vertex of a quad: its position, and the point of the picture shown there, as a fraction of the picture's size from
/// the lower left.
/// </summary>
public readonly record struct Corner(Vector2 Position, Vector2 PictureFraction);

/// <summary>
/// Cuts pictures into quads, for progress bars, radial fills and stretched panels. Each method returns the number of
/// corners that it has written.
/// </summary>
static class Shapes
{
    /// <summary>
    /// Cuts out the part of a picture between two points, which are fractions of its size. The part stays where it
    /// would be in the whole picture.
    /// </summary>
    internal static int Cut(Span<Corner> corners, Vector2 corner, Vector2 size, Vector2 from, Vector2 to)
    {
        Corner At(float x, float y) => new(corner + size * new Vector2(x, y), new(x, y));
        corners[0] = At(from.X, from.Y);
        corners[1] = At(to.X, from.Y);
        corners[2] = At(to.X, to.Y);
        corners[3] = At(from.X, to.Y);
        return 4;
    }

    internal const int MaxNineSliceCorners = 9 * 4;

    /// <summary>
    /// Nine-slice scaling: stretches the middle and the edges of a picture, but not its corners. The corners are scaled
    /// by <paramref name="cornerScale"/>. If that is 0, they shrink if the rectangle is lower than the picture. The
    /// corners of a pill make up its whole height, so they also grow if the rectangle is higher.
    /// </summary>
    internal static int CutNineSlice(
        Span<Corner> corners,
        Picture picture,
        Vector2 corner,
        Vector2 size,
        float cornerScale,
        float pixelsPerUnit
    )
    {
        var border = picture.Border;
        var pictureSize = picture.Size;
        var heightRatio = size.Y / pictureSize.Y;
        var isPill = pictureSize.Y - border.Top - border.Bottom <= 2;
        var scale =
            cornerScale > 0 ? cornerScale
            : isPill ? heightRatio
            : Math.Min(1, heightRatio);
        var scaleX = Math.Min(scale, size.X / (border.Left + border.Right));
        var scaleY = Math.Min(scale, size.Y / (border.Top + border.Bottom));

        Span<float> atX =
        [
            0,
            RoundToPixels(border.Left * scaleX),
            size.X - RoundToPixels(border.Right * scaleX),
            size.X,
        ];
        Span<float> atY =
        [
            0,
            RoundToPixels(border.Bottom * scaleY),
            size.Y - RoundToPixels(border.Top * scaleY),
            size.Y,
        ];
        Span<float> fractionX = [0, border.Left / pictureSize.X, 1 - border.Right / pictureSize.X, 1];
        Span<float> fractionY = [0, border.Bottom / pictureSize.Y, 1 - border.Top / pictureSize.Y, 1];
        var count = 0;
        for (var y = 0; y < 3; y++)
        for (var x = 0; x < 3; x++)
        {
            if (atX[x + 1] <= atX[x] || atY[y + 1] <= atY[y])
                continue;
            corners[count++] = new(corner + new Vector2(atX[x], atY[y]), new(fractionX[x], fractionY[y]));
            corners[count++] = new(corner + new Vector2(atX[x + 1], atY[y]), new(fractionX[x + 1], fractionY[y]));
            corners[count++] = new(
                corner + new Vector2(atX[x + 1], atY[y + 1]),
                new(fractionX[x + 1], fractionY[y + 1])
            );
            corners[count++] = new(corner + new Vector2(atX[x], atY[y + 1]), new(fractionX[x], fractionY[y + 1]));
        }
        return count;

        float RoundToPixels(float length) => MathF.Round(length * pixelsPerUnit) / pixelsPerUnit;
    }

    internal const int MaxRadialCorners = 4 * 4;

    /// <summary>
    /// Radial fill: cuts out the part of a picture that a clock's hand sweeps over, beginning at 12 o'clock. Negative
    /// turns go anticlockwise.
    /// </summary>
    internal static int CutRadial(Span<Corner> corners, Vector2 corner, Vector2 size, float turns)
    {
        var eighths = Math.Min(Math.Abs(turns), 1) * 8;
        var direction = turns < 0 ? -1 : 1;
        var count = 0;
        for (var i = 0; i < eighths; i += 2)
        {
            corners[count++] = new(corner + size / 2, new(.5f));
            corners[count++] = Rim(i);
            corners[count++] = Rim(Math.Min(i + 1, eighths));
            corners[count++] = Rim(Math.Min(i + 2, eighths));
        }
        return count;

        Corner Rim(float eighth)
        {
            var (x, y) = MathF.SinCos(eighth * direction * MathF.PI / 4);
            var fraction = new Vector2(x, y) / (2 * Math.Max(Math.Abs(x), Math.Abs(y))) + new Vector2(.5f);
            return new(corner + size * fraction, fraction);
        }
    }
}
