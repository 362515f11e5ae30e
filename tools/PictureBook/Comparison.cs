using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>Compares the pages of two versions of the game, and lists those that differ.</summary>
/// <param name="oldFolder">The folder of the older pictures.</param>
/// <param name="newFolder">The folder of the newer pictures. Pages that differ are saved in its subfolder "changes".</param>
sealed class Comparison(string oldFolder, string newFolder)
{
    const int Gap = 8;

    /// <summary>
    /// How far a colour channel may differ, out of 255, before a pixel counts as changed. A picture is drawn slightly
    /// lighter or darker if its entry in the atlas has different neighbours.
    /// </summary>
    const int ColourTolerance = 3;

    /// <summary>
    /// A page counts as changed if at least this many pixels differ. A few always do, at the edges of pictures whose
    /// entries in the atlas have different neighbours.
    /// </summary>
    const int MinChangedPixels = 16;

    static readonly SKColor mark = SKColors.Magenta;

    internal void Print(IReadOnlyList<string> pages, Options options)
    {
        var old = Directory
            .EnumerateFiles(oldFolder, "*.png")
            .Select(static file => Path.GetFileNameWithoutExtension(file))
            .Where(page => page[0] != '_' && options.Wants(page))
            .Order(StringComparer.Ordinal)
            .ToList();
        var changes = Path.Combine(newFolder, "changes");
        if (Directory.Exists(changes))
            Directory.Delete(changes, recursive: true);
        Directory.CreateDirectory(changes);

        var changed = new ConcurrentDictionary<string, double>();
        Parallel.ForEach(
            pages.Intersect(old),
            page =>
            {
                using SKBitmap oldImage = SKBitmap.Decode(Book.FileOf(oldFolder, page)),
                    newImage = SKBitmap.Decode(Book.FileOf(newFolder, page));
                if (FindChange(oldImage, newImage) is not var (area, fraction))
                    return;
                changed[page] = fraction;
                using var combined = SideBySide(oldImage, newImage, area);
                Book.Save(combined, changes, page);
            }
        );
        ContactSheet.Write(changed.Keys.Order(StringComparer.Ordinal), changes);

        foreach (var (page, fraction) in changed.OrderBy(static page => page.Key, StringComparer.Ordinal))
            Console.WriteLine(FormattableString.Invariant($"{page, -40}{fraction, 8:0.00%}"));
        foreach (var page in pages.Except(old))
            Console.WriteLine($"{page, -40}     new");
        foreach (var page in old.Except(pages))
            Console.WriteLine($"{page, -40}    gone");
        Console.WriteLine(
            $"{changed.Count} of {pages.Count} pages differ{(changed.IsEmpty ? "" : $": see {changes}")}."
        );
    }

    /// <summary>
    /// The area in which two pictures differ, and the fraction of all pixels that do. Null if there is no difference.
    /// </summary>
    internal static (SKRectI Area, double Share)? FindChange(SKBitmap before, SKBitmap now)
    {
        if (before.Info.Size != now.Info.Size)
            return (now.Info.Rect, 1);
        ReadOnlySpan<int> old = MemoryMarshal.Cast<byte, int>(before.GetPixelSpan()),
            pixels = MemoryMarshal.Cast<byte, int>(now.GetPixelSpan());
        var count = 0;
        var area = SKRectI.Empty;
        for (var i = 0; i < pixels.Length; i++)
        {
            if (IsAlike(pixels[i], old[i]))
                continue;
            count++;
            var pixel = SKRectI.Create(i % now.Width, i / now.Width, 1, 1);
            area = area.IsEmpty ? pixel : SKRectI.Union(area, pixel);
        }
        return count < MinChangedPixels ? null : (area, (double)count / pixels.Length);
    }

    static bool IsAlike(int pixel, int other)
    {
        if (pixel == other)
            return true;
        for (var shift = 0; shift < 32; shift += 8)
            if (Math.Abs((pixel >> shift & 0xff) - (other >> shift & 0xff)) > ColourTolerance)
                return false;
        return true;
    }

    /// <summary>Draws both pictures side by side, the newer one to the right, with a frame around the change.</summary>
    static SKImage SideBySide(SKBitmap before, SKBitmap now, SKRectI change)
    {
        using var surface = SKSurface.Create(
            new SKImageInfo(before.Width + Gap + now.Width, Math.Max(before.Height, now.Height))
        );
        surface.Canvas.Clear(SKColors.White);
        surface.Canvas.DrawBitmap(before, 0, 0, SKSamplingOptions.Default);
        surface.Canvas.Translate(before.Width + Gap, 0);
        surface.Canvas.DrawBitmap(now, 0, 0, SKSamplingOptions.Default);
        using var pen = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 2,
            Color = mark,
        };
        change.Inflate(3, 3);
        surface.Canvas.DrawRect(change, pen);
        return surface.Snapshot();
    }
}
