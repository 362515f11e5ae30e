namespace Kettlorum.Game.World;

/// <summary>
/// A place on the map for something that the player can build and upgrade. There may be several places for different
/// upgrade levels. When the day starts, those for the player's upgrade level show the model, and all others are
/// removed.
/// </summary>
public class ObjectSpot : Component
{
    /// <summary>Links a model to the spot that it belongs to.</summary>
    public sealed class ObjectSpotChild(ObjectSpot spot) : Component
    {
        public ObjectSpot spot { get; } = spot;
    }

    public SpotId id;

    /// <summary>
    /// If this isn't empty, it replaces <see cref="id"/>, because the enumeration doesn't contain every spot.
    /// </summary>
    public string string_id = "";

    /// <summary>The column of the cell where the model will be.</summary>
    public int p_x;

    /// <summary>The row of the cell where the model will be.</summary>
    public int p_y;
    public int p_z;

    public Vector2 offset;

    /// <summary>The upgrade level that this place is for, or -1 for every level above 0.</summary>
    public int level = -1;

    /// <summary>
    /// The upgrade levels that this place is for. If there are any, they replace <see cref="level"/>.
    /// </summary>
    public int[] levels = [];

    /// <summary>The index of an extra model that comes with the spot, or -1 for the spot's main model.</summary>
    public int index = -1;

    /// <summary>True if the opponent's cook in a duel uses the object from the other side.</summary>
    public bool p2_flip_docks = true;

    /// <summary>Visible while nothing is built here.</summary>
    public SceneObject? empty_spot;

    /// <summary>Visible under the model once something is built here.</summary>
    public SceneObject? base_spot;

    /// <summary>Defines what the object does at each upgrade level.</summary>
    public SceneObject? fab_data { get; private set; }

    /// <summary>The player's data for this spot. Null until the day starts.</summary>
    public SpotDTO? spot { get; private set; }

    /// <summary>True if this place shows something that the player has built.</summary>
    public bool is_active { get; private set; }

    public bool marked_for_dead { get; private set; }

    public OmniPlayer? omni_player { get; set; }

    /// <summary>Raised when the model has been created, but isn't on the floor yet.</summary>
    internal event Action<SceneObject>? Built;

    public string Id => string_id.Length > 0 ? string_id : $"{id}";

    /// <summary>Shows what the player has built here.</summary>
    public void Init()
    {
        SetSpot(Id);
        if (is_active && spot is not null)
            CreateSpot(spot);
    }

    /// <summary>Decides whether this place shows anything. If not, it's removed together with its colliders.</summary>
    public virtual void SetSpot(string id_spot)
    {
        spot = Owner.GetSpot(id_spot);
        is_active = IsFor(spot?.GetLevel() ?? 0);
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

    bool IsFor(int built)
    {
        // This baker comes together with another one, but has nothing to bake until the player has unlocked her first
        // recipe.
        if (Id == "MacBakerPanettone_XXmas" && Owner.GetProduct("Panettone_XXmas")?.GetLevel() is null or 0)
            return false;
        if (levels.Length > 0 ? levels.Contains(built) : level == built || level == -1 && built > 0)
            return true;
        // An attraction's place for level 2 is also used for all higher levels.
        return GameConfig.OverrideArcade(Id) && level == 2 && built > 2;
    }

    /// <summary>Builds the model for the upgrade level. It gets the same name as this place.</summary>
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
        GiveColliders(model);
        Owner.FlipSpot(model, p2_flip_docks);
    }

    Template? FindModel(int built) =>
        index == -1 ? DLCManager.instance.GetSpot(Id, built) : DLCManager.instance.GetExtraSpot(Id, built, index);

    /// <summary>Moves the map's colliders to the model. They define where the model can be tapped.</summary>
    void GiveColliders(SceneObject model)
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

    Collider[] Colliders => [.. Object.Components.OfType<Collider>().Where(static one => !one.IsDestroyed)];

    OmniPlayer Owner =>
        omni_player ?? throw new InvalidOperationException($"{this} has no owner, so it can't be built.");

    /// <summary>Override this to configure the machine before anything else uses it.</summary>
    protected virtual void ExtraConfigSpot(Machine? machine) { }
}
