/*
 * Lays out scaled-down pages in a grid of captioned cells and saves each full grid as a PNG next
 * to the pages. The static Write splits the names into groups of at most 24 and handles the groups
 * in parallel. Each group gets its own instance, with its own surface and count, so the threads
 * share no drawing state. Add fills the next cell, and Read crops the surface to the rows in use.
 */
using Kettlorum.Engine;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>Small copies of some pages side by side, with their names.</summary>
sealed class ContactSheet : IDisposable
{
    const int Columns = 4;
    const int Rows = 6;
    const int Width = 480;
    const int Height = 270;
    const int Gap = 8;
    const int Caption = 24;
    const float LetterSize = 18;

    readonly Typeface typeface = new("OpenSans-Bold");

    readonly SKSurface surface = SKSurface.Create(
        new SKImageInfo(Columns * (Width + Gap) + Gap, Rows * (Height + Caption + Gap) + Gap)
    );
    /// <summary>
    /// Cells filled so far, and so the index of the next free one. Write adds at most Columns *
    /// Rows pages, which keeps it within the surface.
    /// </summary>
    int count;

    /// <summary>Writes as many contact sheets as are needed, into the folder of the pages.</summary>
    internal static void Write(IEnumerable<string> pages, string folder) =>
        Parallel.ForEach(
            pages.Chunk(Columns * Rows).Index(),
            chunk =>
            {
                using var sheet = new ContactSheet();
                foreach (var page in chunk.Item)
                {
                    using var image = SKImage.FromEncodedData(Book.FileOf(folder, page));
                    // A picture that can't be decoded takes no cell, so the following pages move
                    // up.
                    if (image is not null)
                        sheet.Add(page, image);
                }
                using var all = sheet.Read();
                // Comparison skips names that begin with an underscore, so a sheet in a folder of
                // old pages isn't taken for a page.
                Book.Save(all, folder, $"_sheet-{chunk.Index + 1}");
            }
        );

    ContactSheet() => surface.Canvas.Clear(SKColors.White);

    void Add(string name, SKImage page)
    {
        // Cells fill row by row. With count 5, the column is 1 and the row is 1, so left is 8 +
        // 488 = 496 and top is 8 + 302 = 310.
        var left = Gap + count % Columns * (Width + Gap);
        var top = Gap + count / Columns * (Height + Caption + Gap);
        // Pages keep their aspect ratio.
        var scale = Math.Min((float)Width / page.Width, (float)Height / page.Height);
        surface.Canvas.DrawImage(
            page,
            SKRect.Create(left, top, page.Width * scale, page.Height * scale),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        Write(name, left, top + Height + Caption * .7f);
        count++;
    }

    SKImage Read()
    {
        // Rounds up, so that a partly filled row is kept: 5 pages give (5 + 3) / 4 = 2 rows, and a
        // height of 2 * 302 + 8 = 612.
        var rows = (count + Columns - 1) / Columns;
        return surface.Snapshot(
            SKRectI.Create(0, 0, Columns * (Width + Gap) + Gap, rows * (Height + Caption + Gap) + Gap)
        );
    }

    void Write(string text, float x, float y)
    {
        using var ink = new SKPaint { IsAntialias = true };
        foreach (var letter in text.EnumerateRunes())
        {
            using var outline = typeface.Outline(letter, LetterSize);
            outline.Transform(SKMatrix.CreateTranslation(x, y));
            surface.Canvas.DrawPath(outline, ink);
            x += typeface.Advance(letter) * LetterSize;
        }
    }

    public void Dispose() => surface.Dispose();
}
