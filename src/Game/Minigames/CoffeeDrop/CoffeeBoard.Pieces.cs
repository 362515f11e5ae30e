namespace Kettlorum.Game.Minigames;

/// <remarks>This part builds the pieces of a board, with their physical properties.</remarks>
sealed partial record CoffeeBoard
{
    /// <summary>The layer behind the chips.</summary>
    internal const string Layer = "ObjectIsoBotter";

    /// <summary>The layer in front of the chips.</summary>
    internal const string FrontLayer = "ObjectIsoTop";

    const float HalfWidth = 500;
    const float Depth = -1180;
    const float PegRadius = 14;
    const float PaddleForce = 110;

    /// <summary>
    /// The slope of the biscuit platforms towards the nearer wall, in degrees. It keeps chips from coming to rest on
    /// them.
    /// </summary>
    const float BiscuitTurn = 12;

    const float MillWidth = 200;
    const float MillTop = -985;
    const float MillNeck = -1062;

    internal void Build(SceneObject board)
    {
        BuildWall(board.AddChild("wall"));
        for (var i = 0; i < Mills.Length; i++)
            BuildMill(board.AddChild($"mill-{i}"), Mills[i], i);
        foreach (var at in Places(Pegs))
            Piece(board, "peg", at, new CircleCollider { Radius = PegRadius }, new Look { Colours = Colours });
        foreach (
            var (pickup, rows) in new[]
            {
                (CoffeePickup.Coin, Coins),
                (CoffeePickup.Gem, Gems),
                (CoffeePickup.Ingredient, Ingredients),
            }
        )
        foreach (var at in Places(rows))
            board.AddChild(pickup.Tag, pickup.Build, at);
        foreach (var roller in Rollers ?? [])
            BuildRoller(board, roller);
        foreach (var (one, other) in Biscuits ?? [])
            board.AddChild(
                "biscuits",
                pair => pair.Add(new Appear_platform { platforms = [Biscuit(pair, one), Biscuit(pair, other)] })
            );
        foreach (var group in Wafers ?? [])
            board.AddChild("wafers", root => BuildWafers(root, group));
        foreach (var paddle in Paddles ?? [])
            BuildPaddle(board, paddle);
        foreach (var at in Places(Spoons))
            BuildSpoons(board, at);
    }

    static IEnumerable<Vector2> Places(Row[]? rows) => (rows ?? []).SelectMany(static row => row.Places);

    static SceneObject Piece(SceneObject parent, string art, Vector2 at, Collider shape, Look look = default)
    {
        var piece = parent.AddChild(art);
        piece.Position = at;
        piece.Add(shape);
        piece.AddChild("face").Add(new Sprite($"coffee/{art}", look) { Layer = Layer });
        return piece;
    }

    static void BuildRoller(SceneObject board, Roller roller)
    {
        var piece = Piece(board, "roller", new(roller.At), new CapsuleCollider { Size = new(150, 24) });
        piece.Add(new StickMoving { pad_end = new(roller.By), move_speed = roller.Speed });
    }

    static SceneObject Biscuit(SceneObject pair, float[] at)
    {
        var biscuit = Piece(pair, "biscuit", new(at), new BoxCollider { Size = new(118, 20) });
        biscuit.Rotation = at[0] < 0 ? BiscuitTurn : -BiscuitTurn;
        return biscuit;
    }

    static void BuildWafers(SceneObject group, Row[] rows)
    {
        group.Add(new Appear_platform_col());
        foreach (var at in Places(rows))
        {
            var wafer = Piece(group, "wafer", at, new BoxCollider { Size = new(104, 20) });
            wafer.Tag = Col_platform.Tag;
            wafer.Add(new Col_platform());
        }
    }

    static void BuildPaddle(SceneObject board, Paddle paddle)
    {
        // The handle is at the wall, and the blade reaches into the board.
        var side = paddle.Mirrored ? -1 : 1;
        var piece = Piece(
            board,
            "paddle",
            new(paddle.At),
            new CapsuleCollider { Size = new(120, 22), Offset = new(50 * side, 0) }
        );
        piece.GetInChildren<Sprite>()?.Flip = paddle.Mirrored;
        piece.Add(new bounce_stop { force = PaddleForce, scale = paddle.Mirrored });
    }

    static void BuildSpoons(SceneObject board, Vector2 at)
    {
        var piece = Piece(board, "spoons", at, new CapsuleCollider { Size = new(170, 20) });
        piece.Add(new CapsuleCollider { Size = new(20, 170) });
        piece.Add(new Body { GravityScale = 0, Mass = 1 });
        var wheel = piece.Add(new rotate_change());
        piece.Add(new Hinge { MotorSpeed = wheel.speed });
    }
}
