namespace Kettlorum.Game.PowerUps;

/// <summary>
/// The drone that flies along the desks and drops the dishes that are still missing. A desk is served when
/// its last dish has landed.
/// </summary>
public sealed class DeusExMachinaFX : PowerUpFX
{
    const float SquashSeconds = .05f;
    const float Squash = .05f;
    const float Bounce = 5;

    /// <summary>The height of the flight path above the desks.</summary>
    public float height = 190;

    /// <summary>The drone starts this far before the first desk on its path.</summary>
    public float underShoot = 320;

    /// <summary>The drone flies on this far beyond the last desk on its path.</summary>
    public float overShoot = 420;

    /// <summary>Where the dishes leave the drone, relative to the middle of the drone.</summary>
    public Vector2 droneSpawnOffset = new(0, -26);

    /// <summary>
    /// A dish is dropped when the horizontal distance between the drone and the dish's place on the tray is this small.
    /// </summary>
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

    /// <summary>The sound of a landing dish starts this many seconds before the dish lands.</summary>
    public float hitSoundPreDelay = .05f;

    DeusExMachinaPowerUp? logic;
    Vector2 startPos;
    Vector2 endPos;
    bool is_flying;
    readonly List<FullfillOperation> ops = [];

    /// <summary>A dish to drop.</summary>
    /// <param name="product_id">The id of the dish. Burnt dishes have ids of their own.</param>
    /// <param name="carryPos">The world position of the dish's place on the tray.</param>
    /// <param name="sortingLayer">The layer of the dish's place on the tray.</param>
    /// <param name="sortingOrder">The draw order of the dish's place on the tray, within its layer.</param>
    public new readonly record struct Order(string product_id, Vector2 carryPos, string sortingLayer, int sortingOrder);

    /// <summary>Everything that is dropped on one desk.</summary>
    public sealed class FullfillOperation(SlotDesk desk, List<Order> orders)
    {
        readonly List<SceneObject> spawned_objects = [];

        public SlotDesk Desk => desk;

        /// <summary>Removes the next dish whose place the drone has reached. Returns false if there is none.</summary>
        public bool CanSpawn(float currX, out Order order)
        {
            var next = orders.FindIndex(dish => dish.carryPos.X < currX);
            order = next < 0 ? default : orders[next];
            if (next >= 0)
                orders.RemoveAt(next);
            return next >= 0;
        }

        public void AddSpawned(SceneObject dish) => spawned_objects.Add(dish);

        public void DespawnAll()
        {
            spawned_objects.ForEach(Pool.Return);
            spawned_objects.Clear();
        }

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
        var drone = root.AddChild("drone");
        drone.Add(new SortGroup { Layer = "Ui" });
        drone.Scale = new(1.12f);
        foreach (var part in Pictures.Layout("power/drone"))
        {
            var piece = drone.AddChild(part.Name);
            piece.Position = part.At;
            piece.Add(new Sprite($"power/drone#{part.Name}"));
        }
        drone.Add(new Animator(flight));
        root.Add(new DeusExMachinaFX { drone = drone });
    }

    public override PowerUpFX Instantiate(PowerUpLogic logic)
    {
        var effect = SceneObject.Build<DeusExMachinaFX>("drone", Build, logic.Object);
        effect.logic = logic as DeusExMachinaPowerUp;
        effect.drone.Active = false;
        return effect;
    }

    /// <summary>
    /// Calculates the flight path, which leads from the third desk to the first. If there are fewer than three, it
    /// begins at the last one.
    /// </summary>
    public void CalculatePath()
    {
        if (logic is not { Desks: { Count: > 0 } desks })
            return;
        var first = desks[Math.Min(2, desks.Count - 1)].Object.WorldPosition;
        var last = desks[0].Object.WorldPosition;
        var path = last - first;
        var direction = path.Length() <= 1e-5f ? default : Vector2.Normalize(path);
        startPos = first - direction * underShoot + new Vector2(0, height);
        endPos = last + direction * overShoot + new Vector2(0, height);
    }

    public void ClearOperations() => ops.Clear();

    /// <param name="desk">The desk whose tray is filled.</param>
    /// <param name="ghosts">The places on the tray that are to be filled.</param>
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
        drone.MoveToWorld(endPos, droneDuration).WithEase(droneEase).Then(OnFlightComplete);
    }

    public void OnFlightComplete()
    {
        is_flying = drone.Active = false;
        // Serve the desks that the drone couldn't reach. Otherwise their guests would wait for ever.
        foreach (var delivery in ops)
            if (!delivery.IsEmpty())
                Land(delivery);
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

    OmniPlayer Player =>
        logic?.omni_player ?? throw new InvalidOperationException($"{this} has no power-up, so it has no player.");

    public IProductGame? GetProductGame(string product_id) =>
        ProductLooks.Of(Player.GetProduct(product_id.Replace("Burned_", "", StringComparison.Ordinal)));

    void Drop(FullfillOperation delivery, Order order)
    {
        var dish = Pool.Of("dropped dish", product_prefab).Rent(at: drone.WorldPosition + droneSpawnOffset);
        delivery.AddSpawned(dish);
        var size = Vector2.One;
        var sprite = dish.GetRequired<Sprite>();
        // The place on the tray is sorted together with its desk, but a falling dish must be in front of all desks.
        sprite.Layer = "ObjectIsoTop";
        sprite.SortOrder = order.sortingOrder;
        if (GetProductGame(order.product_id) is { } look)
        {
            sprite.Picture = look.GetSprite(Player);
            dish.Rotation = look.GetRotation(Player);
            size = look.GetScale(Player);
            if (order.product_id.StartsWith("Burned_", StringComparison.Ordinal))
                sprite.Show(sprite.Picture.Name, new() { Burnt = true });
        }
        else
            sprite.Picture = Pictures.Get("mark/hint");
        dish.Scale = default;
        dish.ScaleTo(size, scaleDuration).WithEase(scaleEase);
        dish.MoveXTo(order.carryPos.X, fallDuration).WithEase(Ease.Linear);
        var fall = Tweens
            .Sequence(dish)
            .Append(dish.MoveYTo(order.carryPos.Y, fallDuration).WithEase(fallEase))
            .Append(Twice(() => dish.Scale.X, x => dish.Scale = dish.Scale with { X = x }, size.X + Squash));
        Twice(() => dish.Y, y => dish.Y = y, order.carryPos.Y - Bounce).Delay(fallDuration);
        Twice(() => dish.Scale.Y, y => dish.Scale = dish.Scale with { Y = y }, size.Y - Squash).Delay(fallDuration);
        if (Player.CanMainSounds())
            After(Math.Max(0, fallDuration - hitSoundPreDelay), Sound, "hit");
        if (delivery.IsEmpty())
            fall.Call(() => Land(delivery));

        Tween Twice(Func<float> get, Action<float> set, float to) =>
            Tweens.To(dish, get, set, to, SquashSeconds).WithEase(Ease.InOutSine).Loop(2, yoyo: true);
    }

    void Sound() => SoundManager.instance.PlayFx(hitSound);

    static void Land(FullfillOperation delivery)
    {
        if (!delivery.Desk.IsDestroyed)
            DeusExMachinaPowerUp.OnAnimationComplete(delivery.Desk);
        delivery.DespawnAll();
    }
}
