using SkiaSharp;

namespace Kettlorum.Desktop;

/// <summary>The game's icon in title bars and docks: a kettle.</summary>
static class Icon
{
    const int Size = 128;
    const uint BytesRgba = 0x16762004;

    public static void SetOn(nint window)
    {
        var kettle = Pictures.Get("interface/shop/kettle");
        using var bitmap = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(Size / kettle.Size.X, Size / kettle.Size.Y);
            kettle.Paint(canvas);
        }
        var surface = Sdl.CreateSurface(bitmap.GetPixels(), Size, Size, depth: 32, bitmap.RowBytes, BytesRgba);
        Sdl.SetIcon(window, surface);
        Sdl.FreeSurface(surface);
    }
}
