using System.Diagnostics;
using Kettlorum.Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>A graphics device without a window to be seen, and a sheet of paper to draw on.</summary>
sealed class Offscreen : Microsoft.Xna.Framework.Game
{
    const string Driver = "SDL_VIDEODRIVER";

    readonly GraphicsDeviceManager manager;
    readonly RenderTarget2D paper, last;
    readonly byte[] pixels;

    internal Offscreen(int width, int height)
    {
        manager = new(this) { GraphicsProfile = GraphicsProfile.HiDef, SynchronizeWithVerticalRetrace = false };
        // Makes the device; nothing is ever shown.
        RunOneFrame();
        paper = new(GraphicsDevice, width, height, mipMap: false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
        last = new(GraphicsDevice, 1, 1);
        pixels = new byte[width * height * 4];
        Painter = new(GraphicsDevice);
    }

    internal ScreenPainter Painter { get; }
    internal RenderTarget2D Paper => paper;

    internal void Draw() => Painter.DrawFrame(paper.Width, paper.Height, paper);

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
        return SKImage.FromPixelCopy(new SKImageInfo(paper.Width, paper.Height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);
    }

    /// <summary>
    /// On Linux, SDL draws without a screen only when its environment says so from the start: this starts the program again that way.
    /// </summary>
    internal static bool Restarted(string[] arguments, out int exitCode)
    {
        exitCode = 0;
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable(Driver) is not null) return false;
        var again = new ProcessStartInfo(Environment.ProcessPath!, arguments) { Environment = { [Driver] = "offscreen" } };
        using var process = Process.Start(again)!;
        process.WaitForExit();
        exitCode = process.ExitCode;
        return true;
    }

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
