using Kettlorum.Engine;
using Kettlorum.Tools;

if (args is [Studio.PainterCommand, .. var rest])
{
    Studio.Paint(Options.Read(rest));
    return 0;
}
var options = Options.Read(args);
if (options.Names.FirstOrDefault(static name => !Pages.All.Any(page => Options.Fits(name, page.Name))) is { } unknown)
{
    var similar = Pages.All.Where(page => page.Name.Contains(unknown, StringComparison.OrdinalIgnoreCase)).ToList();
    Console.Error.WriteLine(
        $"There is no page '{unknown}'. There are: {string.Join(' ', (similar.Count > 0 ? similar : Pages.All).Select(static page => page.Name))}"
    );
    return 1;
}
var pages = Pages.All.Where(page => options.Wants(page.Name)).ToList();
if (options.Frames > 0)
{
    Measure.Print(pages, options);
    return 0;
}

Directory.CreateDirectory(options.Folder);
var before = options.Old;
if (
    before is not null
    && !Directory.Exists(before)
    && !Revision.TryDraw(options.Old!, options, before = Path.Combine(options.Folder, "old"))
)
{
    Console.Error.WriteLine($"'{options.Old}' is neither a folder nor a revision that can be drawn.");
    return 1;
}
var faults = Studio.Draw(pages, args);
var names = pages.ConvertAll(static page => page.Name);
ContactSheet.Write(names, options.Folder);
if (before is not null)
    new Comparison(before, options.Folder).Print(names, options);
return faults == 0 ? 0 : 1;
