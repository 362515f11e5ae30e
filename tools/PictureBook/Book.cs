using Kettlorum.Engine;
using Kettlorum.Game;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>Plays pages on a stepped clock and puts them on paper.</summary>
sealed class Book(Offscreen screen, string folder)
{
    const float FrameSeconds = 1 / 60f;

    readonly List<SKImage> pages = [];
    HandClock calendar = new(default);

    internal void Draw(Page page)
    {
        Open(page);
        Show();
        var image = screen.Read();
        pages.Add(image);
        Save(image, page.Name);
        Console.WriteLine(page.Name);
    }

    /// <summary>Builds a page and lets it play. The calendar stands where the game's own tests have it.</summary>
    internal void Open(Page page)
    {
        Loop.Reset();
        Clock.Source = calendar = new(new(2026, 5, 4, 9, 0, 0, TimeSpan.Zero));
        Preferences.Player = new(store: null);
        View.Fit(screen.Paper.Width, screen.Paper.Height);
        page.Build();
        Step();
        for (var left = page.Seconds; left > 1e-4f; left -= FrameSeconds) Step();
    }

    internal void Step(Action? draw = null)
    {
        calendar.Advance(TimeSpan.FromSeconds(FrameSeconds));
        Loop.Frame(FrameSeconds, draw);
    }

    /// <summary>Draws until no picture is missing any more.</summary>
    internal void Show()
    {
        do screen.Draw();
        while (screen.Painter.WaitForPictures());
    }

    internal void DrawContactSheet()
    {
        const int Columns = 4, Gap = 8, Width = 480;
        var height = Width * screen.Paper.Height / screen.Paper.Width;
        var rows = (pages.Count + Columns - 1) / Columns;
        using var sheet = SKSurface.Create(new SKImageInfo(Columns * (Width + Gap) + Gap, rows * (height + Gap) + Gap));
        sheet.Canvas.Clear(SKColors.White);
        for (var i = 0; i < pages.Count; i++)
        {
            var corner = SKRect.Create(Gap + i % Columns * (Width + Gap), Gap + i / Columns * (height + Gap), Width, height);
            sheet.Canvas.DrawImage(pages[i], corner, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        using var image = sheet.Snapshot();
        Save(image, "_sheet");
    }

    void Save(SKImage image, string name)
    {
        Directory.CreateDirectory(folder);
        using var pixels = image.PeekPixels() ?? image.ToRasterImage(true).PeekPixels();
        using var file = File.Create(Path.Combine(folder, name + ".png"));
        pixels.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1));
    }
}
