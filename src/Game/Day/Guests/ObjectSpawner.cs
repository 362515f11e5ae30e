namespace Kettlorum.Game.Day;

/// <summary>
/// Creates objects in a level at regular intervals, mainly guests. Each kind has its own timers, and a
/// <see cref="GenericObjectSpawnerLogic"/> that builds the objects.
/// </summary>
public sealed class ObjectSpawner : OnePerScene<ObjectSpawner>
{
    /// <summary>
    /// One kind of object. <see cref="Pause"/> and <see cref="Close"/> both stop it, but <see cref="Resume"/> only
    /// works after a pause.
    /// </summary>
    public sealed class SpawnDTO
    {
        public ObjectSpawnerId id;
        public required Template fab_spawn;
        public required GenericObjectSpawnerLogic spawner_logic;

        /// <summary>The parent of new objects. Null for the top level of the scene.</summary>
        public SceneObject? spawn_parent;

        /// <summary>The timers, which run in parallel. Each creates an object whenever its cooldown is over.</summary>
        public List<SpawnTimerDTO> spawn_timers = [];

        /// <summary>True if each timer creates its first object at once.</summary>
        public bool spawn_on_awake;

        public bool is_active = true;
        public bool is_closed;
        public bool can_resume = true;

        internal void Set(bool isActive, bool isClosed)
        {
            is_active = isActive;
            is_closed = isClosed;
        }

        internal void Spawn() => spawner_logic.Spawn(fab_spawn, spawn_parent);
    }

    public sealed class SpawnTimerDTO
    {
        public RangeFloat spawn_cooldown = new();

        /// <summary>Seconds since this timer last created an object.</summary>
        public float spawn_time;
    }

    public SpawnDTO[] fab_spawns = [];

    readonly Dictionary<ObjectSpawnerId, SpawnDTO> dict_spawns = [];

    protected override void Created()
    {
        foreach (var spawn in fab_spawns)
        {
            dict_spawns.Add(spawn.id, spawn);
            spawn.spawner_logic.SpawnId = spawn.id;
            foreach (var timer in spawn.spawn_timers)
                Draw(spawn, timer);
        }
    }

    protected override void Step()
    {
        foreach (var spawn in fab_spawns)
            // Not foreach, because a new guest may add another timer.
            for (var i = 0; i < spawn.spawn_timers.Count && spawn is { is_active: true, is_closed: false }; i++)
            {
                var timer = spawn.spawn_timers[i];
                timer.spawn_time += Time.Delta;
                if (timer.spawn_time < timer.spawn_cooldown.value)
                    continue;
                spawn.Spawn();
                timer.spawn_cooldown.RegenValue();
                timer.spawn_time = 0;
            }
    }

    static void Draw(SpawnDTO spawn, SpawnTimerDTO timer)
    {
        timer.spawn_cooldown.RegenValue();
        if (spawn.spawn_on_awake)
            timer.spawn_time = timer.spawn_cooldown.value;
    }

    /// <summary>
    /// Returns null for a kind that this level doesn't have. The other methods do nothing for such a kind.
    /// </summary>
    public SpawnDTO? GetSpawn(ObjectSpawnerId id) => dict_spawns.GetValueOrDefault(id);

    /// <summary>Creates an object now, even if its kind is paused or closed.</summary>
    public void Spawn(ObjectSpawnerId id) => GetSpawn(id)?.Spawn();

    public void SetActive(ObjectSpawnerId id, bool value)
    {
        if (GetSpawn(id) is { is_closed: false } spawn)
            spawn.is_active = value;
    }

    /// <summary>
    /// Stops creating this kind of object for the rest of the day. Only <see cref="ForceResume"/> starts it again.
    /// </summary>
    public void Close(ObjectSpawnerId id)
    {
        Pause(id);
        GetSpawn(id)?.can_resume = false;
    }

    /// <summary>Stops creating this kind of object until <see cref="Resume"/> is called.</summary>
    public void Pause(ObjectSpawnerId id) => GetSpawn(id)?.Set(isActive: false, isClosed: true);

    public void Resume(ObjectSpawnerId id)
    {
        if (GetSpawn(id) is { can_resume: true })
            ForceResume(id);
    }

    /// <summary>Creates this kind of object again, even after <see cref="Close"/>.</summary>
    public void ForceResume(ObjectSpawnerId id) => GetSpawn(id)?.Set(isActive: true, isClosed: false);

    /// <summary>
    /// Adds a timer. Until <see cref="SetCooldown"/> sets its interval, it creates an object in every frame.
    /// </summary>
    public void AddSpawnTimer(ObjectSpawnerId id) => GetSpawn(id)?.spawn_timers.Add(new());

    public void SetCooldown(ObjectSpawnerId id, int index, float min, float max)
    {
        if (GetSpawn(id) is not { } spawn || index < 0 || index >= spawn.spawn_timers.Count)
            return;
        var timer = spawn.spawn_timers[index];
        timer.spawn_cooldown.min = min;
        timer.spawn_cooldown.max = max;
        Draw(spawn, timer);
    }
}
