namespace Kettlorum.Engine;

/// <summary>The objects that come and go together.</summary>
public sealed class Scene(string name)
{
    internal static readonly Scene None = new("none");
    internal readonly List<SceneObject> roots = [];

    public string Name => name;
    public IReadOnlyList<SceneObject> Roots => roots;

    public override string ToString() => name;
}

/// <summary>A scene on its way in. It opens at the end of a frame, as soon as it may.</summary>
public sealed class SceneLoading
{
    internal SceneLoading(string name, bool beside)
    {
        Name = name;
        Beside = beside;
    }

    public string Name { get; }

    /// <summary>Joins the scenes that are there in place of replacing them.</summary>
    public bool Beside { get; }

    /// <summary>Held back while false.</summary>
    public bool MayOpen { get; set; } = true;

    public bool IsDone { get; internal set; }
}

/// <summary>Which scenes there are, and which are on the stage now.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Template> known = [];
    static readonly List<Scene> loaded = [];
    static readonly List<SceneLoading> coming = [];
    static readonly List<Scene> leaving = [];
    static Scene? underConstruction;

    /// <summary>Holds what outlives the scenes.</summary>
    public static Scene Lasting { get; private set; } = new("lasting");

    /// <summary>The scene that was loaded last in place of another.</summary>
    public static Scene Current { get; private set; } = new("empty");

    public static IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Tells of each scene when all in it is created and nothing has started yet.</summary>
    public static event Action<Scene>? Opened;

    internal static Scene Receiving => underConstruction ?? Current;

    /// <summary>Makes a scene known by name. Its template puts its objects below the given one or beside it.</summary>
    public static void Define(string name, Template template) => known[name] = template;

    public static bool Knows(string name) => known.ContainsKey(name);

    /// <summary>Replaces all loaded scenes at the end of this frame; at once when no frame is running.</summary>
    public static SceneLoading Load(string name) => Expect(new SceneLoading(name, beside: false));

    /// <summary>Loads a scene beside those that are there.</summary>
    public static SceneLoading LoadBeside(string name) => Expect(new SceneLoading(name, beside: true));

    /// <summary>Lets a scene that was loaded beside others go at the end of this frame.</summary>
    public static void Unload(string name)
    {
        if (loaded.FindLast(scene => scene.Name == name) is { } scene)
            leaving.Add(scene);
        else
            Log.Warn($"The scene '{name}' is not loaded, so it cannot go.");
    }

    /// <summary>The first part of this type in any scene, also on objects that are switched off.</summary>
    public static T? Find<T>()
        where T : class
    {
        foreach (var scene in loaded.Append(Lasting))
        foreach (var root in scene.roots)
            if (root.Below<T>() is { } found)
                return found;
        return null;
    }

    public static IEnumerable<T> FindAll<T>()
        where T : class
    {
        foreach (var scene in loaded.Append(Lasting))
        foreach (var root in scene.roots)
        foreach (var found in root.All<T>())
            yield return found;
    }

    /// <summary>An object by name in any scene, also below switched-off ones.</summary>
    public static SceneObject? Find(string name)
    {
        foreach (var scene in loaded.Append(Lasting))
        foreach (var root in scene.roots)
            if (Search(root, name) is { } found)
                return found;
        return null;

        static SceneObject? Search(SceneObject at, string name)
        {
            if (at.IsGone)
                return null;
            if (at.Name == name)
                return at;
            foreach (var child in at.Children)
                if (Search(child, name) is { } found)
                    return found;
            return null;
        }
    }

    static SceneLoading Expect(SceneLoading next)
    {
        if (!known.ContainsKey(next.Name))
            throw new ArgumentException($"There is no scene '{next.Name}'.");
        coming.Add(next);
        if (!Loop.IsRunning)
            Settle();
        return next;
    }

    /// <summary>Lets scenes go and opens those that are due, at the end of a frame.</summary>
    internal static void Settle()
    {
        // By number: a farewell may send off another.
        for (var i = 0; i < leaving.Count; i++)
            Close(leaving[i]);
        leaving.Clear();
        for (var i = 0; i < coming.Count; i++)
        {
            var next = coming[i];
            if (!next.MayOpen)
                continue;
            coming.RemoveAt(i--);
            if (!next.Beside)
                foreach (var scene in loaded.ToArray())
                    Close(scene);
            Open(next);
        }
    }

    static void Open(SceneLoading next)
    {
        var scene = new Scene(next.Name);
        loaded.Add(scene);
        if (!next.Beside)
            Current = scene;
        underConstruction = scene;
        try
        {
            SceneObject.Build(next.Name, known[next.Name]);
        }
        catch (Exception fault)
        {
            Log.Error($"The scene '{next.Name}' could not be built", fault);
            Notices.Tell("notice_scene_broken", fault.Message);
        }
        finally
        {
            underConstruction = null;
        }
        next.IsDone = true;
        Opened.TellEach(scene);
    }

    static void Close(Scene scene)
    {
        foreach (var root in scene.roots.ToArray())
            root.Destroy();
        Lifecycle.Bury();
        loaded.Remove(scene);
        ClassEvents.NameThoseLeftBehind(scene);
    }

    internal static void Reset()
    {
        foreach (var scene in loaded.ToArray())
            Close(scene);
        foreach (var root in Lasting.roots.ToArray())
            root.Destroy();
        Lifecycle.Bury();
        known.Clear();
        loaded.Clear();
        coming.Clear();
        leaving.Clear();
        Opened = null;
        Lasting = new("lasting");
        Current = new("empty");
        loaded.Add(Current);
    }

    static Scenes() => loaded.Add(Current);
}
