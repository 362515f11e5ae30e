namespace Kettlorum.Engine;

/// <summary>
/// What a person wears. A piece of clothing is a file with drawings of body parts. They replace those of earlier
/// clothes, and an empty drawing hides the part.
/// </summary>
sealed class Costume
{
    readonly Person who;
    readonly List<WardrobeItem> items = [];
    readonly List<string> extras = [];

    /// <summary>What has been put on in addition to the person's own outfit, in this order.</summary>
    readonly List<string> things = [];

    string colours = "";
    string merged = "";
    int edition;

    /// <summary>
    /// The picture of each part, found on first use. It depends on the face, because a furious face has eyes of its
    /// own.
    /// </summary>
    readonly Dictionary<(string Face, string Part), Picture?> seen = [];

    internal Costume(Person who)
    {
        this.who = who;
        RebuildItems();
    }

    void RebuildItems()
    {
        items.Clear();
        extras.Clear();
        items.AddRange(
            who.Outfit.Select(static id =>
                Puppets.Item(id) ?? throw new InvalidDataException($"wardrobe.xml has no item '{id}'.")
            )
        );
        foreach (var thing in things)
            Add(thing);
        edition = Puppets.Edition;
        Change();
    }

    /// <param name="thing">
    /// An item of the wardrobe, which replaces the previous one of its kind, or a file from art/people.
    /// </param>
    internal void PutOn(string thing)
    {
        things.Remove(thing);
        things.Add(thing);
        Add(thing);
        Change();
    }

    void Add(string thing)
    {
        if (Puppets.Item(thing) is not { } item)
            extras.Add(thing);
        else if (items.FindIndex(other => other.Kind == item.Kind) is >= 0 and var place)
            items[place] = item;
        else
            items.Add(item);
    }

    /// <summary>Colours by class, which override those of the clothes: "hair:#8A4B32 shirt:#F0564A".</summary>
    internal string Colours
    {
        get => colours;
        set
        {
            colours = value;
            Change();
        }
    }

    void Change()
    {
        seen.Clear();
        merged = MergeColours();
    }

    /// <summary>The picture of a part, or null if there is nothing to see.</summary>
    internal Picture? Part(string part, string face)
    {
        if (edition != Puppets.Edition)
            RebuildItems();
        if (!seen.TryGetValue((face, part), out var picture))
            seen[(face, part)] = picture = Find(part, face);
        return picture;
    }

    internal Picture? Prop(string name) => Part(name, "props");

    Picture? Find(string part, string face)
    {
        foreach (var file in Files(face))
            if (Pictures.HasPart("people/" + file, part))
                return Pictures.Part("people/" + file, part, merged) is { Size.X: > 0 } picture ? picture : null;
        return null;
    }

    /// <summary>The files in which to look for a part, from the outermost clothes to the skin.</summary>
    IEnumerable<string> Files(string face)
    {
        if (face == "props")
            return ["props"];
        var clothes = items
            .SelectMany(static item => item.Wear)
            .Concat(who.Wear)
            .Concat(extras)
            .Reverse()
            .Append("base");
        // With a calm face, the eyes come from the wardrobe. All other faces have their own.
        return face is "happy" or "neutral" ? clothes.Append("face-" + face) : clothes.Prepend("face-" + face);
    }

    /// <summary>One colour for each class: the last one that was set.</summary>
    string MergeColours()
    {
        var last = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var said = items
            .SelectMany(static item => item.Colours)
            .Concat(who.Colours)
            .Concat(colours.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        foreach (var colour in said)
            last[colour.Split(':')[0]] = colour;
        return string.Join(' ', last.Values);
    }
}
