namespace Kettlorum.Game.World;

/// <summary>
/// A place on the map for something that the player can build and improve. When the level starts, those places that fit the level he has
/// built show it, and the others go.
/// </summary>
public class ObjectSpot : Component
{
    /// <summary>Leads from what stands at a spot back to the spot.</summary>
    public sealed class ObjectSpotChild(ObjectSpot spot) : Component
    {
        public ObjectSpot spot { get; } = spot;
    }

    public SpotId id;

    /// <summary>Counts in place of the enumeration, which does not have every spot.</summary>
    public string string_id = "";

    /// <summary>The cell on which its model will stand.</summary>
    public int p_x;
    public int p_y;
    public int p_z;

    public Vector2 offset;

    /// <summary>The level that this place is for; -1 for every one that is built.</summary>
    public int level = -1;

    /// <summary>The levels that it is for, in place of <see cref="level"/>.</summary>
    public int[] levels = [];

    /// <summary>-1 for the thing itself; from 0 on for those that come with it.</summary>
    public int index = -1;

    /// <summary>The second player's cook stands on the other side of it.</summary>
    public bool p2_flip_docks = true;

    /// <summary>What shows while nothing stands there, and what lies below that which does.</summary>
    public SceneObject? empty_spot;
    public SceneObject? base_spot;

    /// <summary>What the thing does, level by level.</summary>
    public SceneObject? fab_data { get; private set; }

    /// <summary>The player's own; null before the level starts.</summary>
    public SpotDTO? spot { get; private set; }

    /// <summary>Whether its thing is built.</summary>
    public bool is_active { get; private set; }

    public bool marked_for_dead { get; private set; }

    public OmniPlayer? omni_player { get; set; }

    /// <summary>Told when its model is there, and does not stand on the floor yet.</summary>
    internal event Action<SceneObject>? Built;

    public string Id => string_id.Length > 0 ? string_id : $"{id}";

    /// <summary>Puts there what the player has built.</summary>
    public void Init()
    {
        SetSpot(Id);
        if (is_active && spot is not null)
            CreateSpot(spot);
    }

    /// <summary>Decides whether there is anything to show. A place that has nothing goes, with all that could be tapped of it.</summary>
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
        // Her colleague bakes nothing before the first recipe is known.
        if (Id == "MacBakerPanettone_XXmas" && Owner.GetProduct("Panettone_XXmas")?.GetLevel() is null or 0)
            return false;
        if (levels.Length > 0 ? levels.Contains(built) : level == built || level == -1 && built > 0)
            return true;
        // The second place of an attraction serves all higher levels too.
        return GameConfig.OverrideArcade(Id) && level == 2 && built > 2;
    }

    /// <summary>Builds the model for its level, in this place and by this place's name.</summary>
    public void CreateSpot(SpotDTO spot)
    {
        fab_data = spot.fab_data;
        if (fab_data is null || FindModel(spot.GetLevel()) is not { } template)
            return;
        Object.DestroyChildren();
        var model = Object.Child(Object.Name, template);
        ExtraConfigSpot(model.Get<Machine>());
        Built?.Invoke(model);
        model.Add(new ObjectSpotChild(this));
        var iso = model.Need<ObjectIso>();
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

    /// <summary>The map says where it can be tapped. From now on that belongs to the model.</summary>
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

    Collider[] Colliders => [.. Object.Components.OfType<Collider>().Where(static one => !one.IsGone)];

    OmniPlayer Owner => omni_player ?? throw new InvalidOperationException($"{this} belongs to no player.");

    /// <summary>What a kind of place does to its machine before anything else knows of it.</summary>
    protected virtual void ExtraConfigSpot(Machine? machine) { }
}
