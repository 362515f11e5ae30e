namespace Kettlorum.Game.World;

/// <summary>
/// A place on the map for a spot, which is something that the player can buy and upgrade, such as a machine. A spot may
/// have different places at different upgrade levels. When the day starts, the places for the current level get the
/// spot's model, and all others are removed.
/// </summary>
public class ObjectSpot : Component
{
    /// <summary>Stores to which spot a model belongs. It's added to the model.</summary>
    public sealed class ObjectSpotChild(ObjectSpot spot) : Component
    {
        public ObjectSpot spot { get; } = spot;
    }

    public SpotId id;

    /// <summary>
    /// The ID of the spot. If it's empty, <see cref="id"/> is used instead. New spots only have this ID, because the
    /// enumeration doesn't contain them.
    /// </summary>
    public string string_id = "";

    /// <summary>The column of the first cell that the model will cover.</summary>
    public int p_x;

    /// <summary>The row of the first cell that the model will cover.</summary>
    public int p_y;
    public int p_z;

    public Vector2 offset;

    /// <summary>The upgrade level at which this place is used. -1 stands for all levels above 0.</summary>
    public int level = -1;

    /// <summary>
    /// The upgrade levels at which this place is used. If empty, <see cref="level"/> is used instead.
    /// </summary>
    public int[] levels = [];

    /// <summary>
    /// Some spots have several models in different places. This is the index of the additional model that stands here,
    /// or -1 for the main model.
    /// </summary>
    public int index = -1;

    /// <summary>True if, in a duel, the rival's cook uses the object from the opposite side.</summary>
    public bool p2_flip_docks = true;

    /// <summary>An object that is only visible while nothing is built here. Null if there's none.</summary>
    public SceneObject? empty_spot;

    /// <summary>
    /// An object below the model, which is only visible once something is built here. Null if there's none.
    /// </summary>
    public SceneObject? base_spot;

    /// <summary>Holds the data of the spot, such as its recipes. Null until the model is built.</summary>
    public SceneObject? fab_data { get; private set; }

    /// <summary>The player's record of this spot, with its upgrade level. Null until the day starts.</summary>
    public SpotDTO? spot { get; private set; }

    /// <summary>True if this place is used at the current upgrade level.</summary>
    public bool is_active { get; private set; }

    public bool marked_for_dead { get; private set; }

    public OmniPlayer? omni_player { get; set; }

    /// <summary>Raised when the model has been created, but hasn't been moved to its cell yet.</summary>
    internal event Action<SceneObject>? Built;

    public string Id => string_id.Length > 0 ? string_id : $"{id}";

    /// <summary>Builds the spot's model here, if this place is used at the current upgrade level.</summary>
    public void Init()
    {
        SetSpot(Id);
        if (is_active && spot is not null)
            CreateSpot(spot);
    }

    /// <summary>Decides whether this place is used. If it isn't, removes this component and its colliders.</summary>
    public virtual void SetSpot(string id_spot)
    {
        spot = Owner.GetSpot(id_spot);
        is_active = IsForLevel(spot?.GetLevel() ?? 0);
        if (is_active)
        {
            empty_spot?.Active = false;
            base_spot?.Active = true;
            return;
        }
        foreach (var collider in Colliders)
            collider.Remove();
        marked_for_dead = true;
        Remove();
    }

    bool IsForLevel(int upgradeLevel)
    {
        // The player gets this baker together with another one. But she has nothing to bake until the player has
        // unlocked her first recipe, so she stays away until then.
        if (Id == "MacBakerPanettone_XXmas" && Owner.GetProduct("Panettone_XXmas")?.GetLevel() is null or 0)
            return false;
        if (
            levels.Length > 0 ? levels.Contains(upgradeLevel) : level == upgradeLevel || level == -1 && upgradeLevel > 0
        )
            return true;
        // The place for level 2 of an attraction is also used at all higher levels.
        return GameConfig.OverrideArcade(Id) && level == 2 && upgradeLevel > 2;
    }

    /// <summary>
    /// Builds the spot's model for its current upgrade level. The model gets the same name as this place.
    /// </summary>
    public void CreateSpot(SpotDTO spot)
    {
        fab_data = spot.fab_data;
        if (fab_data is null || FindModel(spot.GetLevel()) is not { } template)
            return;
        Object.DestroyChildren();
        var model = Object.AddChild(Object.Name, template);
        ExtraConfigSpot(model.Get<Machine>());
        Built?.Invoke(model);
        model.Add(new ObjectSpotChild(this));
        var iso = model.GetRequired<ObjectIso>();
        iso.p_x = p_x;
        iso.p_y = p_y;
        iso.p_z = p_z;
        iso.offset = offset;
        iso.Init();
        model.Get<ObjectEnter>()?.is_enter = spot.IsEnter;
        model.Get<ObjectPoke>()?.Init();
        MoveColliders(model);
        Owner.FlipSpot(model, p2_flip_docks);
    }

    Template? FindModel(int upgradeLevel) =>
        index == -1
            ? DLCManager.instance.GetSpot(Id, upgradeLevel)
            : DLCManager.instance.GetExtraSpot(Id, upgradeLevel, index);

    /// <summary>Moves the colliders of this place to the model, so that they define where it can be tapped.</summary>
    void MoveColliders(SceneObject model)
    {
        var bySpot = Get<ObjectSpotCollisionChooserBySpot>();
        var byLevel = Get<ObjectSpotCollisionChooser>();
        bySpot?.Init();
        byLevel?.Init();
        foreach (var collider in Colliders)
        {
            var copy = model.Add(collider.Copied(collider.Offset - model.Position));
            if (bySpot is not null || byLevel is not null)
                copy.IsOn = collider.IsOn;
            collider.Remove();
        }
    }

    Collider[] Colliders => [.. Object.Components.OfType<Collider>().Where(static collider => !collider.IsDestroyed)];

    OmniPlayer Owner =>
        omni_player ?? throw new InvalidOperationException($"{this} has no owner, so it can't be built.");

    /// <summary>
    /// Called as soon as the model exists. Subclasses can configure its machine here, before anything else uses it.
    /// </summary>
    protected virtual void ExtraConfigSpot(Machine? machine) { }
}
