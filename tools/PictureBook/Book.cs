using Kettlorum.Engine;
using Kettlorum.Game;
using SkiaSharp;

namespace Kettlorum.Tools;

/// <summary>Plays pages on a stepped clock and puts them on paper.</summary>
sealed class Book(Offscreen screen, string folder, string language)
{
    internal void Draw(IEnumerable<Page> pages)
    {
        Directory.CreateDirectory(folder);
        var sheets = 0;
        var sheet = new ContactSheet();
        foreach (var page in pages)
        {
            using var game = Open(page);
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

    /// <summary>Plays a page up to the moment it is about, and draws it until no picture is missing any more.</summary>
    internal TestGame Open(Page page)
    {
        var game = new TestGame(begin: () =>
        {
            View.Fit(screen.Paper.Width, screen.Paper.Height);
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

    void Save(SKImage image, string name)
    {
        using var pixels = image.PeekPixels();
        using var file = File.Create(Path.Combine(folder, name + ".png"));
        pixels.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1));
    }
}
