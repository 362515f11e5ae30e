namespace Kettlorum.Game.Minigames;

/// <summary>What things on the merge board are made of, and what they look like. A new kind of piece is a new row.</summary>
static class MergeResourcesManager
{
    internal const string Bubble = "bubble";
    internal const string Supplies = "supplies";
    internal const string Lid = "lock-block";
    internal const string Padlock = "lock-level";

    /// <summary>A piece is drawn a little larger than it was made.</summary>
    const float PieceScale = 1.2045f;

    /// <summary>How a picture is changed: how grey it is, and what lies over it.</summary>
    internal sealed record MaterialResource(float Grey, Color Wash)
    {
        internal void Put(Sprite picture)
        {
            picture.Grey = Grey;
            picture.Wash = Wash;
        }
    }

    /// <summary>Pieces that are no products, by their element.</summary>
    static readonly Dictionary<string, Template> extras = new()
    {
        [Bubble] = static root => Piece(root, new MergeBubble { pivote = Holder(root) }),
        [Supplies] = static root => Piece(root, new MergeSupplies { pivote = Holder(root) }),
        [Lid] = static root => Cover(root, new GridElementLockedBlock { pivote = Holder(root) }),
        [Padlock] = static root => Cover(root, new GridElementLockedLevel { pivote = Holder(root) }),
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

    /// <summary>Null for ids that name nothing.</summary>
    internal static Template? GetElementSpawn(string set_id, string element_id)
    {
        if (MergeGeneratorManager.Generators.GetItem(set_id, element_id) is not null)
            return Generator;
        return MergeProductManager.Products.GetItem(set_id, element_id) is not null
            ? Product
            : GetExtraElementSpawn(element_id);
    }

    internal static Template? GetExtraElementSpawn(string element_id) => extras.GetValueOrDefault(element_id);

    /// <summary>Null where the piece has a picture of its own.</summary>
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

    /// <summary>Behind it lies what belongs to the cell, before it what is tied round it.</summary>
    static SceneObject Holder(SceneObject root)
    {
        root.Child("back");
        return root.Child("picture");
    }

    static void Piece(SceneObject root, GridElement element)
    {
        element.stateController = root.Add(
            new GridElementStates
            {
                element = element,
                back_transform = root.Find("back")!,
                front_transform = root.Child("front"),
            }
        );
        Cover(root, element);
    }

    /// <summary>What belongs to its cell, and shows nothing but itself.</summary>
    static void Cover(SceneObject root, GridElement element)
    {
        root.Size = new(MergeGridManager.CellSize);
        element.canvas = root.Add(new SortGroup());
        var body = root.Add(new BoxCollider { Size = root.Size });
        // Comes a little nearer, so that the player feels what he holds.
        body.Pressed += () => root.PressDown();
        body.Released += () => root.LetGo();
        root.Add(element);
    }
}
