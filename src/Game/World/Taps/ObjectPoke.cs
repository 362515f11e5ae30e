namespace Kettlorum.Game.World;

/// <summary>
/// An object on the floor that cooks or guests can use, such as a machine, a desk, the bin or an attraction. If the
/// player taps it, the cook goes to the nearest of its docks, which are the cells from which it can be used. On
/// arrival, <see cref="Poke(Player, ObjectMove.ActionDTO)"/> is called.
/// </summary>
public partial class ObjectPoke : Component, InputRayCaster.IReceiver
{
    /// <summary>
    /// How many seconds it takes to use an object, for objects that don't define a time of their own.
    /// </summary>
    protected const float UseSeconds = .1f;

    /// <summary>The cells from which the object can be used. There may be none if the cook never uses it.</summary>
    public ObjectDock[] docks = [];

    /// <summary>True if the object can be found by its name, which must then be unique in the level.</summary>
    public bool register = true;

    /// <summary>False while a lesson has locked the object.</summary>
    public bool is_pokeable = true;

    /// <summary>False while the object is hidden. It can't be used then.</summary>
    public bool is_pokeable_show = true;

    /// <summary>
    /// True if the object's centre is <see cref="center_offset"/>. If false, it's the centre of the collider.
    /// </summary>
    public bool manualCenter;

    public Vector2 center_offset;

    Player? player;

    /// <summary>The cells that the object covers. Null if it isn't placed on the grid.</summary>
    public ObjectIso? iso { get; private set; }

    /// <summary>The owner of the object. In a duel, this is either the player or the rival.</summary>
    public OmniPlayer? omni_player
    {
        get;
        set
        {
            field = value;
            player = null;
        }
    }

    /// <summary>The cook of the object's owner.</summary>
    protected Player Player => player ??= Owner.GetPlayer();

    /// <summary>The owner of the object. If it has none, throws an exception, because nobody could use it.</summary>
    protected OmniPlayer Owner =>
        omni_player ?? throw new InvalidOperationException($"{this} has no owner, so it can't be used.");

    /// <summary>True if the object is visible and not locked. Setting this only locks or unlocks it.</summary>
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
        // An object that is built by a spot isn't in its cell yet. The spot calls Init later.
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

    /// <summary>Updates the docks after the object was moved.</summary>
    public void UpdateDocks()
    {
        if (iso is null)
            return;
        foreach (var dock in docks)
            dock.dock = new(dock.dock_ini_x + iso.p_x, dock.dock_ini_y + iso.p_y);
    }

    /// <summary>
    /// Returns the visual centre of the object, relative to its position. Signs and effects appear there, and also the
    /// number of the cook's errand.
    /// </summary>
    public virtual Vector2 GetCenter() => Mirrored(manualCenter ? center_offset : Get<Collider>()?.Offset ?? default);

    /// <summary>If the object is mirrored, mirrors a position on it as well.</summary>
    protected Vector2 Mirrored(Vector2 place) => Object.Scale.X < 0 ? place with { X = -place.X } : place;

    /// <summary>
    /// Returns by how many units a sign at this offset would stick out of the right edge of the screen, where the
    /// buttons are. 0 if it wouldn't.
    /// </summary>
    protected float BeyondRightEdge(float offset)
    {
        const float signHalf = 18;
        return Math.Max(0, Object.WorldPosition.X + offset - (View.Size.X / 2 - signHalf));
    }
}
