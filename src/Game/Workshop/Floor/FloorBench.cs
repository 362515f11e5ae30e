namespace Kettlorum.Game.Workshop;

/// <summary>
/// Shows a floor with two machines and a transparent cook who can be moved from cell to cell. The tool displays the
/// cell and the direction, which are needed to define where the cook stands to use a machine.
/// </summary>
sealed class FloorBench(PlayerDebug ghost, Label info) : Component
{
    const int Cells = 11;
    const float Zoom = 1.8f;

    /// <summary>The length of a square's side as a fraction of its diagonal.</summary>
    const float Half = .7071f;

    /// <summary>The direction in which each key moves and turns the cook.</summary>
    static readonly (Key Key, Vector2 Direction)[] directions =
    [
        (Key.Right, new(1, 0)),
        (Key.Left, new(-1, 0)),
        (Key.Up, new(0, 1)),
        (Key.Down, new(0, -1)),
    ];

    Vector2 cell = new(5, 2);
    Vector2 direction = new(1, 0);
    string layer = "ObjectIso";

    internal static void Build(SceneObject root)
    {
        DLCManager.instance.dlc_res = new() { map_tile = BuildMap };
        root.Add(new PlayerManager { IsOn = false });
        var floor = root.AddChild("floor");
        floor.Position = new(-GameConfig.TILE_SIZE.X / 2 * (Cells - 1) * Zoom, -20);
        floor.Scale = new(Zoom);
        root.Add(
            new WorldIso
            {
                map_tile = floor,
                grid_x = Cells,
                grid_y = Cells,
            }
        );
        root.Box().Display($"", 18).Get(out Label info).Anchor(left: 24, bottom: 24);
        var bench = root.Add(new FloorBench(floor.AddChild("ghost", BuildGhost).GetRequired<PlayerDebug>(), info));
        string[] layers =
        [
            .. DrawOrder.Layers.Where(static layer => layer.StartsWith("ObjectIso", StringComparison.Ordinal)),
        ];
        root.Box()
            .DropDown(
                layers,
                Array.IndexOf(layers, bench.layer),
                i =>
                {
                    bench.layer = layers[i];
                    bench.Show();
                }
            )
            .Anchor(right: 84, top: 14);
        root.Box()
            .Text($"Arrows: a step and a turn. Press: to a cell.", 17)
            .Get(out Label hint)
            .Anchor(left: 24, bottom: 52);
        hint.Tint = WorkshopBackground.HintColour;
    }

    static void AddTile(SceneObject floor, Vector2 at, bool isPale)
    {
        var tile = floor.AddChild("tile");
        tile.Position = at;
        var picture = Pictures.FromPainting(
            "workshop-tile",
            GameConfig.TILE_SIZE,
            new(.5f),
            static canvas =>
            {
                var width = GameConfig.TILE_SIZE.X;
                var height = GameConfig.TILE_SIZE.Y;
                using var paint = new SkiaSharp.SKPaint { IsAntialias = true, Color = SkiaSharp.SKColors.White };
                canvas.Translate(width / 2, height / 2);
                canvas.Scale(1, height / width);
                canvas.RotateDegrees(45);
                canvas.DrawRect(
                    SkiaSharp.SKRect.Create(-width / 2 * Half, -width / 2 * Half, width * Half, width * Half),
                    paint
                );
            }
        );
        tile.Add(
            new Sprite(picture)
            {
                Layer = DrawOrder.Layers[0],
                Tint = isPale ? WorkshopBackground.Pale : WorkshopBackground.Pale.Fade(.6f),
            }
        );
    }

    static void BuildMap(SceneObject map)
    {
        foreach (var cell in WorldIso.instance.grid)
            AddTile(map, cell.Position, isPale: (cell.X + cell.Y) % 2 == 0);
        AddMachine(map, "furniture/mac-coffee-usa", 3, 5);
        AddMachine(map, "furniture/mac-waffle-usa", 7, 6);
    }

    static void AddMachine(SceneObject map, string picture, int x, int y)
    {
        var machine = map.AddChild(picture);
        machine.Add(new SortGroup { Layer = "ObjectIso" });
        machine.Add(
            new ObjectIso
            {
                p_x = x,
                p_y = y,
                size_x = 2,
                size_y = 2,
                register = false,
            }
        );
        machine.Add(new ObjectDepthGroup());
        var face = machine.AddChild("face");
        face.Position = FloorShapes.FarCorner(FloorPiece.TwoByTwo);
        face.Add(new Sprite(picture, new("idle", 1)));
    }

    static void BuildGhost(SceneObject root)
    {
        root.Add(
            new PlayerDebug
            {
                sortingGroup = root.Add(new SortGroup { Layer = "ObjectIso" }),
                iso = root.Add(new ObjectIso { isStatic = false, register = false }),
                depth = root.Add(new ObjectDepthGroup()),
                debug_ghost_e = Ghost("east", isBack: false, isMirrored: false),
                debug_ghost_s = Ghost("south", isBack: false, isMirrored: true),
                debug_ghost_w = Ghost("west", isBack: true, isMirrored: false),
                debug_ghost_n = Ghost("north", isBack: true, isMirrored: true),
            }
        );

        Puppet Ghost(string name, bool isBack, bool isMirrored)
        {
            var ghost = root.AddChild(name);
            ghost.Scale = new(isMirrored ? -1 : 1, 1);
            return ghost.Add(new Puppet("boy") { IsBack = isBack, Tint = Color.White.Fade(.7f) });
        }
    }

    protected override void Started() => Show();

    protected override void Step()
    {
        foreach (var (key, step) in directions)
            if (Keys.WasPressed(key))
                MoveTo(cell + step, step);
        if (!Pointer.WasPressed || Pointer.Hovered is not null)
            return;
        var world = WorldIso.instance;
        var pressed = world.CellFromPosition(world.map_tile.ToLocal(Pointer.Position));
        if (world.CheckBounds(pressed.X, pressed.Y))
            MoveTo(pressed, direction);
    }

    void MoveTo(Vector2 to, Vector2 facing)
    {
        cell = WorldIso.instance.ClampPos(to.X, to.Y);
        direction = facing;
        Show();
    }

    void Show()
    {
        ghost.SetPosition((int)cell.X, (int)cell.Y);
        ghost.SetDirection(direction.X, direction.Y, layer);
        info.Words =
            $"Cell {cell.X}, {cell.Y}. Way {direction.X}, {direction.Y}. {ghost.sortingGroup.Layer}, {ghost.sortingGroup.SortOrder}.";
    }
}
