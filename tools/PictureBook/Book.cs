using Kettlorum.Engine;
using Kettlorum.Game;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>Plays pages on a stepped clock and puts them on paper.</summary>
sealed class Book(Offscreen screen, string folder)
{
    const float FrameSeconds = 1 / 60f;

    HandClock calendar = new(default);

    internal void Draw(IEnumerable<Page> pages)
    {
        Directory.CreateDirectory(folder);
        var sheets = 0;
        var sheet = new ContactSheet();
        foreach (var page in pages)
        {
            Open(page);
            Show();
            using var image = screen.Read();
            Save(image, page.Name);
            Console.WriteLine(page.Name);
            if (sheet.IsFull) TurnSheet();
            sheet.Add(page.Name, image);
        }
        TurnSheet();
        sheet.Dispose();

        void TurnSheet()
        {
            using (var image = sheet.Read()) Save(image, $"_sheet-{++sheets}");
            sheet.Dispose();
            sheet = new();
        }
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

    void Save(SKImage image, string name)
    {
        using var pixels = image.PeekPixels();
        using var file = File.Create(Path.Combine(folder, name + ".png"));
        pixels.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1));
    }
}
