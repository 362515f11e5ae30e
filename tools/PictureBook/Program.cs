// Draws every page of the game to PNG files, in the states that matter.
//
//   dotnet run --project tools/PictureBook -- OUT [page...] [--size 2560x1440] [--language de] [--measure FRAMES]
//
// A page's name may end in *. Pages are registered in classes derived from Kettlorum.Game.Pages.

using Kettlorum.Engine;
using Kettlorum.Game;
using Kettlorum.Tools;

var options = Options.Read(args);
if (options is null)
{
    Console.Error.WriteLine("PictureBook OUT [page...] [--size 2560x1440] [--language de] [--measure FRAMES]");
    return 2;
}
if (options.Names.FirstOrDefault(static name => !Pages.All.Any(page => Options.Fits(name, page))) is { } unknown)
{
    Console.Error.WriteLine($"There is no page '{unknown}'. There are: {string.Join(' ', Pages.All.Select(static page => page.Name))}");
    return 1;
}
var pages = Pages.All.Where(options.Wants).ToList();

var faults = 0;
Log.Written += (level, message) =>
{
    if (level == LogLevel.Error) faults++;
    Console.Error.WriteLine($"{level}: {message}");
};
using var screen = new Offscreen(options.Width, options.Height);
var book = new Book(screen, options.Folder, options.Language);
if (options.Frames > 0)
{
    var measure = new Measure(screen, book);
    Measure.PrintHeader();
    foreach (var page in pages) measure.Print(page, options.Frames);
}
else book.Draw(pages);
return faults == 0 ? 0 : 1;
