namespace Kettlorum.Engine;

/// <summary>
/// The clothes of a person. Each piece of clothing is a file with drawings of body parts. They replace those of the
/// clothes underneath, and an empty drawing hides the body part.
/// </summary>
sealed class Costume
{
    readonly Person person;
    readonly List<WardrobeItem> items = [];
    readonly List<string> extras = [];

    /// <summary>
    /// The clothes that were put on in addition to the person's own outfit, in the order in which they were put on.
    /// </summary>
    readonly List<string> addedClothes = [];

    string colours = "";
    string mergedColours = "";
    int edition;

    /// <summary>
    /// The picture of each part, found on first use. It also depends on the face, because some faces, such as the
    /// furious one, have eyes of their own.
    /// </summary>
    readonly Dictionary<(string Face, string Part), Picture?> parts = [];

    internal Costume(Person person)
    {
        this.person = person;
        RebuildItems();
    }

    void RebuildItems()
    {
        items.Clear();
        extras.Clear();
        items.AddRange(
            person.Outfit.Select(static id =>
                Puppets.Item(id) ?? throw new InvalidDataException($"wardrobe.xml has no item '{id}'.")
            )
        );
        foreach (var id in addedClothes)
            Add(id);
        edition = Puppets.Edition;
        Refresh();
    }

    /// <param name="id">
    /// An item from the wardrobe, or a file from art/people. An item replaces the previous one of its kind.
    /// </param>
    internal void PutOn(string id)
    {
        addedClothes.Remove(id);
        addedClothes.Add(id);
        Add(id);
        Refresh();
    }

    void Add(string id)
    {
        if (Puppets.Item(id) is not { } item)
            extras.Add(id);
        else if (items.FindIndex(other => other.Kind == item.Kind) is >= 0 and var index)
            items[index] = item;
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
            Refresh();
        }
    }

    void Refresh()
    {
        parts.Clear();
        mergedColours = MergeColours();
    }

    /// <summary>Returns the picture of a part, or null if the part is hidden or doesn't exist.</summary>
    internal Picture? Part(string part, string face)
    {
        if (edition != Puppets.Edition)
            RebuildItems();
        if (!parts.TryGetValue((face, part), out var picture))
            parts[(face, part)] = picture = Find(part, face);
        return picture;
    }

    internal Picture? Prop(string name) => Part(name, "props");

    Picture? Find(string part, string face)
    {
        foreach (var file in Files(face))
            if (Pictures.HasPart("people/" + file, part))
                return Pictures.Part("people/" + file, part, mergedColours) is { Size.X: > 0 } picture ? picture : null;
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
            .Concat(person.Wear)
            .Concat(extras)
            .Reverse()
            .Append("base");
        // For calm faces, the eyes in the clothes' files take precedence. All other faces have eyes of their own.
        return face is "happy" or "neutral" ? clothes.Append("face-" + face) : clothes.Prepend("face-" + face);
    }

    /// <summary>Keeps only one colour for each class, the last one that was set.</summary>
    string MergeColours()
    {
        var byClass = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var allColours = items
            .SelectMany(static item => item.Colours)
            .Concat(person.Colours)
            .Concat(colours.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        foreach (var colour in allColours)
            byClass[colour.Split(':')[0]] = colour;
        return string.Join(' ', byClass.Values);
    }
}
