using System.Buffers.Binary;
using System.Diagnostics;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>What is on the screen, as the screen itself tells.</summary>
static class Photo
{
    const int HeaderSize = 0, Width = 4, Height = 5, BytesPerLine = 12, Colours = 19, BytesPerColour = 12;

    internal static void Take(string path)
    {
        using var dump = Process.Start(new ProcessStartInfo("xwd", ["-silent", "-root"]) { RedirectStandardOutput = true })!;
        using var memory = new MemoryStream();
        dump.StandardOutput.BaseStream.CopyTo(memory);
        dump.WaitForExit();
        var bytes = memory.ToArray();
        var pixels = bytes.AsSpan(Number(HeaderSize) + Number(Colours) * BytesPerColour);
        using var picture = new SKBitmap(new(Number(Width), Number(Height), SKColorType.Bgra8888, SKAlphaType.Opaque));
        for (var row = 0; row < picture.Height; row++)
            pixels.Slice(row * Number(BytesPerLine), picture.RowBytes).CopyTo(picture.GetPixelSpan()[(row * picture.RowBytes)..]);
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);

        int Number(int place) => BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(place * sizeof(int)));
    }
}
