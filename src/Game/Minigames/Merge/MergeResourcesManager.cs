namespace Kettlorum.Game.Minigames;

/// <summary>
/// Creates the elements of the merge board and their pictures. For a new kind of element, add a row to <see
/// cref="extras"/>.
/// </summary>
static class MergeResourcesManager
{
    internal const string Bubble = "bubble";
    internal const string Supplies = "supplies";
    internal const string Lid = "lock-block";
    internal const string Padlock = "lock-level";

    /// <summary>The scale of products on the board, which are shown slightly larger than their pictures.</summary>
    const float PieceScale = 1.2045f;

    /// <summary>Changes the colours of a picture.</summary>
    /// <param name="Grey">How far the picture is desaturated, from 0 to 1.</param>
    /// <param name="Wash">The colour that's laid over the picture.</param>
    internal sealed record MaterialResource(float Grey, Color Wash)
    {
        internal void ApplyTo(Sprite picture)
        {
            picture.Grey = Grey;
            picture.Overlay = Wash;
        }
    }

    /// <summary>The elements that aren't products, by ID.</summary>
    static readonly Dictionary<string, Template> extras = new()
    {
        [Bubble] = static root => Piece(root, new MergeBubble { pivote = Holder(root) }),
        [Supplies] = static root => Piece(root, new MergeSupplies { pivote = Holder(root) }),
        [Lid] = static root => AddElement(root, new GridElementLockedBlock { pivote = Holder(root) }),
        [Padlock] = static root => AddElement(root, new GridElementLockedLevel { pivote = Holder(root) }),
    };

    static readonly Dictionary<string, Template> effects = new()
    {
        ["webLock"] = static root => root.Add(new Sprite("merge/web")),
        ["yellowLines"] = static root => root.Add(new Sprite("merge/chosen")),
        ["greenBackground"] = static root => root.Add(new Sprite("merge/wanted")),
    };

    static readonly Dictionary<string, MaterialResource> materials = new()
    {
        ["saturation"] = new(.67f, Color.Hex("#E9DCF2").Fade(.35f)),
    };

    /// <summary>The template of an element, or null if there is no element with these IDs.</summary>
    internal static Template? GetElementSpawn(string set_id, string element_id)
    {
        if (MergeGeneratorManager.Generators.GetItem(set_id, element_id) is not null)
            return Generator;
        return MergeProductManager.Products.GetItem(set_id, element_id) is not null
            ? Product
            : GetExtraElementSpawn(element_id);
    }

    internal static Template? GetExtraElementSpawn(string element_id) => extras.GetValueOrDefault(element_id);

    /// <summary>The picture of an element, or null if the element adds its own.</summary>
    internal static Picture? GetIcoSpawner(string set_id, string element_id) =>
        MergeGeneratorManager.Generators.GetItem(set_id, element_id) is not null ? Pictures.Get($"merge/{element_id}")
        : MergeProductManager.Products.GetItem(set_id, element_id) is not null
            ? Pictures.Get($"merge/{set_id}/{element_id}")
        : null;

    internal static MaterialResource GetMaterial(string id) => materials[id];

    internal static Template GetEffectSpawn(string id) => effects[id];

    static void Product(SceneObject root)
    {
        var holder = Holder(root);
        holder.Scale = new(PieceScale);
        Piece(root, new MergeProduct { pivote = holder });
    }

    static void Generator(SceneObject root) => Piece(root, new Generator { pivote = Holder(root) });

    /// <summary>
    /// Creates the parent of the picture, and behind it a parent for effects. The parent for effects in front of the
    /// picture is added later.
    /// </summary>
    static SceneObject Holder(SceneObject root)
    {
        root.AddChild("back");
        return root.AddChild("picture");
    }

    static void Piece(SceneObject root, GridElement element)
    {
        element.stateController = root.Add(
            new GridElementStates
            {
                element = element,
                back_transform = root.Find("back")!,
                front_transform = root.AddChild("front"),
            }
        );
        AddElement(root, element);
    }

    /// <summary>Adds an element without any effects around its picture, such as a lid.</summary>
    static void AddElement(SceneObject root, GridElement element)
    {
        root.Size = new(MergeGridManager.CellSize);
        element.canvas = root.Add(new SortGroup());
        var body = root.Add(new BoxCollider { Size = root.Size });
        // The element shrinks while it's pressed, so that the player sees which one they're holding.
        body.Pressed += () => root.ScaleForPress();
        body.Released += () => root.ScaleToNormal();
        root.Add(element);
    }
}
