namespace Kettlorum.Game.World;

/// <summary>
/// Selects the colliders of an object by its upgrade level, so that the area in which it can be tapped fits its model.
/// </summary>
public sealed class ObjectSpotCollisionChooser : Component
{
    /// <param name="level">The upgrade level at which the collider is used. -1 stands for all levels.</param>
    public sealed record CollisionDTO(int level, Collider col);

    public string string_id = "";
    public List<CollisionDTO> collisions = [];

    public void Init()
    {
        // In a duel, the player's upgrade level is also used for the rival's objects, because both cooks work in the
        // same cafe.
        var level = SpotManager.instance.GetItem(string_id)?.GetLevel() ?? 0;
        foreach (var choice in collisions)
            choice.col.IsOn = choice.level == -1 || choice.level == level;
    }
}

/// <summary>
/// Enables the collider that fits the space around an object. If the places beside the object are empty, the area in
/// which it can be tapped can be larger.
/// </summary>
public sealed class ObjectSpotCollisionChooserBySpot : Component
{
    /// <param name="spots">The places that have to be empty.</param>
    /// <param name="col">
    /// The collider to enable if all these places are empty. If the content doesn't define it, it's null, and this
    /// entry is ignored.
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
/// Enables the collider that fits the place where a model stands. Several places may use the same model, but the area
/// in which it can be tapped isn't the same everywhere.
/// </summary>
public sealed class MachineCollisionChooser : Component
{
    /// <param name="name">The name of the place.</param>
    /// <param name="col">The collider to enable in that place.</param>
    public sealed record CollisionDTO(string name, Collider col);

    public List<CollisionDTO> collisions = [];

    protected override void Started() => collisions.Find(choice => choice.name == Object.Name)?.col.IsOn = true;
}
