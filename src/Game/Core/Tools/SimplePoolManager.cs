namespace Kettlorum.Game.Core;

/// <summary>
/// Things of a scene that come and go all the time, by name: they are handed out again and again in place of being built and destroyed.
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

    /// <summary>Null where this scene has no such thing. The caller gives it its place.</summary>
    public SceneObject? Spawn_Item(string id)
    {
        if (!pool_dict.TryGetValue(id, out var template))
            return null;
        // Two scenes may mean different things by one name.
        var item = Pool.Of($"{Object.Scene}/{id}", template).Take();
        obj_repo.Add(item);
        return item;
    }

    /// <summary>Takes everything back and ends the handing out, so that what the scene has loaded can go.</summary>
    public void Clear()
    {
        foreach (var item in obj_repo)
            Pool.GiveBack(item);
        obj_repo.Clear();
        pool_dict.Clear();
    }
}
