namespace Kettlorum.Game.World;

/// <summary>
/// Something on the floor that a cook or a guest can be sent to, to use it: a machine, a desk, a bin, an attraction. A tap on it sends the
/// cook to the nearest of its docks; what happens when he arrives is <see cref="Poke(Player, ObjectMove.ActionDTO)"/>.
/// </summary>
public partial class ObjectPoke : Component, InputRayCaster.IReceiver
{
    /// <summary>Seconds that a use takes unless the object says otherwise.</summary>
    protected const float UseSeconds = .1f;

    /// <summary>Where one can stand to use it. What only guests use may have none.</summary>
    public ObjectDock[] docks = [];

    /// <summary>Can be found by its name, which must be the only one in the level.</summary>
    public bool register = true;

    /// <summary>Lessons lock and unlock it by this.</summary>
    public bool is_pokeable = true;

    /// <summary>Whether it is there to be seen.</summary>
    public bool is_pokeable_show = true;

    /// <summary>Whether its middle is <see cref="center_offset"/>, and not that of its collider.</summary>
    public bool manualCenter;

    public Vector2 center_offset;

    Player? player;

    /// <summary>Null for what does not stand on cells.</summary>
    public ObjectIso? iso { get; private set; }

    /// <summary>The player whom it belongs to.</summary>
    public OmniPlayer? omni_player
    {
        get;
        set => (field, player) = (value, null);
    }

    /// <summary>The cook of whose it is.</summary>
    protected Player Player => player ??= Owner.GetPlayer();

    /// <summary>Nobody can use what belongs to no one.</summary>
    protected OmniPlayer Owner => omni_player ?? throw new InvalidOperationException($"{this} belongs to no player.");

    /// <summary>Set: whether it takes taps.</summary>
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
        // What a spot builds gets its cell first, and is then called by the spot.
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

    /// <summary>Finds its docks anew. To be called when it has been moved.</summary>
    public void UpdateDocks()
    {
        if (iso is null)
            return;
        foreach (var dock in docks)
            dock.dock = new(dock.dock_ini_x + iso.p_x, dock.dock_ini_y + iso.p_y);
    }

    /// <summary>Its visual middle, seen from its place: where its number, its signs and its effects go.</summary>
    public virtual Vector2 GetCenter() => Turned(manualCenter ? center_offset : Get<Collider>()?.Offset ?? default);

    /// <summary>A place on the object, where the object itself may be turned round.</summary>
    protected Vector2 Turned(Vector2 place) => Object.Scale.X < 0 ? place with { X = -place.X } : place;

    /// <summary>How far something beside it would hang out of the picture at the right, where the window's buttons are.</summary>
    protected float BeyondRightEdge(float offset)
    {
        const float signHalf = 18;
        return Math.Max(0, Object.WorldPosition.X + offset - (View.Size.X / 2 - signHalf));
    }
}
