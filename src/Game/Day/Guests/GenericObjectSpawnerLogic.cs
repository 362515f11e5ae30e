namespace Kettlorum.Game.Day;

/// <summary>Creates the objects of one kind for <see cref="ObjectSpawner"/>.</summary>
public class GenericObjectSpawnerLogic : Component
{
    protected ObjectSpawnerId spawn_id;

    public ObjectSpawnerId SpawnId
    {
        set => spawn_id = value;
    }

    public virtual void Spawn(Template fab, SceneObject? parent) => SceneObject.Build("spawned", fab, parent);
}
