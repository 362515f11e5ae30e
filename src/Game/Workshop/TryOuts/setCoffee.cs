namespace Kettlorum.Game.Workshop;

/// <summary>
/// Shows the boards of the coffee game, to test a new one. The keys 1 and 2 select the previous and the next board.
/// </summary>
public sealed class RespawnCoffee : OnePerScene<RespawnCoffee>
{
    /// <summary>The template of a chip. It must have a <see cref="setCoffee"/>.</summary>
    public required Template coffee;

    /// <summary>The boards. Only the current one is active.</summary>
    public SceneObject[] levels = [];

    public int number;

    protected override void Started() => levels[number].Active = true;

    protected override void Step()
    {
        if (Keys.WasPressed(Key.Digit2))
            Show(number + 1);
        if (Keys.WasPressed(Key.Digit1))
            Show(number - 1);
    }

    void Show(int next)
    {
        levels[number].Active = false;
        number = Math.Clamp(next, 0, levels.Length - 1);
        levels[number].Active = true;
    }

    /// <summary>Builds the boards as they are in the game, except that the mills don't pay anything.</summary>
    internal static void Build(SceneObject root)
    {
        var world = root.AddChild("world");
        world.Add(new CameraFollow { topBound = -330, bottomBound = CoffeeReel.PreviewDepth });
        var boards = CoffeeBoard
            .Templates()
            .Select(
                (build, i) =>
                {
                    var board = world.AddChild($"board {i}");
                    board.Active = false;
                    build(board);
                    foreach (var mill in board.All<CoffeeMill>().ToList())
                        mill.Remove();
                    return board;
                }
            );
        world.Add(new RespawnCoffee { coffee = Chip, levels = [.. boards] });
        world.AddChild("chip", Chip, new(0, CoffeeReel.TopDepth));
        root.Box().Plate($"1 and 2: another board. Drag the chip and let it go.").Anchor(left: 24, bottom: 18);
    }

    static void Chip(SceneObject chip)
    {
        chip.Add(new CircleCollider { Radius = 26 });
        chip.Add(
            new Body
            {
                GravityScale = 0,
                Mass = .012f,
                Bounce = .45f,
                Friction = .2f,
            }
        );
        chip.Add(new SortGroup { Layer = "ObjectIsoBot", SortOrder = 1 });
        chip.AddChild("skin").Add(new Sprite("coffee/chip"));
        chip.Add(new setCoffee { bound_left = -455, bound_right = 455 });
    }
}

/// <summary>
/// A chip that can be dragged sideways, and falls when it's released. When it has landed, the next one appears.
/// </summary>
public sealed class setCoffee : Component
{
    const float FallingGravity = 80;
    const float NextSeconds = .8f;
    const float GoneSeconds = 1;

    /// <summary>The leftmost position to which the chip can be dragged.</summary>
    public float bound_left;

    /// <summary>The rightmost position to which the chip can be dragged.</summary>
    public float bound_right;

    Vector2 pos;
    bool isHeld;
    bool isFalling;

    protected override void Created()
    {
        pos = Object.Position;
        CameraFollow.Current?.getPlayer = () => IsDestroyed ? null : Object;
        Object.GetRequired<Collider>().CollisionStarted += OnMet;
    }

    protected override void Step()
    {
        if (isFalling)
            return;
        isHeld |= Pointer.WasPressed && !Pointer.IsOverInterface;
        if (!isHeld)
            return;
        if (Object.Parent is { } board)
            Object.Position = pos with { X = Math.Clamp(board.ToLocal(Pointer.Position).X, bound_left, bound_right) };
        if (Pointer.IsDown)
            return;
        isFalling = true;
        Object.GetRequired<Body>().GravityScale = FallingGravity;
    }

    void OnMet(Collider other)
    {
        if (other.Object.Tag == CoffeePickup.Coin.Tag)
            other.Object.Active = false;
        if (other.Object.Tag != CoffeeMill.Zone || HasCall(nameof(DeleteMe)))
            return;
        After(NextSeconds, NewCoffee);
        After(GoneSeconds, DeleteMe);
    }

    void NewCoffee() => Object.Parent?.AddChild("chip", RespawnCoffee.instance.coffee, pos);

    void DeleteMe() => Object.Destroy();
}
