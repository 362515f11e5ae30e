namespace Kettlorum.Game.World;

/// <summary>
/// This part finds the objects on the floor by name, and notifies sensors when a cook or guest enters or leaves a cell.
/// </summary>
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

    /// <summary>All objects, in the order in which they were added.</summary>
    public IReadOnlyList<SceneObject> GetObjects() => arr_objects;

    /// <summary>All machines, in the order in which they were added.</summary>
    public IReadOnlyList<IMachine> GetMachines() => arr_machines;

    /// <summary>All objects that can be used, in the order in which they were added.</summary>
    public IReadOnlyList<ObjectPoke> GetPokes() => arr_pokes;

    static void Add<T>(string name, T item, List<T> items, Dictionary<string, T> byName)
    {
        // Names must be unique, because lessons, bots and recorded matches refer to objects by name.
        if (byName.TryAdd(name, item))
            items.Add(item);
        else
            Log.Error($"The level already has a {typeof(T).Name} named '{name}', so the second one can't be found.");
    }

    public void AddSensor(ObjectSensor o) => sensors.Add(o);

    /// <summary>Called when a cook or guest enters a cell.</summary>
    public void SensorCheckIn(int x, int y, SceneObject o)
    {
        foreach (var sensor in sensors)
            sensor.CheckIn(x, y, o);
    }

    /// <summary>Called when a cook or guest leaves a cell.</summary>
    public void SensorCheckOut(int x, int y, SceneObject o)
    {
        foreach (var sensor in sensors)
            sensor.CheckOut(x, y, o);
    }
}
