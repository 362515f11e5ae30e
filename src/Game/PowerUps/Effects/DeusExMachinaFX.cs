namespace Kettlorum.Game.PowerUps;

/// <summary>The drone that flies along the desks and drops what is still missing on each. A desk is served when its last dish has landed.</summary>
public sealed class DeusExMachinaFX : PowerUpFX
{
    const float SquashSeconds = .05f;
    const float Squash = .05f;
    const float Bounce = 5;

    /// <summary>Of the line of flight above the desks; and how far before the first of them it begins, and ends beyond the last.</summary>
    public float height = 190;
    public float underShoot = 320;
    public float overShoot = 420;

    /// <summary>Where dishes leave the drone, seen from its middle.</summary>
    public Vector2 droneSpawnOffset = new(0, -26);

    /// <summary>A dish drops so far before its place.</summary>
    public float preShootDistanceX = 80;

    public required SceneObject drone;
    public Template product_prefab = static root => root.Add(new Sprite(Pictures.Plain));
    public Ease droneEase = Ease.Linear;
    public Ease scaleEase = Ease.OutBack;
    public Ease fallEase = Ease.InCubic;
    public float droneDuration = 2;
    public float scaleDuration = .5f;
    public float fallDuration = .75f;
    public string hitSound = "mochi-hit";

    /// <summary>How many seconds before the dish lands its sound begins.</summary>
    public float hitSoundPreDelay = .05f;

    DeusExMachinaPowerUp? logic;
    Vector2 startPos;
    Vector2 endPos;
    bool is_flying;
    readonly List<FullfillOperation> ops = [];

    /// <summary>A dish to drop.</summary>
    /// <param name="product_id">Burnt ones have names of their own.</param>
    /// <param name="carryPos">Its place on the tray, on the screen.</param>
    /// <param name="sortingLayer">Of that place.</param>
    /// <param name="sortingOrder">Likewise.</param>
    public new readonly record struct Order(string product_id, Vector2 carryPos, string sortingLayer, int sortingOrder);

    /// <summary>All that one desk gets.</summary>
    public sealed class FullfillOperation(SlotDesk desk, List<Order> orders)
    {
        readonly List<SceneObject> spawned_objects = [];

        public SlotDesk Desk => desk;

        /// <summary>Takes out the next dish whose place the drone has reached.</summary>
        public bool CanSpawn(float currX, out Order order)
        {
            var next = orders.FindIndex(one => one.carryPos.X < currX);
            order = next < 0 ? default : orders[next];
            if (next >= 0)
                orders.RemoveAt(next);
            return next >= 0;
        }

        public void AddSpawned(SceneObject dish) => spawned_objects.Add(dish);

        public void DespawnAll()
        {
            spawned_objects.ForEach(Pool.GiveBack);
            spawned_objects.Clear();
        }

        /// <summary>Nothing is left to drop.</summary>
        public bool IsEmpty() => orders.Count == 0;
    }

    static readonly Controller flight = new Controller("drone").State(
        "flying",
        new Clip(.1f, loops: true)
            .Of("rotor-left")
            .At(0, state: "a")
            .At(.05f, state: "b")
            .Of("rotor-right")
            .At(0, state: "b")
            .At(.05f, state: "a")
    );

    internal static void Build(SceneObject root)
    {
        var drone = root.Child("drone");
        drone.Add(new SortGroup { Layer = "Ui" });
        drone.Scale = new(1.12f);
        foreach (var part in Pictures.Layout("power/drone"))
        {
            var piece = drone.Child(part.Name);
            piece.Position = part.At;
            piece.Add(new Sprite($"power/drone#{part.Name}"));
        }
        drone.Add(new Animator(flight));
        root.Add(new DeusExMachinaFX { drone = drone });
    }

    public override PowerUpFX Instantiate(PowerUpLogic logic)
    {
        var made = SceneObject.Build<DeusExMachinaFX>("drone", Build, logic.Object);
        made.logic = logic as DeusExMachinaPowerUp;
        made.drone.Active = false;
        return made;
    }

    /// <summary>Leads from the third desk to the first; with fewer desks, from the last.</summary>
    public void CalculatePath()
    {
        if (logic is not { Desks: { Count: > 0 } desks })
            return;
        var a = desks[Math.Min(2, desks.Count - 1)].Object.WorldPosition;
        var b = desks[0].Object.WorldPosition;
        var way = b - a;
        var d = way.Length() <= 1e-5f ? default : Vector2.Normalize(way);
        startPos = a - d * underShoot + new Vector2(0, height);
        endPos = b + d * overShoot + new Vector2(0, height);
    }

    public void ClearOperations() => ops.Clear();

    /// <param name="desk">Whose tray.</param>
    /// <param name="ghosts">The places on it that are to be filled.</param>
    public void AddOperation(SlotDesk desk, IReadOnlyList<ProductCarry> ghosts) =>
        ops.Add(
            new(
                desk,
                [
                    .. ghosts.Select(static place => new Order(
                        place.Ghost?.Id ?? "None",
                        place.Object.WorldPosition,
                        place.sr.Layer,
                        place.sr.SortOrder
                    )),
                ]
            )
        );

    public void StartDrone()
    {
        is_flying = drone.Active = true;
        drone.WorldPosition = startPos;
        drone.MoveToWorld(endPos, droneDuration).By(droneEase).Then(OnFlightComplete);
    }

    public void OnFlightComplete()
    {
        is_flying = drone.Active = false;
        // Whoever was out of its reach must not wait for ever.
        foreach (var left in ops)
            if (!left.IsEmpty())
                Land(left);
    }

    protected override void Step()
    {
        if (!is_flying)
            return;
        var currX = drone.WorldPosition.X + preShootDistanceX;
        foreach (var delivery in ops)
            if (delivery.CanSpawn(currX, out var order))
                Drop(delivery, order);
    }

    OmniPlayer Player => logic?.omni_player ?? throw new InvalidOperationException($"{this} flies for nobody.");

    public IProductGame? GetProductGame(string product_id) =>
        ProductLooks.Of(Player.GetProduct(product_id.Replace("Burned_", "", StringComparison.Ordinal)));

    void Drop(FullfillOperation delivery, Order order)
    {
        var dish = Pool.Of("dropped dish", product_prefab).Take(at: drone.WorldPosition + droneSpawnOffset);
        delivery.AddSpawned(dish);
        var size = Vector2.One;
        var sprite = dish.Need<Sprite>();
        // The place on the tray is sorted with its desk. On its way, the dish is before all of them.
        sprite.Layer = "ObjectIsoTop";
        sprite.SortOrder = order.sortingOrder;
        if (GetProductGame(order.product_id) is { } look)
        {
            (sprite.Picture, dish.Turn, size) = (
                look.GetSprite(Player),
                look.GetRotation(Player),
                look.GetScale(Player)
            );
            if (order.product_id.StartsWith("Burned_", StringComparison.Ordinal))
                sprite.Show(sprite.Picture.Name, new() { Burnt = true });
        }
        else
            sprite.Picture = Pictures.Get("mark/hint");
        dish.Scale = default;
        dish.ScaleTo(size, scaleDuration).By(scaleEase);
        dish.MoveXTo(order.carryPos.X, fallDuration).By(Ease.Linear);
        var fall = Tweens
            .Sequence(dish)
            .Append(dish.MoveYTo(order.carryPos.Y, fallDuration).By(fallEase))
            .Append(Twice(() => dish.Scale.X, x => dish.Scale = dish.Scale with { X = x }, size.X + Squash));
        Twice(() => dish.Y, y => dish.Y = y, order.carryPos.Y - Bounce).Delay(fallDuration);
        Twice(() => dish.Scale.Y, y => dish.Scale = dish.Scale with { Y = y }, size.Y - Squash).Delay(fallDuration);
        if (Player.CanMainSounds())
            After(Math.Max(0, fallDuration - hitSoundPreDelay), Sound, "hit");
        if (delivery.IsEmpty())
            fall.Call(() => Land(delivery));

        Tween Twice(Func<float> get, Action<float> set, float to) =>
            Tweens.To(dish, get, set, to, SquashSeconds).By(Ease.InOutSine).Loop(2, yoyo: true);
    }

    void Sound() => SoundManager.instance.PlayFx(hitSound);

    static void Land(FullfillOperation delivery)
    {
        if (!delivery.Desk.IsGone)
            DeusExMachinaPowerUp.OnAnimationComplete(delivery.Desk);
        delivery.DespawnAll();
    }
}
