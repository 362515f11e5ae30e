using System.Buffers.Binary;
using System.Diagnostics;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>Takes screenshots of the whole screen, with xwd.</summary>
static class Photo
{
    const int HeaderSize = 0;
    const int Width = 4;
    const int Height = 5;
    const int BitsPerPixel = 11;
    const int BytesPerLine = 12;
    const int Colours = 19;
    const int BytesPerColour = 12;

    internal static void Take(string path)
    {
        using var dump = Process.Start(
            new ProcessStartInfo("xwd", ["-silent", "-root"]) { RedirectStandardOutput = true }
        )!;
        using var memory = new MemoryStream();
        dump.StandardOutput.BaseStream.CopyTo(memory);
        dump.WaitForExit();
        var bytes = memory.ToArray();
        var pixels = bytes.AsSpan(Number(HeaderSize) + Number(Colours) * BytesPerColour);
        using var picture = new SKBitmap(new(Number(Width), Number(Height), SKColorType.Bgra8888, SKAlphaType.Opaque));
        // If the window does not fill the screen, a pixel may take three bytes instead of four.
        var size = Number(BitsPerPixel) / 8;
        for (var row = 0; row < picture.Height; row++)
        for (var column = 0; column < picture.Width; column++)
            pixels
                .Slice(row * Number(BytesPerLine) + column * size, 3)
                .CopyTo(picture.GetPixelSpan()[(row * picture.RowBytes + column * picture.BytesPerPixel)..]);
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);

        int Number(int index) => BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(index * sizeof(int)));
    }
}
