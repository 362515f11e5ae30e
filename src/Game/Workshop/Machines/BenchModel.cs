namespace Kettlorum.Game.Workshop;

/// <summary>
/// Builds the model of a machine for the workshop. It looks and moves as in a cafe, but is controlled by hand.
/// </summary>
static class BenchModel
{
    /// <param name="model">The model's row in the table of its cafe.</param>
    /// <param name="sizes">The numbers of portions that a tray can hold, in ascending order.</param>
    internal static MachinesPerLevel.Model Of(CafeTable.Model model, int level, int[] sizes)
    {
        var name = $"{model.Picture[(model.Picture.LastIndexOf('/') + 1)..]} {level}";
        var dishes = SpotManager.instance.GetItem(model.Spot)?.fab_data?.Get<MachineSpotData>()?.production ?? [];
        if (model.Play is not null)
            return new(name, root => BuildAttraction(root, model, level));
        if (!model.Rack)
            return new(
                name,
                root => BuildMachine(root, model, level, [.. dishes.Select(static dish => PictureOf(dish.Output))])
            );
        var pieces = dishes.Count > 0 ? dishes[0].GetCapacity(level) : 3;
        return new(name, root => BuildTray(root, model, level, sizes.LastOrDefault(size => size <= pieces, sizes[0])));
    }

    internal static bool HasLevels(CafeTable.Model model) => SvgContains(model.Picture, "data-level=\"2\"");

    /// <summary>Returns true if the image's SVG file contains this text.</summary>
    internal static bool SvgContains(string picture, string word) =>
        Content.Has($"art/{picture}.svg") && Content.Text($"art/{picture}.svg").Contains(word);

    static void BuildAttraction(SceneObject root, CafeTable.Model model, int level)
    {
        AddImporter(root, "attraction", level);
        var cells = model.Cells is [var columns, var rows] ? new(columns, rows) : FloorPiece.TwoByTwo;
        AddFace(root.AddChild("touch"), cells, new(model.Picture, new("idle")));
        root.Add(new Animator(AttractionModel.Moves));
    }

    static void BuildTray(SceneObject root, CafeTable.Model model, int level, int size)
    {
        AddImporter(root, $"tray {size}", level);
        var face = AddFace(
            root.AddChild("model"),
            FloorPiece.TwoByTwo,
            new(model.Picture, new(Level: level, Stock: 0))
        );
        var animator = root.Add(new Animator(MachineMoves.Default));
        root.Add(
            new Face(
                () => face.Look with { Stock = MachineLook.PortionsToDraw((int)animator.Number("doneQua"), size) },
                face
            )
        );
    }

    static void BuildMachine(SceneObject root, CafeTable.Model model, int level, string[] dishes)
    {
        var makesSeveral = dishes.Length > 1;
        AddImporter(root, makesSeveral ? "dishes" : $"machine {level}", level, dishes.Length);
        var face = AddFace(root.AddChild("model"), FloorPiece.TwoByTwo, new(model.Picture, new("idle", level)));
        var animator = root.Add(
            new Animator(
                makesSeveral
                    ? MachineMoves.CreateController(Array.ConvertAll(dishes, static _ => "tremble"))
                    : MachineMoves.Default
            )
        );
        var showsDishes = makesSeveral && SvgContains(model.Picture, "data-dish");
        root.Add(
            new Face(
                () =>
                    face.Look with
                    {
                        State = StateOf(animator),
                        Dish = showsDishes ? dishes[(int)animator.Number("type")] : null,
                    },
                face
            )
        );
        // All machines change their state at the same time. The images are loaded in advance, so that none disappears
        // for a moment.
        if (!showsDishes)
            root.Add(
                new PicturePreloader([
                    .. ((string[])["producing", "ready"]).Select(state =>
                        Pictures.Get(model.Picture, new(state, level))
                    ),
                ])
            );
    }

    static string StateOf(Animator animator) =>
        animator.IsIn(MachineStates.Done) ? "ready"
        : animator.IsIn(MachineStates.Normal) ? "idle"
        : "producing";

    static void AddImporter(SceneObject root, string id, int level, int dishes = 0)
    {
        root.Add(
            new ani_Importer
            {
                aniID = id,
                level = $"{level}",
                multiCount = dishes,
            }
        );
        WorkshopBackground.AddStand(root, 100);
    }

    /// <summary>
    /// Adds the sprite of a machine. On the floor, machines are drawn relative to their far corner, but here the centre
    /// has to be on the row.
    /// </summary>
    static Sprite AddFace(SceneObject parent, Vector2 cells, Sprite face)
    {
        var picture = parent.AddChild("face");
        picture.Position = FloorShapes.FarCorner(cells) - FloorShapes.Point(cells.X / 2, cells.Y / 2);
        return picture.Add(face);
    }

    static string PictureOf(string dish)
    {
        var art = ProductManager.instance.GetItem(dish) is { } product
            ? ProductLooks.OnceLearned(product)?.GetSprite(OmniPlayer.Human).Name ?? ""
            : "";
        return art[(art.LastIndexOf('/') + 1)..];
    }

    /// <summary>Shows the image that matches the state of the machine's animator.</summary>
    sealed class Face(Func<Look> getLook, Sprite face) : Component
    {
        protected override void LateStep()
        {
            var look = getLook();
            if (look != face.Look)
                face.Show(face.Picture.Name, look);
        }
    }
}
