namespace Kettlorum.Game.World;

/// <summary>Lets a thing be tapped elsewhere as it grows.</summary>
public sealed class ObjectSpotCollisionChooser : Component
{
    /// <param name="level">-1 for every level.</param>
    /// <param name="col">Where it can be tapped then.</param>
    public sealed record CollisionDTO(int level, Collider col);

    public string string_id = "";
    public List<CollisionDTO> collisions = [];

    public void Init()
    {
        // The owner's, also in the rival's half: both play in the same cafe.
        var level = SpotManager.instance.GetItem(string_id)?.GetLevel() ?? 0;
        foreach (var choice in collisions)
            choice.col.IsOn = choice.level == -1 || choice.level == level;
    }
}

/// <summary>Lets a thing be tapped on more of itself while its neighbours are not built.</summary>
public sealed class ObjectSpotCollisionChooserBySpot : Component
{
    /// <param name="spots">Places that must be empty.</param>
    /// <param name="col">Where it can be tapped then. Null in a choice that was never filled.</param>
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

/// <summary>On a model that stands in several places: each has its own part that can be tapped.</summary>
public sealed class MachineCollisionChooser : Component
{
    /// <param name="name">Of the place.</param>
    /// <param name="col">Switched on there.</param>
    public sealed record CollisionDTO(string name, Collider col);

    public List<CollisionDTO> collisions = [];

    protected override void Started() => collisions.Find(choice => choice.name == Object.Name)?.col.IsOn = true;
}
