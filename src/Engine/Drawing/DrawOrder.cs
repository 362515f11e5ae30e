using System.Runtime.InteropServices;

namespace Kettlorum.Engine;

/// <summary>An entry of the draw order, with the combined settings of all groups around it.</summary>
public readonly record struct DrawEntry(
    Layered Part,
    StackPlace Place,
    float Opacity,
    bool Interactable,
    bool BlocksPointer
);

public enum StackPlace
{
    Alone,
    GroupBegins,
    GroupEnds,
}

/// <summary>
/// The draw order of everything on the screen. Drawing starts at the bottom and hit tests start at the top, so the
/// player always presses what they see on top.
/// </summary>
public static class DrawOrder
{
    public const string DefaultLayer = "Default";

    static readonly PerGame<IReadOnlyList<string>> layers = new(() => [DefaultLayer]);
    static readonly List<DrawEntry> flat = [];
    static readonly List<Entry> entries = [];
    static int counted;

    /// <summary>The names of all layers, from the bottom to the top.</summary>
    public static IReadOnlyList<string> Layers => layers.Value;

    /// <summary>
    /// Sets the layers, from the bottom to the top. The default layer lies below all of them, unless the list contains
    /// it.
    /// </summary>
    public static void SetLayers(params ReadOnlySpan<string> names) =>
        layers.Value = names.Contains(DefaultLayer) ? [.. names] : [DefaultLayer, .. names];

    /// <summary>
    /// Returns everything in the loaded scenes in draw order, from the bottom to the top. The next call reuses the
    /// list.
    /// </summary>
    public static IReadOnlyList<DrawEntry> Flatten()
    {
        flat.Clear();
        entries.Clear();
        counted = 0;
        for (var i = 0; i < Scenes.Loaded.Count; i++)
            Gather(Scenes.Loaded[i]);
        Gather(Scenes.Persistent);
        SortAndFlatten(0);
        return flat;
    }

    /// <summary>
    /// Returns an object and its descendants in draw order, from the bottom to the top. The next call reuses the list.
    /// </summary>
    public static IReadOnlyList<DrawEntry> Flatten(SceneObject root)
    {
        flat.Clear();
        entries.Clear();
        counted = 0;
        Gather(root, Context.Free);
        SortAndFlatten(0);
        return flat;
    }

    readonly record struct Context(float Opacity, bool Interactable, bool BlocksPointer)
    {
        /// <summary>The context of an object that is in no group.</summary>
        internal static Context Free => new(1, Interactable: true, BlocksPointer: true);
    }

    readonly record struct Entry(int Layer, int Order, int Turn, Layered Part, Context Context);

    static void Gather(Scene scene)
    {
        foreach (var root in scene.roots)
            Gather(root, Context.Free);
    }

    static void Gather(SceneObject at, Context context)
    {
        if (!at.Active || at.IsDestroyed)
            return;
        SortGroup? sortGroup = null;
        foreach (var part in at.ComponentList)
        {
            if (part is Group { HasEffect: true } group)
                context = Inside(group, context);
            else if (part is SortGroup { IsAwake: true } sorted)
                sortGroup = sorted;
        }
        if (sortGroup is not null)
        {
            Add(sortGroup, context);
            return;
        }
        GatherInside(at, context);
    }

    static void GatherInside(SceneObject at, Context context)
    {
        Culling? culling = null;
        foreach (var part in at.ComponentList)
        {
            if (!part.IsAwake)
                continue;
            if (part is Layered layered and not SortGroup)
                Add(layered, context);
            else if (part is Culling found)
                culling = found;
        }
        foreach (var child in at.ChildList)
            if (culling is null || culling.MayBeVisible(child))
                Gather(child, context);
    }

    static Context Inside(Group group, Context parent) =>
        new(
            parent.Opacity * group.Opacity,
            parent.Interactable && group.Interactable,
            parent.BlocksPointer && group.BlocksPointer
        );

    static void Add(Layered part, Context context)
    {
        var layer = IndexOf(part.Layer);
        if (layer < 0)
        {
            Log.WarnOnce(
                $"{part} is on the layer '{part.Layer}', which does not exist. It is drawn on the lowest layer instead."
            );
            layer = 0;
        }
        entries.Add(new(layer, part.SortOrder, counted++, part, context));
    }

    static int IndexOf(string name)
    {
        for (var i = 0; i < Layers.Count; i++)
            if (Layers[i] == name)
                return i;
        return -1;
    }

    /// <summary>
    /// Sorts the entries from this index to the end, and adds them to the flat list. The contents of a group are placed
    /// between its begin and end entries.
    /// </summary>
    static void SortAndFlatten(int from)
    {
        var count = entries.Count - from;
        CollectionsMarshal
            .AsSpan(entries)
            .Slice(from, count)
            .Sort(
                static (a, b) =>
                    a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer)
                    : a.Order != b.Order ? a.Order.CompareTo(b.Order)
                    : a.Turn.CompareTo(b.Turn)
            );
        for (var i = from; i < from + count; i++)
        {
            var part = entries[i].Part;
            var context = entries[i].Context;
            if (part is not SortGroup group)
            {
                flat.Add(EntryOf(part, StackPlace.Alone, context));
                continue;
            }
            if (group is FadeGroup { Opacity: <= 0 })
                continue;
            flat.Add(EntryOf(group, StackPlace.GroupBegins, context));
            var inside = entries.Count;
            GatherInside(group.Object, context);
            SortAndFlatten(inside);
            entries.RemoveRange(inside, entries.Count - inside);
            flat.Add(EntryOf(group, StackPlace.GroupEnds, context));
        }
    }

    static DrawEntry EntryOf(Layered part, StackPlace place, Context context) =>
        new(part, place, context.Opacity, context.Interactable, context.BlocksPointer);
}
