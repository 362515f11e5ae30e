using Kettlorum.Engine;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>Plays pages with a simulated clock, and saves pictures of them.</summary>
sealed class Book(Offscreen screen, string folder, string language)
{
    internal void Draw(Page page)
    {
        using var game = Open(page);
        foreach (var fault in LayoutCheck.FindFaults())
            Log.Warn(fault);
        using var image = screen.Read();
        Save(image, folder, page.Name);
    }

    /// <summary>
    /// Plays a page up to the moment that it is meant to show, and draws it until all of its pictures are loaded.
    /// </summary>
    internal TestGame Open(Page page)
    {
        var game = new TestGame(begin: () =>
        {
            View.Fit(screen.Target.Width, screen.Target.Height);
            screen.Clean();
            Locale.Name = language;
            page.Build();
        });
        game.Frame();
        game.Play(page.Seconds);
        page.Play?.Invoke(game);
        do screen.Draw();
        while (screen.Painter.WaitForPictures());
        return game;
    }

    internal static string FileOf(string folder, string page) => Path.Combine(folder, page + ".png");

    internal static void Save(SKImage image, string folder, string name)
    {
        using var pixels = image.PeekPixels();
        using var file = File.Create(FileOf(folder, name));
        pixels.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1));
    }
}
