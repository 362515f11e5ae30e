namespace Kettlorum.Game.Machines;

/// <summary>
/// Builds the room of a cafe and everything in it. For duels, there's a subclass, <see cref="DuelMap"/>.
/// </summary>
class CafeMap(CafeTable cafe)
{
    /// <summary>
    /// The size of the floor, in cells. All cafes have the same size, because they share the grid of
    /// <see cref="LevelFloor"/>.
    /// </summary>
    internal const int Columns = 24;
    internal const int Rows = 20;

    const int WallLength = 4;
    const int FinestLook = 3;

    /// <summary>The draw order of ornaments, which are in front of everything else in the room.</summary>
    const int OrnamentOrder = 1000;

    private protected int Look => cafe.Look > 0 ? cafe.Look : LookOf(BeautyLevel);

    /// <summary>
    /// Converts a decoration level to the look of the room, from 1 (plain) to 3 (elegant). The last decoration level
    /// adds so many ornaments that the room itself stays the same.
    /// </summary>
    internal static int LookOf(int beauty) => Math.Min(FinestLook, beauty + 1);

    int BeautyLevel => SpotManager.instance.GetItem(cafe.Beauty)?.GetLevel(cafe.Stage) ?? 0;

    internal virtual void Build(SceneObject map)
    {
        BuildRoom(map.AddChild("room"));
        BuildThings(map, "");
        for (var level = 1; level <= DecorationTable.Levels; level++)
            if (level <= BeautyLevel || DayKind.Today.ShowsDecorationsToCome)
                BuildBeauty(map.AddChild($"beauty-{level}"), level);
    }

    /// <summary>
    /// Builds everything that a cook needs: furniture, desks, the bin, and the places for machines. In a duel, this is
    /// called once for each cook.
    /// </summary>
    /// <param name="suffix">
    /// Appended to the names of the objects, so that those of the two cooks in a duel have different names.
    /// </param>
    private protected void BuildThings(SceneObject map, string suffix)
    {
        BuildFurniture(map, suffix, beauty: 0);
        for (var row = 0; row < cafe.Desks.Length; row++)
            BuildDesk(map.AddChild($"desk-slot{row}{suffix}"), row);
        BuildTrash(map.AddChild("deco-trash" + suffix));
        foreach (var place in cafe.Places)
            BuildPlace(map.AddChild(place.Name + suffix), place);
    }

    void BuildFurniture(SceneObject map, string suffix, int beauty)
    {
        for (var i = 0; i < cafe.Furniture.Length; i++)
            if (cafe.Furniture[i] is var piece && piece.Beauty == beauty)
                BuildPiece(map.AddChild($"deco-{i}{suffix}"), piece);
    }

    /// <summary>
    /// Builds everything that a decoration level adds. Some of it is on the floor, but most is on the walls and
    /// outside.
    /// </summary>
    void BuildBeauty(SceneObject group, int level)
    {
        group.Add(new ObjectDecosActivator { beauty_id = cafe.Beauty, level = level });
        BuildFurniture(group, "", level);
        if (DecorationTable.Of(cafe.Stage) is not { } decoration)
            return;
        foreach (var thing in decoration.Things)
            if (thing.Beauty == level)
                group.AddChild(
                    thing.Picture,
                    root => Ornament.Build(root, thing, decoration.Colours, OrnamentOrder + level),
                    FloorShapes.Point(thing.X, thing.Y) + new Vector2(0, thing.Up)
                );
    }

    /// <summary>
    /// Builds the room itself. The street, the floor and the walls are drawn behind everything that stands on the
    /// floor, and the hedge is drawn in front of it.
    /// </summary>
    private protected virtual void BuildRoom(SceneObject room)
    {
        room.AddChild("ground").Add(new Fill(Color.Hex(cafe.Ground)) { Layer = "ObjectIsoBotter3", SortOrder = -1 });
        var order = 0;
        Hang("street", 0, Rows);
        foreach (var thing in Outside.Of(cafe.Stage))
            thing.Build(room, Vector2.Zero, order++);
        Hang("ground", 0, Rows);
        for (var y = Rows; y > 0; y -= WallLength)
            Hang("wall", 0, y, state: "shade", flip: true);
        for (var x = 0; x < Columns; x += WallLength)
            Hang("wall", x, Rows, state: "lit");
        Hang("post", 0, Rows);
        foreach (var thing in cafe.Walls)
            Hang(thing.Picture, thing.X, thing.Y, thing.Up, flip: thing.Flip);
        Hang("post", 0, 0);
        Hang("post", Columns, Rows);
        order = -100;
        foreach (var y in cafe.Hedge.Y)
            Hang(cafe.Hedge.Picture, cafe.Hedge.X, y, flip: cafe.Hedge.Flip, layer: "ObjectIsoTop");

        void Hang(
            string picture,
            float x,
            float y,
            float up = 0,
            string? state = null,
            bool flip = false,
            string layer = "ObjectIsoBotter3"
        )
        {
            var thing = room.AddChild(picture);
            thing.Position = FloorShapes.Point(x, y) + new Vector2(0, up);
            thing.Add(
                new RoomSprite(cafe.Art(picture), new(state, Look))
                {
                    Layer = layer,
                    SortOrder = order++,
                    Flip = flip,
                }
            );
        }
    }

    void BuildPiece(SceneObject root, CafeTable.Piece piece)
    {
        if (piece.Doors.Length > 0)
            BuildDoors(root, piece);
        else if (piece.Slots > 0)
            BuildShelf(root, piece);
        else
            FloorPiece.Build(root, Picture(piece.Picture), FloorPiece.OneCell, piece.Cell);
    }

    /// <summary>Builds a shelf on which the cook can put dishes down and pick them up again.</summary>
    void BuildShelf(SceneObject root, CafeTable.Piece piece)
    {
        const float high = 36;
        var touch = FloorPiece.TouchOf(FloorPiece.Build(root, Picture(piece.Picture), FloorPiece.TwoByTwo, piece.Cell));
        root.Add(FloorShapes.CreateSilhouette(FloorPiece.TwoByTwo, high));
        MachineModel.AddSlots(root, touch, piece.Slots, new(0, high - 2));
        root.Add(
            new SlotSupport
            {
                docks = [new(0, -1, new(0, 1)), new(1, -1, new(0, 1)), new(0, 2, new(0, -1)), new(1, 2, new(0, -1))],
            }
        );
        root.Add(new PointerReaction(touch));
    }

    /// <summary>
    /// Builds the doors of a fridge, in front of the first of its machines. The doors are only visible while they're
    /// open.
    /// </summary>
    void BuildDoors(SceneObject root, CafeTable.Piece piece)
    {
        var doors = FloorPiece
            .Build(root, Picture(piece.Picture, "closed"), new(4, 2), piece.Cell)
            .Object.Add(new Animator(MachineMoves.Door));
        root.Add<Refri>(
            piece.Doors switch
            {
                nameof(RefriPeru) => new RefriPeru { ani_door = doors },
                nameof(RefriValentine) => new RefriValentine { ani_door = doors },
                _ => throw new InvalidDataException(
                    $"cafes: unknown \"doors\" '{piece.Doors}'. They can be RefriPeru or RefriValentine."
                ),
            }
        );
    }

    RoomSprite Picture(string name, string? state = null) => new(cafe.Art(name), new(state, Look));

    /// <summary>
    /// Builds a desk. Guests queue on one side, between the desk and the wall. On the other side, the cook stands near
    /// the far end of the desk, where the cook and the furniture hide each other as little as possible.
    /// </summary>
    void BuildDesk(SceneObject root, int row)
    {
        var face = FloorPiece.Build(root, Picture("desk"), FloorPiece.Desk, cafe.Desks[row]);
        root.Add(FloorShapes.CreateSilhouette(FloorPiece.Desk, high: 36));
        root.Add(
            new SlotDesk
            {
                row = row,
                TakeOrderOffset = TakeOrderOffset(row),
                PanelOffset = PanelOffset,
                docks = [new(2, 2, new(-1, 0))],
            }
        );
        root.Add(new CustomerPoint { docks = QueuePlaces() });
        root.Add(new PointerReaction(FloorPiece.TouchOf(face)));
    }

    /// <summary>The cells in which guests queue at a desk, relative to the desk's cell.</summary>
    private protected virtual CustomerPoint.CustomerDock[] QueuePlaces() =>
        [
            new()
            {
                dock_ini_x = -2,
                dock_ini_y = 1,
                is_attention_point = true,
            },
            new() { dock_ini_x = -4, dock_ini_y = 1 },
            new() { dock_ini_x = -6, dock_ini_y = 1 },
        ];

    /// <inheritdoc cref="SlotDesk.TakeOrderOffset"/>
    private protected virtual Vector2 TakeOrderOffset(int row) => new(-5 * row, 0);

    /// <inheritdoc cref="SlotDesk.PanelOffset"/>
    private protected virtual Vector2 PanelOffset => new(0, 165);

    void BuildTrash(SceneObject root)
    {
        // The class TrashCan defines the centre of the bin. This offset moves the picture so that its middle is at that
        // point.
        var face = FloorPiece.Build(root, Picture("trash"), FloorPiece.OneCell, cafe.Trash, offset: new(-20, -24));
        root.Add(new Silhouette());
        root.Add(new TrashCan { docks = [new(0, -1, new(0, 1))] });
        root.Add(new PointerReaction(FloorPiece.TouchOf(face)));
    }

    static void BuildPlace(SceneObject root, CafeTable.Place place)
    {
        var spot =
            place.Slot >= 0 ? new ObjectSpotFTR { slotOrder = place.Slot } : new ObjectSpot { string_id = place.Spot };
        spot.p_x = place.Cell[0];
        spot.p_y = place.Cell[1];
        spot.levels = place.From == 0 ? [] : [.. Enumerable.Range(place.From, 9)];
        spot.index = place.Router ? 0 : place.Extra;
        if (place.PortionsAt is [var x, var y])
            spot.Built += model => model.GetRequired<MachineLook>().PortionsAt = new(x, y);
        root.Add(spot);
    }
}
