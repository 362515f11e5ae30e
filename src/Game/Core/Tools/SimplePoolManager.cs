namespace Kettlorum.Game.Core;

/// <summary>
/// Spawns a scene's short-lived objects by name. They are taken from a pool instead of being built and destroyed.
/// </summary>
public sealed class SimplePoolManager : OnePerScene<SimplePoolManager>
{
    public sealed record DTObyEnum(SimplePoolSpawnerId id, Template obj);

    public sealed record DTObyString(string id, Template obj);

    readonly Dictionary<string, Template> pool_dict = [];
    readonly List<SceneObject> obj_repo = [];

    public IReadOnlyList<DTObyEnum> items_enum = [];
    public IReadOnlyList<DTObyString> items_string = [];

    protected override void Created()
    {
        foreach (var item in items_enum)
            pool_dict.Add(item.id.ToString(), item.obj);
        foreach (var item in items_string)
            pool_dict.Add(item.id, item.obj);
    }

    protected override void Destroyed() => Clear();

    public SceneObject? Spawn_Item(SimplePoolSpawnerId id) => Spawn_Item(id.ToString());

    /// <summary>
    /// Takes an object from its pool, or returns null if this scene has no such object. The caller has to position it.
    /// </summary>
    public SceneObject? Spawn_Item(string id)
    {
        if (!pool_dict.TryGetValue(id, out var template))
            return null;
        // The same name may refer to different objects in two scenes, so each scene has its own pools.
        var item = Pool.Of($"{Object.Scene}/{id}", template).Rent();
        obj_repo.Add(item);
        return item;
    }

    /// <summary>
    /// Returns all objects to their pools. From then on, nothing can be spawned, so that the assets of the scene can be
    /// released.
    /// </summary>
    public void Clear()
    {
        foreach (var item in obj_repo)
            Pool.Return(item);
        obj_repo.Clear();
        pool_dict.Clear();
    }
}
