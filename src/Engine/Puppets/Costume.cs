namespace Kettlorum.Engine;

/// <summary>
/// The clothes of a person. Each piece of clothing is a file with drawings of body parts. They replace the drawings of
/// the clothes below, and an empty drawing hides the body part.
/// </summary>
sealed class Costume
{
    readonly Person who;
    readonly List<WardrobeItem> items = [];
    readonly List<string> extras = [];

    /// <summary>The clothes that were put on in addition to the person's own outfit, in that order.</summary>
    readonly List<string> things = [];

    string colours = "";
    string merged = "";
    int edition;

    /// <summary>
    /// The picture of each part, found on first use. It also depends on the face, because some faces, such as the
    /// furious one, have eyes of their own.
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
    /// An item from the wardrobe, or a file from art/people. An item replaces the previous one of its kind.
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

    /// <summary>Returns the picture of a part, or null if the part is hidden or doesn't exist.</summary>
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

    /// <summary>
    /// Returns the files in which to look for a part, from the outermost clothes down to the bare body.
    /// </summary>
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
        // For calm faces, the eyes in the clothes' files take precedence. All other faces have eyes of their own.
        return face is "happy" or "neutral" ? clothes.Append("face-" + face) : clothes.Prepend("face-" + face);
    }

    /// <summary>Keeps only one colour for each class, the last one that was set.</summary>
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
