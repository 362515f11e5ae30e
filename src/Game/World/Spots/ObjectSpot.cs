namespace Kettlorum.Game;

/// <summary>
/// A place on the map for something that the player can build and improve. When the level starts, those places that fit the level he has
/// built show it, and the others go.
/// </summary>
public class ObjectSpot : Component
{
    /// <summary>On what stands there: leads back to its place.</summary>
    public sealed class ObjectSpotChild(ObjectSpot spot) : Component
    {
        public ObjectSpot spot { get; } = spot;
    }

    public SpotId id;

    /// <summary>Counts in place of the enumeration, which does not have every spot.</summary>
    public string string_id = "";

    /// <summary>Where its model will stand.</summary>
    public int p_x, p_y, p_z;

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
    public SceneObject? empty_spot, base_spot;

    /// <summary>What the thing does, level by level.</summary>
    public SceneObject? fab_data { get; private set; }

    /// <summary>The player's own; null before the level starts.</summary>
    public SpotDTO? spot { get; private set; }

    /// <summary>Its thing is built.</summary>
    public bool is_active { get; private set; }

    public bool marked_for_dead { get; private set; }

    public OmniPlayer? omni_player { get; set; }

    public string Id => string_id.Length > 0 ? string_id : $"{id}";

    /// <summary>Puts there what the player has built.</summary>
    public void Init() { }

    /// <summary>Decides whether there is anything to show.</summary>
    public virtual void SetSpot(string id_spot) { }

    /// <summary>What a kind of place does to its machine before anything else knows of it.</summary>
    protected virtual void ExtraConfigSpot(Machine? machine) { }
}
