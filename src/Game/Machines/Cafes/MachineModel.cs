namespace Kettlorum.Game.Machines;

/// <summary>
/// Builds the machines of a cafe. Each machine covers two by two cells, and has a picture for each of its states.
/// </summary>
sealed class MachineModel
{
    /// <summary>
    /// The distance between the top of a machine and the signs above it, in units. It's small, because higher signs
    /// would seem to belong to the machine behind.
    /// </summary>
    const float SignsAbove = 12;

    /// <summary>
    /// Half the width of the signs, in units. Only what lies within this distance from the middle of a machine can
    /// touch its signs, so the machine's height is measured there.
    /// </summary>
    const float SignHalf = 16;

    /// <summary>The position of dishes in front of a machine that stands on a table.</summary>
    static readonly Vector2 TableEdge = new(-14, 24);

    readonly SceneObject root;
    readonly SceneObject touch;
    readonly Sprite face;
    readonly CafeTable.Model model;
    readonly int level;

    /// <summary>The origin of the machine's pictures, relative to its middle.</summary>
    Vector2 Corner => face.Object.Position;

    /// <summary>The point on top of the machine where dishes and steam appear, relative to its middle.</summary>
    Vector2 Top => new(0, model.High - 6);

    internal CafeTable.MachineTraits Traits { get; }
    internal Dictionary<string, string> Dishes => Traits.Dishes ?? [];

    MachineModel(SceneObject root, CafeTable.Model model, int level)
    {
        this.root = root;
        this.model = model;
        this.level = level;
        Traits = model.Machine is { } traits && level >= traits.From ? traits : new();
        face = FloorPiece.Build(root, new(model.Picture, new(Level: level)), FloorPiece.TwoByTwo);
        touch = FloorPiece.TouchOf(face);
    }

    internal static void Build(SceneObject root, CafeTable.Model model, int level) =>
        new MachineModel(root, model, level).Build();

    void Build()
    {
        var area = root.Add(FloorShapes.CreateSilhouette(FloorPiece.TwoByTwo, model.High));
        // Lessons point at the centre of a machine, and players then tap exactly there. So the centre must be at a
        // visible point.
        area.Offset =
            FloorShapes.FarCorner(FloorPiece.TwoByTwo)
            + face.Picture.NearestSeen(area.Offset - FloorShapes.FarCorner(FloorPiece.TwoByTwo));
        root.Add(new Stats(StatId.ProductionCDR, StatId.BrokenChance));
        root.Add(new GlobalBuffPlacer());
        root.Add(new Animator(MachineKinds.MovesOf(Traits)));
        if (Traits.Slots > 0)
            AddSlots(root, touch, Traits.Slots, model.Table ? TableEdge : Top);
        var machine = MachineKinds.Make(this);
        machine.docks = Docks(model.Back);
        // A tray that is full at the start of the day never breaks. If a tray should break, it has to start empty.
        machine.restock_on_start = model.Rack && Traits.Breaks == 1 && machine is not (Dispenser or MachineCottonKorea);
        // The signs are placed above the picture for level 1. They may cover the decorations that are added at higher
        // levels.
        machine.timer_pos =
            FloorShapes.FarCorner(FloorPiece.TwoByTwo)
            + new Vector2(0, Pictures.Get(model.Picture, new(Level: 1)).TopBetween(-SignHalf, SignHalf) + SignsAbove);
        machine.auto_trigger_prod |= Traits.Starts;
        machine.automatic_prod = !Traits.KeepsCook;
        machine.breaks_often = Traits.Breaks;
        machine.modules = [.. Modules()];
        root.Add(machine);
        if (machine is not (BuffetBar or MachineMultipleAni))
            root.Add(new MachineLook(face, model.Picture, model.Rack));
        if (Traits.Helper is { } move)
            AddHelper(move);
        root.Add(new PointerReaction(touch));
        root.Add(new ObjectEnter());
    }

    /// <summary>
    /// Returns the cells from which the cook can use the machine: two in front and, if <paramref name="back"/> is true,
    /// two behind it.
    /// </summary>
    static ObjectPoke.ObjectDock[] Docks(bool back)
    {
        ObjectPoke.ObjectDock[] front = [new(0, -1, new(0, 1)), new(1, -1, new(0, 1))];
        return back ? [.. front, new(0, 2, new(0, -1)), new(1, 2, new(0, -1))] : front;
    }

    SceneObject Place(string name, Vector2 at)
    {
        var part = touch.AddChild(name);
        part.Position = at;
        return part;
    }

    /// <summary>Adds a row of places for dishes.</summary>
    internal static void AddSlots(SceneObject owner, SceneObject parent, int count, Vector2 middle)
    {
        const float pitch = 26;
        for (var i = 0; i < count; i++)
            parent.AddChild(
                $"slot {i}",
                ProductCarry.Build,
                middle + new Vector2(pitch, -pitch / 2) * (i - (count - 1) / 2f)
            );
        owner.Add(new ProductCarryManager());
    }

    IEnumerable<MachineModule> Modules()
    {
        if (Traits.Steam is { Length: > 0 } steam)
            yield return root.Add<MachineModule>(
                steam switch
                {
                    "done" => new MachineModSmokeDone { emitter_smoke = AddSteam(seconds: 1.2f) },
                    "working" => new MachineModSmokeProd { emitter_smoke = AddSteam() },
                    "stove" => new MachineModSmokeStove { emitter_smoke = AddSteam() },
                    _ => throw new InvalidDataException(
                        $"cafes: '{model.Spot}' has \"steam\": \"{steam}\". Use \"done\", \"working\" or \"stove\"."
                    ),
                }
            );
        if (Traits.QuietBelow > 0)
            yield return root.Add(new MachineModSound { limit_stock_sound_grab = Traits.QuietBelow });
    }

    /// <param name="seconds">
    /// For how many seconds the machine steams each time. If 0, it steams until it's stopped.
    /// </param>
    Particles AddSteam(float seconds = 0)
    {
        var steam = new Particles
        {
            Faces = [Pictures.Get("furniture/steam")],
            Rate = 4,
            Area = new(16, 4),
            Life = new(.8f, 1.3f),
            Speed = new(22, 38),
            Heading = new(80, 100),
            Size = new(16, 26),
            Sizes = [.4f, 1, 1.2f],
            Colours = [Color.White.Fade(.8f), Color.White.Fade(.5f), Color.White.Fade(0)],
            IsEmitting = false,
            SortOrder = 2,
        };
        if (seconds > 0)
            steam.Seconds = seconds;
        return Place("steam", Top).Add(steam);
    }

    Sprite AddPart(string name, string picture, Look look, int order)
    {
        var part = Place(name, Corner);
        return part.Add(new Sprite(picture, look) { SortOrder = order });
    }

    internal Animator AddDoor() =>
        AddPart("door", $"{model.Picture}-door", new("closed"), 1).Object.Add(new Animator(MachineMoves.Door));

    /// <summary>Adds a baker, whose picture always has the same state as that of the oven.</summary>
    internal SceneObject AddBaker()
    {
        var picture = $"{model.Picture}-baker";
        var baker = AddPart("baker", picture, new("idle"), -1);
        root.Add(new MachineLook(baker, picture, isRack: false));
        return baker.Object;
    }

    void AddHelper(DecorationTable.Move move)
    {
        var helper = Place("helper", Corner);
        var skin = helper.AddChild("skin");
        OrnamentMoves.AddAnimation(
            helper,
            skin.Name,
            skin.Add(new Sprite($"{model.Picture}-helper", new(move.Frames?[0], level)) { SortOrder = -1 }),
            move
        );
    }

    /// <summary>Adds one picture for each number of portions, from none to all.</summary>
    internal SceneObject[] AddStocks()
    {
        face.IsOn = false;
        var capacity =
            SpotManager.instance.GetItem(model.Spot)?.fab_data?.Get<MachineSpotData>()?.production[0].GetCapacity(level)
            ?? 1;
        return
        [
            .. Enumerable
                .Range(0, capacity + 1)
                .Select(stock =>
                {
                    var part = AddPart(
                        $"stock {stock}",
                        model.Picture,
                        new(Level: level, Stock: MachineLook.PortionsToDraw(stock, capacity)),
                        0
                    ).Object;
                    part.Active = stock == 0;
                    return part;
                }),
        ];
    }

    /// <summary>Adds the sticks with candyfloss, evenly spread around the drum of the machine.</summary>
    internal List<SceneObject> AddSticks()
    {
        const int count = 9;
        var dish = SpotManager.instance.GetItem(model.Spot)?.fab_data?.Get<MachineSpotData>()?.production[0].Output;
        var picture =
            (
                ProductManager.instance.GetItem(dish ?? "") is { } product
                    ? ProductLooks.OnceLearned(product)?.GetSprite(OmniPlayer.Human)
                    : null
            ) ?? throw new InvalidDataException($"cafes: there is no picture of the dish that '{model.Spot}' makes.");
        return
        [
            .. Enumerable
                .Range(0, count)
                .Select(i =>
                {
                    var angle = MathF.Tau * (i * 2 % count) / count + .6f;
                    var position = Top + new Vector2(24 * MathF.Cos(angle), 9 * MathF.Sin(angle) - 8);
                    var stick = Place($"stick {i}", position);
                    stick.Scale = new(.72f);
                    stick.Active = false;
                    stick.Add(new Sprite(picture) { SortOrder = 20 - (int)(position.Y - Top.Y) });
                    return stick;
                }),
        ];
    }

    /// <summary>Adds another complete model to the machine, with its own picture and animations.</summary>
    internal SceneObject AddLook(string picture)
    {
        face.IsOn = false;
        var part = touch.AddChild(picture);
        var partFace = part.AddChild("model").AddChild("face");
        partFace.Position = Corner;
        part.Add(new Animator(MachineMoves.Default));
        root.Add(new MachineLook(partFace.Add(new Sprite(picture, new(Level: level))), picture, model.Rack));
        return part;
    }
}
