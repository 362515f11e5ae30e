namespace Kettlorum.Game.World;

/// <summary>Changes where an object can be tapped, depending on its upgrade level.</summary>
public sealed class ObjectSpotCollisionChooser : Component
{
    /// <param name="level">The upgrade level, or -1 for every level.</param>
    /// <param name="col">The collider for this level.</param>
    public sealed record CollisionDTO(int level, Collider col);

    public string string_id = "";
    public List<CollisionDTO> collisions = [];

    public void Init()
    {
        // In a duel, the opponent's half uses the player's upgrade level too, because both play in the same cafe.
        var level = SpotManager.instance.GetItem(string_id)?.GetLevel() ?? 0;
        foreach (var choice in collisions)
            choice.col.IsOn = choice.level == -1 || choice.level == level;
    }
}

/// <summary>Enlarges the area where an object can be tapped if nothing is built beside it.</summary>
public sealed class ObjectSpotCollisionChooserBySpot : Component
{
    /// <param name="spots">The places that have to be empty.</param>
    /// <param name="col">
    /// The collider to use if the places are empty. Null if the entry in the content is incomplete.
    /// </param>
    public sealed record CollisionDTO(SceneObject[] spots, Collider? col);

    public List<CollisionDTO> collisions = [];

    public void Init()
    {
        foreach (var choice in collisions)
            choice.col?.IsOn = false;
        collisions
            .Find(static choice => choice.col is not null && !Array.Exists(choice.spots, IsBuilt))
            ?.col?.IsOn = true;
    }

    static bool IsBuilt(SceneObject place) => place.Get<ObjectSpot>() is { marked_for_dead: false };
}

/// <summary>
/// Chooses the collider of a model that's used in several places, because it can't be tapped in the same area
/// everywhere.
/// </summary>
public sealed class MachineCollisionChooser : Component
{
    /// <param name="name">The name of the place.</param>
    /// <param name="col">The collider to switch on there.</param>
    public sealed record CollisionDTO(string name, Collider col);

    public List<CollisionDTO> collisions = [];

    protected override void Started() => collisions.Find(choice => choice.name == Object.Name)?.col.IsOn = true;
}
