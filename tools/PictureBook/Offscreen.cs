using System.Runtime.InteropServices;
using Kettlorum.Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>A graphics device without a window to be seen, and a sheet of paper to draw on.</summary>
sealed class Offscreen : Microsoft.Xna.Framework.Game
{
    readonly GraphicsDeviceManager manager;
    readonly RenderTarget2D paper;
    readonly RenderTarget2D last;
    readonly byte[] pixels;

    internal Offscreen(int width, int height)
    {
        manager = new(this) { GraphicsProfile = GraphicsProfile.HiDef, SynchronizeWithVerticalRetrace = false };
        // Makes the device; nothing is ever shown.
        RunOneFrame();
        paper = new(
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
    internal RenderTarget2D Paper => paper;

    /// <summary>Forgets the pictures of the page before: their places among the new ones would tell by a shade which it was.</summary>
    internal void Clean()
    {
        Painter.Dispose();
        Painter = new(GraphicsDevice);
        // The device frees the memory of old textures only when it has shown two frames without them.
        GraphicsDevice.SetRenderTarget(null);
        GraphicsDevice.Present();
        GraphicsDevice.Present();
    }

    /// <summary>In any case, also where nothing has moved: what drawing costs is to be measured.</summary>
    internal void Draw()
    {
        Painter.Forget();
        Painter.DrawFrame(paper.Width, paper.Height, paper);
    }

    /// <summary>The card works behind the program's back, but in turn: reading what was asked for last waits until all is done.</summary>
    internal void Finish()
    {
        GraphicsDevice.SetRenderTarget(last);
        GraphicsDevice.Clear(Microsoft.Xna.Framework.Color.White);
        last.GetData(pixels, 0, 4);
    }

    /// <summary>What is on the paper.</summary>
    internal SKImage Read()
    {
        paper.GetData(pixels);
        return SKImage.FromPixelCopy(
            new SKImageInfo(paper.Width, paper.Height, SKColorType.Rgba8888, SKAlphaType.Premul),
            pixels
        );
    }

    /// <summary>On Linux, SDL needs no screen if its environment says so. .NET keeps its own copy of that, which SDL does not read.</summary>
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
            paper.Dispose();
            last.Dispose();
            manager.Dispose();
        }
        base.Dispose(disposing);
    }
}
