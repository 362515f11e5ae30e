using System.Xml.Linq;
using SkiaSharp;

namespace Kettlorum.Engine;

/// <summary>This part reads single groups of a file, such as the parts of a person's body.</summary>
sealed partial class Drawing
{
    /// <summary>How far a body part may extend from its pivot, in units.</summary>
    const int MaxPartReach = 128;

    readonly Dictionary<(string Group, string? State), SKRectI> partBounds = [];

    internal bool Has(string group) => Group(Root, group) is not null;

    /// <param name="colours">Colours by class, as in <see cref="Look.Colours"/>.</param>
    /// <param name="state">The state to show. If null, the states stay as they are in the file.</param>
    internal Picture? Part(string group, string colours, string? state)
    {
        if (!Has(group))
            return null;
        if (!partBounds.TryGetValue((group, state), out var bounds))
            partBounds[(group, state)] = bounds = Measure(IsolateGroup(group, "", state));
        Vector2 size = new(bounds.Width, bounds.Height);
        // The group's pivot is (0,0), and y points down in the file.
        var origin = size == default ? default : new Vector2(-bounds.Left, bounds.Bottom) / size;
        return new(
            $"{name}#{group}",
            size,
            origin,
            canvas =>
            {
                canvas.Translate(-bounds.Left, -bounds.Top);
                canvas.ClipRect(SKRect.Create(bounds.Left, bounds.Top, bounds.Width, bounds.Height));
                Paint(IsolateGroup(group, colours, state), canvas);
            }
        )
        // A person consists of many such pictures. If they were painted in the background, people would appear piece by
        // piece, and lose their trousers whenever they put on new ones.
        {
            IsQuick = true,
        };
    }

    /// <summary>Returns only those colours that the group really uses.</summary>
    internal string Used(string group, string colours)
    {
        var classes =
            Group(Root, group)?.DescendantsAndSelf().Select(static at => (string?)at.Attribute("class")).ToHashSet()
            ?? [];
        return string.Join(
            ' ',
            colours
                .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Where(colour => classes.Contains(colour.Split(':')[0]))
        );
    }

    /// <summary>A copy of the file that contains only one group, with the group's pivot at the centre.</summary>
    XElement IsolateGroup(string group, string colours, string? state)
    {
        var file = new XElement(Root);
        var wanted = Group(file, group)!;
        wanted.SetAttributeValue("transform", null);
        wanted.SetAttributeValue("display", null);
        file.Elements().Where(other => other != wanted && other.Name.LocalName != "defs").Remove();
        file.SetAttributeValue("viewBox", $"{-MaxPartReach} {-MaxPartReach} {2 * MaxPartReach} {2 * MaxPartReach}");
        Choose(file, "state", state);
        Recolour(file, colours);
        return file;
    }

    /// <summary>
    /// Returns where the file places its groups, from back to front. Groups without an ID are left out.
    /// </summary>
    internal IReadOnlyList<PartPlace> Layout() =>
        [
            .. from part in Root.Elements()
            let id = (string?)part.Attribute("id")
            where id is not null && part.Name.LocalName == "g"
            let move = Svg.Steps(part).FirstOrDefault(static step => step.Name == "translate").Values
            let turn = Svg.Steps(part).FirstOrDefault(static step => step.Name == "rotate").Values
            select new PartPlace(
                id,
                move is [var x, var y, ..] ? new(x, -y) : default,
                turn is [var angle, ..] ? -angle : 0
            ),
        ];

    static XElement? Group(XElement file, string group) =>
        file.Elements().FirstOrDefault(at => (string?)at.Attribute("id") == group);

    /// <summary>The bounding box of everything that is visible in a file, in whole units.</summary>
    unsafe SKRectI Measure(XElement file)
    {
        using var pixels = new SKBitmap(new SKImageInfo(2 * MaxPartReach, 2 * MaxPartReach, SKColorType.Alpha8));
        using (var canvas = new SKCanvas(pixels))
        {
            canvas.Clear();
            canvas.Translate(MaxPartReach, MaxPartReach);
            Paint(file, canvas);
        }
        int left = int.MaxValue,
            top = int.MaxValue,
            right = 0,
            bottom = 0;
        for (var y = 0; y < pixels.Height; y++)
        {
            var row = new ReadOnlySpan<byte>((byte*)pixels.GetPixels() + y * pixels.RowBytes, pixels.Width);
            var first = row.IndexOfAnyExcept((byte)0);
            if (first < 0)
                continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept((byte)0) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return right == 0
            ? default
            : new(left - MaxPartReach, top - MaxPartReach, right - MaxPartReach, bottom - MaxPartReach);
    }
}
