using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>
/// Where a file places one of its groups: the position of the group's pivot, with y pointing up, and its anticlockwise
/// rotation in degrees.
/// </summary>
public readonly record struct PartPlace(string Name, Vector2 At, float Turn);

/// <summary>
/// Loads and caches all drawings. Their names are the paths of their files in content/art. May only be used on the main
/// thread.
/// </summary>
public static class Pictures
{
    static readonly Dictionary<(string, Look), Picture> pictures = [];
    static readonly Dictionary<(string, string, string, string?), Picture> parts = [];
    static readonly Dictionary<(string, Look), GaugeArt> gauges = [];
    static readonly Dictionary<(string, string), PicturePath> paths = [];
    static readonly Dictionary<(string, string), Picture> changed = [];

    /// <summary>
    /// The files that have been read, each with the date of its last change. The drawing is null if the file is missing
    /// or damaged.
    /// </summary>
    static readonly Dictionary<string, (Drawing? Drawing, DateTime Written)> drawings = [];

    static bool isSomethingMissing;

    /// <summary>The atlas of the pictures on the screen. Null without a window.</summary>
    internal static Atlas? Atlas { get; set; }

    /// <summary>A white square, for drawing plain colours.</summary>
    public static Picture Plain { get; } =
        new("plain", Vector2.One, Vector2.Zero, static canvas => canvas.Clear(SKColors.White)) { IsQuick = true };

    /// <summary>
    /// Returns a drawing, or a bright placeholder if it doesn't exist. "deco/fan#blades" stands for a single group of a
    /// file.
    /// </summary>
    public static Picture Get(string name, Look look = default)
    {
        if (pictures.TryGetValue((name, look), out var picture))
            return picture;
        picture = name.Split('#') is [var file, var group]
            ? Part(file, group, look.Colours, look.State)
            : Find(name)?.Show(look) ?? Placeholder(name);
        return pictures[(name, look)] = picture;
    }

    /// <summary>Returns a drawing that code changes before it's painted.</summary>
    /// <param name="name">The path of the file in content/art, without its extension.</param>
    /// <param name="change">A name for the change, under which the picture is cached.</param>
    /// <param name="edit">
    /// Makes the change on a copy of the file. It's called each time the picture is painted, on any thread.
    /// </param>
    public static Picture Changed(string name, string change, Action<System.Xml.Linq.XElement> edit)
    {
        if (!changed.TryGetValue((name, change), out var picture))
            changed[(name, change)] = picture = Find(name)?.Show(edit) ?? Placeholder(name);
        return picture;
    }

    /// <summary>
    /// A single group of a file, drawn around its own pivot, which becomes the picture's origin. Where the file places
    /// the group doesn't matter. An empty group gives a picture with no size.
    /// </summary>
    public static Picture Part(string name, string group, string colours = "", string? state = null)
    {
        if (parts.TryGetValue((name, group, colours, state), out var picture))
            return picture;
        // Removes the colours that this group doesn't use. So two people in different trousers can share the same
        // picture of their eyes.
        var used = Find(name)?.Used(group, colours) ?? colours;
        picture =
            used == colours
                ? Find(name)?.Part(group, colours, state) ?? Placeholder($"{name}#{group}")
                : Part(name, group, used, state);
        return parts[(name, group, colours, state)] = picture;
    }

    /// <summary>Returns where a file places its groups, so that each group can be drawn and moved separately.</summary>
    public static IReadOnlyList<PartPlace> Layout(string name) => Find(name)?.Layout() ?? [];

    /// <summary>Returns a drawing with a ring that can be partly filled.</summary>
    public static GaugeArt Gauge(string name, Look look = default)
    {
        if (!gauges.TryGetValue((name, look), out var gauge))
            gauges[(name, look)] = gauge = Find(name)?.Gauge(look) ?? GaugeArt.Of(Placeholder(name));
        return gauge;
    }

    /// <summary>Returns a path that is drawn in a file, along which things can be placed.</summary>
    public static PicturePath PathOf(string name, string id)
    {
        if (!paths.TryGetValue((name, id), out var path))
            paths[(name, id)] = path = (
                Find(name) ?? throw new FileNotFoundException($"There is no picture '{name}'.")
            ).PathOf(id);
        return path;
    }

    /// <summary>
    /// Returns the centre of a circle that marks a place in a file, relative to the centre of the drawing.
    /// </summary>
    public static Vector2 Place(string name, string id) =>
        (Find(name) ?? throw new FileNotFoundException($"There is no picture '{name}'.")).Place(id);

    public static bool HasPart(string name, string group) => Find(name)?.Has(group) ?? false;

    /// <summary>
    /// Returns a picture that is painted by code, such as a letter. It's cached by its name. <paramref name="paint"/>
    /// may be called again when the window is resized, on any thread.
    /// </summary>
    public static Picture FromPainting(
        string name,
        Vector2 size,
        Vector2 origin,
        Action<SKCanvas> paint,
        Border border = default
    )
    {
        if (!pictures.TryGetValue((name, default), out var picture))
            pictures[(name, default)] = picture = new(name, size, origin, paint) { Border = border, IsQuick = true };
        return picture;
    }

    /// <summary>False while requested pictures are still being painted.</summary>
    public static bool AllReady => Atlas is not { IsBusy: true };

    /// <summary>
    /// Reloads all files that have changed since they were read. Pictures from <see cref="Get"/> and <see cref="Part"/>
    /// switch to the new drawing by themselves, wherever they are shown.
    /// </summary>
    /// <returns>The names of the reloaded files.</returns>
    public static IReadOnlyCollection<string> ReloadChanged()
    {
        var reloaded = drawings
            .Where(static entry => entry.Value.Written != WrittenAt(entry.Key))
            .Select(static entry => entry.Key)
            .ToHashSet();
        if (reloaded.Count == 0)
            return reloaded;
        foreach (var name in reloaded)
            drawings.Remove(name);
        foreach (var ((name, look), picture) in pictures)
            if (reloaded.Contains(name) && Find(name) is { } drawing)
                picture.UpdateFrom(drawing.Show(look));
        foreach (var ((name, group, colours, state), picture) in parts)
            if (reloaded.Contains(name) && Find(name)?.Part(group, colours, state) is { } part)
                picture.UpdateFrom(part);
        // Gauges, paths and drawings that are changed by code are only removed from the cache. Callers get the new
        // version when they request it again.
        foreach (var key in gauges.Keys.Where(key => reloaded.Contains(key.Item1)))
            gauges.Remove(key);
        foreach (var key in paths.Keys.Where(key => reloaded.Contains(key.Item1)))
            paths.Remove(key);
        foreach (var key in changed.Keys.Where(key => reloaded.Contains(key.Item1)))
            changed.Remove(key);
        return reloaded;
    }

    /// <summary>
    /// Removes all placeholders from the cache, so that a missing picture is reported again when it's next requested.
    /// </summary>
    internal static void Reset()
    {
        if (!isSomethingMissing)
            return;
        isSomethingMissing = false;
        foreach (var (key, picture) in pictures)
            if (picture.Paint == PaintPlaceholder)
                pictures.Remove(key);
        foreach (var (key, picture) in parts)
            if (picture.Paint == PaintPlaceholder)
                parts.Remove(key);
    }

    static Drawing? Find(string name)
    {
        if (!drawings.TryGetValue(name, out var entry))
        {
            var written = WrittenAt(name);
            drawings[name] = entry = (
                Content.Has($"art/{name}.svg") ? Content.TryRead($"art/{name}.svg", _ => new Drawing(name)) : null,
                written
            );
        }
        return entry.Drawing;
    }

    /// <summary>
    /// Returns when a file was last changed. For a file that doesn't exist, that's always the same date in the distant
    /// past.
    /// </summary>
    static DateTime WrittenAt(string name) => File.GetLastWriteTimeUtc(Content.PathOf($"art/{name}.svg"));

    static Picture Placeholder(string name)
    {
        Log.Error($"There is no picture '{name}'.");
        isSomethingMissing = true;
        return new(name, new(48), new(.5f), PaintPlaceholder);
    }

    static readonly Action<SKCanvas> PaintPlaceholder = static canvas =>
    {
        using var paint = new SKPaint { Color = new(0xFFFF2EC4), IsAntialias = true };
        canvas.DrawRoundRect(2, 2, 44, 44, 8, 8, paint);
        paint.Color = new(0xFFFFF200);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 6;
        paint.StrokeCap = SKStrokeCap.Round;
        canvas.DrawLine(14, 14, 34, 34, paint);
        canvas.DrawLine(34, 14, 14, 34, paint);
    };
}
