using System.Runtime.InteropServices;
using Kettlorum.Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>A graphics device without a visible window, and a render target to draw on.</summary>
sealed class Offscreen : Microsoft.Xna.Framework.Game
{
    readonly GraphicsDeviceManager manager;
    readonly RenderTarget2D target;
    readonly RenderTarget2D last;
    readonly byte[] pixels;

    internal Offscreen(int width, int height)
    {
        manager = new(this) { GraphicsProfile = GraphicsProfile.HiDef, SynchronizeWithVerticalRetrace = false };
        // Creates the device. Nothing is ever shown.
        RunOneFrame();
        target = new(
            GraphicsDevice,
            width,
            height,
            mipMap: false,
            SurfaceFormat.Color,
            DepthFormat.None,
            0,
            RenderTargetUsage.PreserveContents
        );
        last = new(GraphicsDevice, 1, 1);
        pixels = new byte[width * height * 4];
        Painter = new(GraphicsDevice);
    }

    internal ScreenPainter Painter { get; private set; }
    internal RenderTarget2D Target => target;

    /// <summary>
    /// Removes the previous page's entries from the atlas. Otherwise the new entries would have other places there, and
    /// would be drawn slightly differently.
    /// </summary>
    internal void Clean()
    {
        Painter.Dispose();
        Painter = new(GraphicsDevice);
        // The device frees the memory of old textures only when it has shown two frames without them.
        GraphicsDevice.SetRenderTarget(null);
        GraphicsDevice.Present();
        GraphicsDevice.Present();
    }

    /// <summary>
    /// Draws the whole frame even if nothing has changed, because the cost of drawing is to be measured.
    /// </summary>
    internal void Draw()
    {
        Painter.ForceFullRedraw();
        Painter.DrawFrame(target.Width, target.Height, target);
    }

    /// <summary>
    /// Waits until the graphics card has finished. It works asynchronously, but in order: reading the result of the
    /// last command waits for all the others.
    /// </summary>
    internal void Finish()
    {
        GraphicsDevice.SetRenderTarget(last);
        GraphicsDevice.Clear(Microsoft.Xna.Framework.Color.White);
        last.GetData(pixels, 0, 4);
    }

    /// <summary>Reads the picture that was drawn.</summary>
    internal SKImage Read()
    {
        target.GetData(pixels);
        return SKImage.FromPixelCopy(
            new SKImageInfo(target.Width, target.Height, SKColorType.Rgba8888, SKAlphaType.Premul),
            pixels
        );
    }

    /// <summary>
    /// On Linux, SDL needs no screen if the environment variable SDL_VIDEODRIVER is "offscreen". .NET has its own copy
    /// of the environment, which SDL does not read, so the variable is set through libc.
    /// </summary>
    static Offscreen()
    {
        if (OperatingSystem.IsLinux())
            _ = setenv("SDL_VIDEODRIVER", "offscreen", overwrite: 0);
    }

    [DllImport("libc", CharSet = CharSet.Ansi)]
    [DefaultDllImportSearchPaths(DllImportSearchPath.SafeDirectories)]
    static extern int setenv(string name, string value, int overwrite);

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            Painter.Dispose();
            target.Dispose();
            last.Dispose();
            manager.Dispose();
        }
        base.Dispose(disposing);
    }
}
