namespace Kettlorum.Engine;

/// <summary>A set of objects that are loaded and destroyed together.</summary>
public sealed class Scene(string name)
{
    internal static readonly Scene None = new("none");
    internal readonly List<SceneObject> roots = [];

    public string Name => name;
    public IReadOnlyList<SceneObject> Roots => roots;

    public override string ToString() => name;
}

/// <summary>
/// A scene that is being loaded. It opens at the end of a frame, as soon as <see cref="MayOpen"/> is true.
/// </summary>
public sealed class SceneLoading
{
    internal SceneLoading(string name, bool isAdditive)
    {
        Name = name;
        IsAdditive = isAdditive;
    }

    public string Name { get; }

    /// <summary>True if the scene is added to the loaded ones instead of replacing them.</summary>
    public bool IsAdditive { get; }

    /// <summary>True if the scene may open as soon as it's ready. Set it to false to delay that.</summary>
    public bool MayOpen { get; set; } = true;

    public bool IsDone { get; internal set; }
}

/// <summary>All scenes by name, and the ones that are loaded.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Template> templates = [];
    static readonly List<Scene> loaded = [];
    static readonly List<SceneLoading> loading = [];
    static readonly List<Scene> unloading = [];
    static Scene? sceneBeingBuilt;

    /// <summary>A scene that is always there, for objects that outlive the scene in which they were created.</summary>
    public static Scene Persistent { get; private set; } = new("lasting");

    /// <summary>The last scene that has replaced all others, and wasn't just added to them.</summary>
    public static Scene Current { get; private set; } = new("empty");

    public static IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>
    /// Raised for each new scene once all its objects have been created, but before any of them has started.
    /// </summary>
    public static event Action<Scene>? Opened;

    internal static Scene SceneForNewObjects => sceneBeingBuilt ?? Current;

    /// <summary>
    /// Registers a scene by name. Its template builds the root object, and may add more root objects.
    /// </summary>
    public static void Define(string name, Template template) => templates[name] = template;

    public static bool IsDefined(string name) => templates.ContainsKey(name);

    /// <summary>
    /// Replaces all loaded scenes with this one, at the end of this frame or, if no frame is running, immediately.
    /// </summary>
    public static SceneLoading Load(string name) => QueueLoading(new SceneLoading(name, isAdditive: false));

    /// <summary>
    /// Adds a scene to those that are loaded, at the end of this frame or, if no frame is running, immediately.
    /// </summary>
    public static SceneLoading LoadAdditive(string name) => QueueLoading(new SceneLoading(name, isAdditive: true));

    /// <summary>Closes a scene that was added with <see cref="LoadAdditive"/>, at the end of this frame.</summary>
    public static void Unload(string name)
    {
        if (loaded.FindLast(scene => scene.Name == name) is { } scene)
            unloading.Add(scene);
        else
            Log.Warn($"The scene '{name}' is not loaded, so it cannot be closed.");
    }

    /// <summary>The first component of this type in any scene, even on an inactive object, or null.</summary>
    public static T? Find<T>()
        where T : class
    {
        foreach (var scene in loaded.Append(Persistent))
        foreach (var root in scene.roots)
            if (root.GetInChildren<T>() is { } found)
                return found;
        return null;
    }

    public static IEnumerable<T> FindAll<T>()
        where T : class
    {
        foreach (var scene in loaded.Append(Persistent))
        foreach (var root in scene.roots)
        foreach (var found in root.All<T>())
            yield return found;
    }

    /// <summary>The first object of this name in any scene, even an inactive one, or null.</summary>
    public static SceneObject? Find(string name)
    {
        foreach (var scene in loaded.Append(Persistent))
        foreach (var root in scene.roots)
            if (Search(root, name) is { } found)
                return found;
        return null;

        static SceneObject? Search(SceneObject at, string name)
        {
            if (at.IsDestroyed)
                return null;
            if (at.Name == name)
                return at;
            foreach (var child in at.Children)
                if (Search(child, name) is { } found)
                    return found;
            return null;
        }
    }

    static SceneLoading QueueLoading(SceneLoading next)
    {
        if (!templates.ContainsKey(next.Name))
            throw new ArgumentException($"There is no scene '{next.Name}'.");
        loading.Add(next);
        if (!Loop.IsRunning)
            OpenAndCloseScenes();
        return next;
    }

    /// <summary>Carries out the pending requests to close or open scenes. To be called at the end of a frame.</summary>
    internal static void OpenAndCloseScenes()
    {
        // Not a foreach loop, because closing a scene may unload another.
        for (var i = 0; i < unloading.Count; i++)
            Close(unloading[i]);
        unloading.Clear();
        for (var i = 0; i < loading.Count; i++)
        {
            var next = loading[i];
            if (!next.MayOpen)
                continue;
            loading.RemoveAt(i--);
            if (!next.IsAdditive)
                foreach (var scene in loaded.ToArray())
                    Close(scene);
            Open(next);
        }
    }

    static void Open(SceneLoading next)
    {
        var scene = new Scene(next.Name);
        loaded.Add(scene);
        if (!next.IsAdditive)
            Current = scene;
        sceneBeingBuilt = scene;
        try
        {
            SceneObject.Build(next.Name, templates[next.Name]);
        }
        catch (Exception exception)
        {
            Log.Error($"The scene '{next.Name}' could not be built", exception);
            Notices.Report("notice_scene_broken", exception.Message);
        }
        finally
        {
            sceneBeingBuilt = null;
        }
        next.IsDone = true;
        Opened.Raise(scene);
    }

    static void Close(Scene scene)
    {
        foreach (var root in scene.roots.ToArray())
            root.Destroy();
        Lifecycle.CleanUp();
        loaded.Remove(scene);
        StaticEvents.UnsubscribeDestroyed(scene);
    }

    internal static void Reset()
    {
        foreach (var scene in loaded.ToArray())
            Close(scene);
        foreach (var root in Persistent.roots.ToArray())
            root.Destroy();
        Lifecycle.CleanUp();
        templates.Clear();
        loaded.Clear();
        loading.Clear();
        unloading.Clear();
        Opened = null;
        Persistent = new("lasting");
        Current = new("empty");
        loaded.Add(Current);
    }

    static Scenes() => loaded.Add(Current);
}
