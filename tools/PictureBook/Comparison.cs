using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>Compares the pages of two versions of the game, and lists those that differ.</summary>
/// <param name="before">The folder of the older pictures.</param>
/// <param name="now">The folder of the newer pictures. Pages that differ are saved in its subfolder "changes".</param>
sealed class Comparison(string before, string now)
{
    const int Gap = 8;

    /// <summary>
    /// How far a colour channel may differ, out of 255, before a pixel counts as changed. A picture is drawn slightly
    /// lighter or darker if its entry in the atlas has different neighbours.
    /// </summary>
    const int Shade = 3;

    /// <summary>
    /// A page counts as changed if at least this many pixels differ. A few always do, at the edges of pictures whose
    /// entries in the atlas have different neighbours.
    /// </summary>
    const int Speck = 16;

    static readonly SKColor mark = SKColors.Magenta;

    internal void Print(IReadOnlyList<string> pages, Options options)
    {
        var old = Directory
            .EnumerateFiles(before, "*.png")
            .Select(static file => Path.GetFileNameWithoutExtension(file))
            .Where(page => page[0] != '_' && options.Wants(page))
            .Order(StringComparer.Ordinal)
            .ToList();
        var changes = Path.Combine(now, "changes");
        if (Directory.Exists(changes))
            Directory.Delete(changes, recursive: true);
        Directory.CreateDirectory(changes);

        var changed = new ConcurrentDictionary<string, double>();
        Parallel.ForEach(
            pages.Intersect(old),
            page =>
            {
                using SKBitmap then = SKBitmap.Decode(Book.FileOf(before, page)),
                    today = SKBitmap.Decode(Book.FileOf(now, page));
                if (FindChange(then, today) is not var (room, share))
                    return;
                changed[page] = share;
                using var both = SideBySide(then, today, room);
                Book.Save(both, changes, page);
            }
        );
        ContactSheet.Write(changed.Keys.Order(StringComparer.Ordinal), changes);

        foreach (var (page, share) in changed.OrderBy(static page => page.Key, StringComparer.Ordinal))
            Console.WriteLine(FormattableString.Invariant($"{page, -40}{share, 8:0.00%}"));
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
    internal static (SKRectI Room, double Share)? FindChange(SKBitmap before, SKBitmap now)
    {
        if (before.Info.Size != now.Info.Size)
            return (now.Info.Rect, 1);
        ReadOnlySpan<int> old = MemoryMarshal.Cast<byte, int>(before.GetPixelSpan()),
            pixels = MemoryMarshal.Cast<byte, int>(now.GetPixelSpan());
        var count = 0;
        var room = SKRectI.Empty;
        for (var i = 0; i < pixels.Length; i++)
        {
            if (IsAlike(pixels[i], old[i]))
                continue;
            count++;
            var pixel = SKRectI.Create(i % now.Width, i / now.Width, 1, 1);
            room = room.IsEmpty ? pixel : SKRectI.Union(room, pixel);
        }
        return count < Speck ? null : (room, (double)count / pixels.Length);
    }

    static bool IsAlike(int pixel, int other)
    {
        if (pixel == other)
            return true;
        for (var part = 0; part < 32; part += 8)
            if (Math.Abs((pixel >> part & 0xff) - (other >> part & 0xff)) > Shade)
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
