namespace Kettlorum.Game.Day;

/// <summary>Makes what a spawner sends.</summary>
public class GenericObjectSpawnerLogic : Component
{
    protected ObjectSpawnerId spawn_id;

    public ObjectSpawnerId SpawnId
    {
        set => spawn_id = value;
    }

    public virtual void Spawn(Template fab, SceneObject? parent) => SceneObject.Build("spawned", fab, parent);
}
