using System.Numerics;
using System.Text.RegularExpressions;
using Kettlorum.Engine;

namespace Kettlorum.Tools;

/// <summary>
/// Finds what is wrong with the layout of a page: text that is much smaller than intended, texts that touch each other,
/// and buttons that stick out of their panel or are cut off by the edge of the window.
/// </summary>
static partial class LayoutCheck
{
    const float SmallestLetters = .8f;
    const float OpacityTolerance = .3f;

    /// <summary>The maximum fraction of a line's height that letters fill. The rest is empty.</summary>
    const float InkFraction = .62f;

    const float PanelFrame = 16;
    const float PanelEdge = 8;

    /// <summary>How far things may overlap without anybody noticing.</summary>
    const float OverlapTolerance = 2;

    readonly record struct Area(Vector2 Low, Vector2 High)
    {
        internal Vector2 Middle => (Low + High) / 2;

        internal Area Common(Area other) => new(Vector2.Max(Low, other.Low), Vector2.Min(High, other.High));

        internal bool Holds(Vector2 point) =>
            point.X >= Low.X && point.Y >= Low.Y && point.X <= High.X && point.Y <= High.Y;

        internal Vector2 Shared(Area other) => Vector2.Min(High, other.High) - Vector2.Max(Low, other.Low);
    }

    /// <summary>The width of a text at size 1, for comparing it with others.</summary>
    internal static float WidthOf(string text) => Lettering.Reading.Length(text, 1);

    internal static IEnumerable<string> FindFaults()
    {
        var stack = DrawOrder.Flatten().ToList();
        var words = new List<(Label Label, Area Area, int Index)>();
        var window = new Area(-View.Size / 2, View.Size / 2);
        var visibleParts = VisibleParts(stack).ToList();
        var backgrounds = visibleParts.FindAll(static one =>
            one.Part is { Part: NineSprite, Opacity: > 1 - OpacityTolerance }
        );
        foreach (var (i, part) in visibleParts)
        {
            if (part.Part is Label { Text: var text } label && !string.IsNullOrWhiteSpace(text))
            {
                var area = AreaOf(label);
                if (IsHidden(area.Middle, stack, i))
                    continue;
                if (label.ShrunkTo < SmallestLetters)
                    yield return $"'{text}' has shrunk to {Numbers.Percent(label.ShrunkTo)} ({label.Object.Path})";
                // A rival's seed is an id, which players read out digit by digit, so it has no separators.
                if (LongNumber().IsMatch(text) && label.Object.Get<RivalLabel>() is null)
                    yield return $"'{text}' writes a number in one piece ({label.Object.Path})";
                if (
                    label.Object.GetInParents<ScrollView>() is null
                    && window.Holds(area.Middle)
                    && Leaves(area, window)
                )
                    yield return $"The window cuts '{text}' ({label.Object.Path})";
                if (
                    BackgroundOf(label, area, backgrounds, i) is { } background
                    && Leaves(area, AreaOf(background), background.Name == "panel" ? PanelFrame : 0)
                )
                    yield return $"'{text}' leaves '{background.Path}' ({label.Object.Path})";
                if (CoverOf(label, area, stack, backgrounds, i) is { } cover)
                    yield return $"'{cover.Path}' covers '{text}' ({label.Object.Path})";
                // Signs on the floor of a cafe are left out, because they hang wherever their machines are.
                if (!label.Object.Path.StartsWith("floor/", StringComparison.Ordinal))
                    words.Add((label, area, i));
            }
            else if (part.Part is Button button && part.Interactable)
            {
                var area = AreaOf(button.Object);
                if (IsHidden(Vector2.Clamp(area.Middle, window.Low, window.High), stack, i))
                    continue;
                var inside = area.Shared(window);
                var size = area.High - area.Low;
                if (
                    inside is { X: > 0, Y: > 0 }
                    && (inside.X < size.X - 2 * OverlapTolerance || inside.Y < size.Y - 2 * OverlapTolerance)
                    && button.Object.GetInParents<ScrollView>() is null
                )
                    yield return $"The window cuts '{button.Object.Path}'";
                else if (PanelOf(button.Object) is { } panel && LeavesSideways(area, AreaOf(panel)))
                    yield return $"'{button.Object.Path}' leaves '{panel.Path}'";
            }
        }
        for (var i = 0; i < words.Count; i++)
        for (var j = 0; j < i; j++)
            if (
                words[i].Area.Shared(words[j].Area) is { X: > OverlapTolerance, Y: > OverlapTolerance }
                && !HasBackgroundOver(words[j].Area.Common(words[i].Area), stack, words[j].Index, words[i].Index)
            )
                yield return $"'{words[j].Label.Text}' and '{words[i].Label.Text}' touch ({words[j].Label.Object.Path}, {words[i].Label.Object.Path})";
    }

    /// <summary>
    /// The visible parts: those that are neither almost transparent nor outside the clipping area of their group.
    /// </summary>
    static IEnumerable<(int Index, DrawEntry Part)> VisibleParts(List<DrawEntry> stack)
    {
        var groups = new Stack<SortGroup>();
        for (var i = 0; i < stack.Count; i++)
        {
            var part = stack[i];
            if (part.Place == StackPlace.GroupBegins)
                groups.Push((SortGroup)part.Part);
            else if (part.Place == StackPlace.GroupEnds)
                groups.Pop();
            else if (
                part.Opacity > OpacityTolerance
                && groups.All(group =>
                    group.IsVisibleAt(part.Part is Label label ? AreaOf(label).Middle : part.Part.Object.WorldPosition)
                )
            )
                yield return (i, part);
        }
    }

    /// <summary>
    /// Returns true if something above this point blocks the pointer, such as a popup or the dimmed layer behind it.
    /// </summary>
    static bool IsHidden(Vector2 point, List<DrawEntry> stack, int from)
    {
        for (var i = from + 1; i < stack.Count; i++)
            if (
                stack[i] is { BlocksPointer: true, Part: Touchable { StopsPointer: true } thing }
                && thing.Covers(point)
                && !thing.Object.IsBelow(stack[from].Part.Object)
            )
                return true;
        return false;
    }

    static bool Leaves(Area area, Area background, float frame = 0) =>
        Math.Max(background.Low.X - area.Low.X, area.High.X - background.High.X) + frame > OverlapTolerance
        || Math.Max(background.Low.Y - area.Low.Y, area.High.Y - background.High.Y) + frame > OverlapTolerance;

    /// <summary>
    /// The background of a text: the last plate, button or panel that is drawn below it. The filling of a progress bar
    /// does not count, because its length changes.
    /// </summary>
    static SceneObject? BackgroundOf(
        Label label,
        Area area,
        List<(int Index, DrawEntry Part)> backgrounds,
        int index
    ) =>
        backgrounds
            .FindLast(background =>
                background.Index < index
                && !background.Part.Part.Object.Name.StartsWith("bar-", StringComparison.Ordinal)
                && AreaOf(background.Part.Part.Object).Holds(area.Middle)
            )
            .Part.Part?.Object
            is { Parent: { } parent } thing
        && label.Object.IsBelow(parent)
            ? thing
            : null;

    /// <summary>
    /// The panel that contains a thing, or null if the thing is attached to the panel's edge, like the close button.
    /// </summary>
    static SceneObject? PanelOf(SceneObject thing)
    {
        for (var at = thing.Parent?.Parent; at is not null && at.Get<ScrollView>() is null; at = at.Parent)
            if (at.Name == "panel")
                return at;
        return null;
    }

    static bool LeavesSideways(Area area, Area panel) =>
        Math.Max(panel.Low.X - area.Low.X, area.High.X - panel.High.X) + PanelEdge > OverlapTolerance;

    /// <summary>
    /// A plate, button or panel that covers part of a text, or null if there is none. Speech bubbles are left out,
    /// because they disappear again.
    /// </summary>
    static SceneObject? CoverOf(
        Label label,
        Area area,
        List<DrawEntry> stack,
        List<(int Index, DrawEntry Part)> backgrounds,
        int index
    ) =>
        HasBackgroundOver(area, stack, index, stack.Count)
            ? null
            : backgrounds
                .Find(cover =>
                    cover.Index > index
                    && cover.Part.Part.Object is { Name: not ("tooltip" or "speech") } thing
                    && IsOver(thing, label.Object)
                    && AreaOf(thing).Shared(area) is { X: > 2 * OverlapTolerance, Y: > 2 * OverlapTolerance }
                )
                .Part.Part?.Object;

    /// <summary>
    /// Returns true if one thing can cover the other by mistake. The wallet is drawn over everything. Apart from that,
    /// only things on the same screen count, because screens may overlap without a dimmed layer between them.
    /// </summary>
    static bool IsOver(SceneObject cover, SceneObject text) =>
        ScreenOf(cover) is var screen && (screen == "HudBalanceMesh" || screen == ScreenOf(text));

    static string ScreenOf(SceneObject thing) => thing.Path.Split('/')[0];

    /// <summary>Matches long numbers without separators, except for years and versions.</summary>
    [GeneratedRegex(@"(?<![\d.,#])(?!20[12]\d\b)[1-9]\d{3,}\b")]
    private static partial Regex LongNumber();

    /// <summary>Returns true if the upper text has a background or a bubble that hides the lower one.</summary>
    static bool HasBackgroundOver(Area area, List<DrawEntry> stack, int lower, int upper)
    {
        for (var i = lower + 1; i < upper; i++)
            if (
                stack[i].Part is Drawn and not Label
                && stack[i].Opacity > 1 - OpacityTolerance
                && AreaOf(stack[i].Part.Object) is var background
                && background.Common(area) == area
            )
                return true;
        return false;
    }

    static Area AreaOf(SceneObject thing)
    {
        var (low, high) = thing.Bounds;
        return new(low, high);
    }

    static Area AreaOf(Label label)
    {
        var box = label.Object.Size;
        var size = label.TextSize;
        var margin = new Vector2(0, size.Y / label.LineCount * (1 - InkFraction) / 2);
        return AreaOf(label.Object, label.Object.Corner + (box - size) * label.Align + margin, size - 2 * margin);
    }

    static Area AreaOf(SceneObject on, Vector2 corner, Vector2 size)
    {
        Vector2 one = on.ToWorld(corner),
            other = on.ToWorld(corner + size);
        return new(Vector2.Min(one, other), Vector2.Max(one, other));
    }
}
