namespace Kettlorum.Game.Day;

/// <summary>
/// Sends things into a level, above all guests, each kind at its own pace. How a thing is made is the matter of its
/// <see cref="GenericObjectSpawnerLogic"/>.
/// </summary>
public sealed class ObjectSpawner : OnePerScene<ObjectSpawner>
{
    /// <summary>One kind, and whether it comes. Pausing and closing both end it; only what is paused can simply be resumed.</summary>
    public sealed class SpawnDTO
    {
        public ObjectSpawnerId id;
        public required Template fab_spawn;
        public required GenericObjectSpawnerLogic spawner_logic;

        /// <summary>Null for the top of the scene.</summary>
        public SceneObject? spawn_parent;

        /// <summary>The timers by which guests come, side by side.</summary>
        public List<SpawnTimerDTO> spawn_timers = [];

        /// <summary>The first comes at once.</summary>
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

        /// <summary>Seconds since the last one came.</summary>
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
            // By number: a guest who comes may bring about another timer.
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

    /// <summary>Null where nobody of that kind ever comes. All that is asked of such a kind does nothing.</summary>
    public SpawnDTO? GetSpawn(ObjectSpawnerId id) => dict_spawns.GetValueOrDefault(id);

    /// <summary>One comes now, whatever else is said of its kind.</summary>
    public void Spawn(ObjectSpawnerId id) => GetSpawn(id)?.Spawn();

    public void SetActive(ObjectSpawnerId id, bool value)
    {
        if (GetSpawn(id) is { is_closed: false } spawn)
            spawn.is_active = value;
    }

    /// <summary>Nobody comes through this door any more today.</summary>
    public void Close(ObjectSpawnerId id)
    {
        Pause(id);
        GetSpawn(id)?.can_resume = false;
    }

    /// <summary>Lets nobody come until <see cref="Resume"/>.</summary>
    public void Pause(ObjectSpawnerId id) => GetSpawn(id)?.Set(isActive: false, isClosed: true);

    public void Resume(ObjectSpawnerId id)
    {
        if (GetSpawn(id) is { can_resume: true })
            ForceResume(id);
    }

    /// <summary>Even what was closed for good.</summary>
    public void ForceResume(ObjectSpawnerId id) => GetSpawn(id)?.Set(isActive: true, isClosed: false);

    /// <summary>Something comes in every frame until its pace is set.</summary>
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
