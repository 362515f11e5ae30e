namespace Kettlorum.Game.World;

/// <summary>What stands on the floor, by name, and who listens to steps on it. All of it goes with the level.</summary>
public sealed partial class WorldIso
{
    readonly List<SceneObject> arr_objects = [];
    readonly List<IMachine> arr_machines = [];
    readonly List<ObjectPoke> arr_pokes = [];
    readonly Dictionary<string, SceneObject> dict_objects = [];
    readonly Dictionary<string, IMachine> dict_machines = [];
    readonly Dictionary<string, ObjectPoke> dict_pokes = [];
    readonly List<ObjectSensor> sensors = [];

    public void AddObject(string name, SceneObject obj) => Add(name, obj, arr_objects, dict_objects);

    public void AddMachine(string name, IMachine obj) => Add(name, obj, arr_machines, dict_machines);

    public void AddPoke(string name, ObjectPoke obj) => Add(name, obj, arr_pokes, dict_pokes);

    public SceneObject? GetObject(string name) => dict_objects.GetValueOrDefault(name);

    public IMachine? GetMachine(string name) => dict_machines.GetValueOrDefault(name);

    public ObjectPoke? GetPoke(string name) => dict_pokes.GetValueOrDefault(name);

    /// <summary>All things in the order in which they came.</summary>
    public IReadOnlyList<SceneObject> GetObjects() => arr_objects;

    /// <inheritdoc cref="GetObjects"/>
    public IReadOnlyList<IMachine> GetMachines() => arr_machines;

    /// <inheritdoc cref="GetObjects"/>
    public IReadOnlyList<ObjectPoke> GetPokes() => arr_pokes;

    static void Add<T>(string name, T thing, List<T> things, Dictionary<string, T> byName)
    {
        // Lessons, bots and recorded matches go by these names: the second would never be found.
        if (byName.TryAdd(name, thing))
            things.Add(thing);
        else
            Log.Error($"The level already has a {typeof(T).Name} by the name of '{name}'.");
    }

    public void AddSensor(ObjectSensor o) => sensors.Add(o);

    /// <summary>A walker enters a cell.</summary>
    public void SensorCheckIn(int x, int y, SceneObject o)
    {
        foreach (var sensor in sensors)
            sensor.CheckIn(x, y, o);
    }

    /// <summary>A walker leaves a cell.</summary>
    public void SensorCheckOut(int x, int y, SceneObject o)
    {
        foreach (var sensor in sensors)
            sensor.CheckOut(x, y, o);
    }
}
