namespace Kettlorum.Game.Machines;

/// <summary>How the machines of our cafes are built: each is a box on two by two cells, with a picture for each of its states.</summary>
sealed class MachineModel
{
    /// <summary>Its signs are so far over its top that they touch it: else one would take them for those of what stands behind.</summary>
    const float SignsAbove = 12;

    /// <summary>So far to either side of its middle the top is looked for. What rises beside that is in no sign's way.</summary>
    const float SignHalf = 16;

    /// <summary>Where a machine stands on a table: before it there is room for its dishes.</summary>
    static readonly Vector2 TableEdge = new(-14, 24);

    readonly SceneObject root;
    readonly SceneObject touch;
    readonly Sprite face;
    readonly CafeTable.Model model;
    readonly int level;

    /// <summary>The point from which its pictures are drawn, seen from its middle.</summary>
    Vector2 Corner => face.Object.Position;

    /// <summary>The point on top of it.</summary>
    Vector2 Top => new(0, model.High - 6);

    internal CafeTable.Ways Ways { get; }
    internal Dictionary<string, string> Dishes => Ways.Dishes ?? [];

    MachineModel(SceneObject root, CafeTable.Model model, int level)
    {
        (this.root, this.model, this.level, Ways) = (
            root,
            model,
            level,
            model.Machine is { } ways && level >= ways.From ? ways : new()
        );
        face = FloorPiece.Build(root, new(model.Picture, new(Level: level)), FloorPiece.TwoByTwo);
        touch = FloorPiece.TouchOf(face);
    }

    internal static void Build(SceneObject root, CafeTable.Model model, int level) =>
        new MachineModel(root, model, level).Build();

    void Build()
    {
        var area = root.Add(FloorShapes.Seen(FloorPiece.TwoByTwo, model.High));
        // Whoever is shown its middle taps there.
        area.Offset =
            FloorShapes.FarCorner(FloorPiece.TwoByTwo)
            + face.Picture.NearestSeen(area.Offset - FloorShapes.FarCorner(FloorPiece.TwoByTwo));
        root.Add(new Stats(StatId.ProductionCDR, StatId.BrokenChance));
        root.Add(new GlobalBuffPlacer());
        root.Add(new Animator(MachineKinds.MovesOf(Ways)));
        if (Ways.Slots > 0)
            AddSlots(root, touch, Ways.Slots, model.Table ? TableEdge : Top);
        var machine = MachineKinds.Make(this);
        machine.docks = Docks(model.Back);
        // A full tray never breaks.
        machine.restock_on_start = model.Rack && Ways.Breaks == 1 && machine is not (Dispenser or MachineCottonKorea);
        // As it was first: the figures that come with its improvements may stand behind a sign.
        machine.timer_pos =
            FloorShapes.FarCorner(FloorPiece.TwoByTwo)
            + new Vector2(0, Pictures.Get(model.Picture, new(Level: 1)).TopBetween(-SignHalf, SignHalf) + SignsAbove);
        machine.auto_trigger_prod |= Ways.Starts;
        machine.automatic_prod = !Ways.KeepsCook;
        machine.breaks_often = Ways.Breaks;
        machine.modules = [.. Modules()];
        root.Add(machine);
        if (machine is not (BuffetBar or MachineMultipleAni))
            root.Add(new MachineLook(face, model.Picture, model.Rack));
        if (Ways.Helper is { } move)
            AddHelper(move);
        root.Add(new PokeAnswer(touch));
        root.Add(new ObjectEnter());
    }

    /// <summary>Where the cook stands: before either half of its front, and behind it where there is room.</summary>
    static ObjectPoke.ObjectDock[] Docks(bool back)
    {
        ObjectPoke.ObjectDock[] front = [new(0, -1, new(0, 1)), new(1, -1, new(0, 1))];
        return back ? [.. front, new(0, 2, new(0, -1)), new(1, 2, new(0, -1))] : front;
    }

    SceneObject Place(string name, Vector2 at)
    {
        var place = touch.Child(name);
        place.Position = at;
        return place;
    }

    /// <summary>A row of places for dishes.</summary>
    internal static void AddSlots(SceneObject owner, SceneObject on, int count, Vector2 middle)
    {
        const float pitch = 26;
        for (var i = 0; i < count; i++)
            on.Child($"slot {i}", ProductCarry.Build, middle + new Vector2(pitch, -pitch / 2) * (i - (count - 1) / 2f));
        owner.Add(new ProductCarryManager());
    }

    IEnumerable<MachineModule> Modules()
    {
        if (Ways.Steam is { Length: > 0 } when)
            yield return root.Add<MachineModule>(
                when switch
                {
                    "done" => new MachineModSmokeDone { emitter_smoke = AddSteam(seconds: 1.2f) },
                    "working" => new MachineModSmokeProd { emitter_smoke = AddSteam() },
                    "stove" => new MachineModSmokeStove { emitter_smoke = AddSteam() },
                    _ => throw new InvalidDataException(
                        $"cafes: '{model.Spot}' steams \"{when}\"; it can steam \"done\", \"working\" or \"stove\"."
                    ),
                }
            );
        if (Ways.QuietBelow > 0)
            yield return root.Add(new MachineModSound { limit_stock_sound_grab = Ways.QuietBelow });
    }

    /// <param name="seconds">For which it steams when it is started. 0: until it is stopped.</param>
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

    /// <summary>Adds a baker, who does what his oven does.</summary>
    internal SceneObject AddBaker()
    {
        var picture = $"{model.Picture}-baker";
        var baker = AddPart("baker", picture, new("idle"), -1);
        root.Add(new MachineLook(baker, picture, isRack: false));
        return baker.Object;
    }

    void AddHelper(DecorationTable.Move move)
    {
        var place = Place("helper", Corner);
        var skin = place.Child("skin");
        OrnamentMoves.Give(
            place,
            skin.Name,
            skin.Add(new Sprite($"{model.Picture}-helper", new(move.Frames?[0], level)) { SortOrder = -1 }),
            move
        );
    }

    /// <summary>A picture for each portion, and one for none.</summary>
    internal SceneObject[] AddStocks()
    {
        face.IsOn = false;
        var full =
            SpotManager.instance.GetItem(model.Spot)?.fab_data?.Get<MachineSpotData>()?.production[0].GetCapacity(level)
            ?? 1;
        return
        [
            .. Enumerable
                .Range(0, full + 1)
                .Select(stock =>
                {
                    var look = AddPart(
                        $"stock {stock}",
                        model.Picture,
                        new(Level: level, Stock: MachineLook.Drawn(stock, full)),
                        0
                    ).Object;
                    look.Active = stock == 0;
                    return look;
                }),
        ];
    }

    /// <summary>All around the drum, those at the back first.</summary>
    internal List<SceneObject> AddSticks()
    {
        const int most = 9;
        var dish = SpotManager.instance.GetItem(model.Spot)?.fab_data?.Get<MachineSpotData>()?.production[0].Output;
        var stick =
            (
                ProductManager.instance.GetItem(dish ?? "") is { } candy
                    ? ProductLooks.OnceLearned(candy)?.GetSprite(OmniPlayer.Human)
                    : null
            ) ?? throw new InvalidDataException($"cafes: nobody has drawn what '{model.Spot}' spins.");
        return
        [
            .. Enumerable
                .Range(0, most)
                .Select(i =>
                {
                    var angle = MathF.Tau * (i * 2 % most) / most + .6f;
                    var place = Top + new Vector2(24 * MathF.Cos(angle), 9 * MathF.Sin(angle) - 8);
                    var thing = Place($"stick {i}", place);
                    thing.Scale = new(.72f);
                    thing.Active = false;
                    thing.Add(new Sprite(stick) { SortOrder = 20 - (int)(place.Y - Top.Y) });
                    return thing;
                }),
        ];
    }

    /// <summary>A whole model of its own, with its own motion.</summary>
    internal SceneObject AddLook(string picture)
    {
        face.IsOn = false;
        var look = touch.Child(picture);
        var own = look.Child("model").Child("face");
        own.Position = Corner;
        look.Add(new Animator(MachineMoves.Usual));
        root.Add(new MachineLook(own.Add(new Sprite(picture, new(Level: level))), picture, model.Rack));
        return look;
    }
}
