using SkiaSharp;
using Svg.Skia;

namespace Kettlorum.Desktop;

/// <summary>The kettle that stands for the game in title bars and docks.</summary>
static class Icon
{
    const int Size = 128;
    const uint BytesRgba = 0x16762004;

    public static void Hang(nint window)
    {
        using var drawing = new SKSvg();
        if (Content.Try("art/interface/shop/kettle.svg", name => drawing.Load(Content.PathOf(name))) is not { } picture) return;
        using var bitmap = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(Size / picture.CullRect.Width, Size / picture.CullRect.Height);
            canvas.DrawPicture(picture);
        }
        var surface = Sdl.CreateSurface(bitmap.GetPixels(), Size, Size, depth: 32, bitmap.RowBytes, BytesRgba);
        Sdl.SetIcon(window, surface);
        Sdl.FreeSurface(surface);
    }
}
