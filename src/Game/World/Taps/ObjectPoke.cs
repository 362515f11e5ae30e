namespace Kettlorum.Game.World;

/// <summary>
/// Something on the floor that a cook or a guest can use, such as a machine, a desk, a bin or an attraction. Tapping it
/// sends the cook to the nearest of its docks. On arrival, <see cref="Poke(Player, ObjectMove.ActionDTO)"/> is called.
/// </summary>
public partial class ObjectPoke : Component, InputRayCaster.IReceiver
{
    /// <summary>How many seconds it takes to use an object, unless that object defines another time.</summary>
    protected const float UseSeconds = .1f;

    /// <summary>The cells from which the object can be used. If only guests use it, there may be none.</summary>
    public ObjectDock[] docks = [];

    /// <summary>If true, the object can be found by its name, which must be unique in the level.</summary>
    public bool register = true;

    /// <summary>False while a lesson has locked the object.</summary>
    public bool is_pokeable = true;

    /// <summary>True if the object is visible.</summary>
    public bool is_pokeable_show = true;

    /// <summary>
    /// True if the object's middle is <see cref="center_offset"/>. Otherwise it's the middle of the collider.
    /// </summary>
    public bool manualCenter;

    public Vector2 center_offset;

    Player? player;

    /// <summary>The cells that the object covers, or null if it isn't placed on the floor's grid.</summary>
    public ObjectIso? iso { get; private set; }

    /// <summary>The player who owns the object.</summary>
    public OmniPlayer? omni_player
    {
        get;
        set
        {
            field = value;
            player = null;
        }
    }

    /// <summary>The cook of the player who owns the object.</summary>
    protected Player Player => player ??= Owner.GetPlayer();

    /// <summary>
    /// The player who owns the object. Throws an exception if there is none, because nobody can use the object then.
    /// </summary>
    protected OmniPlayer Owner =>
        omni_player ?? throw new InvalidOperationException($"{this} has no owner, so it can't be used.");

    /// <summary>True if the object can be used. The setter locks or unlocks it, but can't make it visible.</summary>
    public bool IsPokeable
    {
        get => is_pokeable && is_pokeable_show;
        set => is_pokeable = value;
    }

    public bool IsPokeableShow
    {
        set => is_pokeable_show = value;
    }

    protected override void Created()
    {
        iso = Get<ObjectIso>();
        // If the object is built by a spot, the spot first assigns a cell and then calls Init.
        if (iso is null or { auto_init: true })
            Init();
    }

    public virtual void Init()
    {
        if (register)
            WorldIso.instance.AddPoke(Object.Name, this);
        if (Get<ObjectSpot.ObjectSpotChild>() is { } child)
            omni_player = child.spot.omni_player;
    }

    protected override void Started()
    {
        UpdateDocks();
        if (manualCenter)
            center_offset.X -= BeyondRightEdge(center_offset.X);
    }

    /// <summary>Updates the cells of the docks. Call this when the object has been moved.</summary>
    public void UpdateDocks()
    {
        if (iso is null)
            return;
        foreach (var dock in docks)
            dock.dock = new(dock.dock_ini_x + iso.p_x, dock.dock_ini_y + iso.p_y);
    }

    /// <summary>
    /// The object's visual middle, relative to its position. That's where its number, its signs and its effects go.
    /// </summary>
    public virtual Vector2 GetCenter() => Mirrored(manualCenter ? center_offset : Get<Collider>()?.Offset ?? default);

    /// <summary>Mirrors a position on the object if the object itself is mirrored.</summary>
    protected Vector2 Mirrored(Vector2 place) => Object.Scale.X < 0 ? place with { X = -place.X } : place;

    /// <summary>
    /// How far a sign beside the object would stick out of the right edge of the screen, where the buttons are.
    /// </summary>
    protected float BeyondRightEdge(float offset)
    {
        const float signHalf = 18;
        return Math.Max(0, Object.WorldPosition.X + offset - (View.Size.X / 2 - signHalf));
    }
}
