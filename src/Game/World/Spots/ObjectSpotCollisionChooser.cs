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
/// Selects a collider by whether the places beside an object are empty. If they are, the area in which it can be tapped
/// can be larger.
/// </summary>
public sealed class ObjectSpotCollisionChooserBySpot : Component
{
    /// <param name="spots">The places that have to be empty for this collider.</param>
    /// <param name="col">
    /// The collider for this case. If it's missing in the content, it's null, and the case is ignored.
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
/// Selects the collider for a model that stands in several places, because the area in which it can be tapped differs.
/// </summary>
public sealed class MachineCollisionChooser : Component
{
    /// <param name="name">The name of the place.</param>
    /// <param name="col">The collider to enable in that place.</param>
    public sealed record CollisionDTO(string name, Collider col);

    public List<CollisionDTO> collisions = [];

    protected override void Started() => collisions.Find(choice => choice.name == Object.Name)?.col.IsOn = true;
}
