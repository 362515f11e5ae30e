namespace Kettlorum.Engine;

/// <summary>
/// Builds an object: adds its components and children, and sets its position. Its components don't run until the
/// template has returned.
/// </summary>
public delegate void Template(SceneObject root);

/// <summary>
/// An object in a scene. It has a name, a position, children, and components that define its behaviour.
/// </summary>
public sealed partial class SceneObject
{
    internal static readonly SceneObject Nowhere = new("nowhere");

    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true;

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>Null for the root objects of a scene.</summary>
    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>True once this object or one of its parents has been destroyed.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>The scene that the object is in. When the scene closes, the object is destroyed.</summary>
    public Scene Scene => Parent?.Scene ?? scene;
    Scene scene = Scene.None;

    /// <summary>Creates an empty object. Without a parent, it becomes a root object of the current scene.</summary>
    public SceneObject(string name, SceneObject? parent)
    {
        if (parent is { IsDestroyed: true })
            throw new InvalidOperationException(
                $"'{name}' cannot be added to '{parent.Path}', which has been destroyed."
            );
        Name = name;
        if (parent is null)
            MoveTo(Scenes.SceneForNewObjects);
        else
            MoveTo(parent);
    }

    SceneObject(string name) => Name = name;

    /// <summary>
    /// Builds an object from its template. All components are created before this returns, parents before children, so
    /// the caller can use them immediately. Inside another template, the components are only created once the outermost
    /// template has returned. They start in the object's first frame.
    /// </summary>
    public static SceneObject Build(string name, Template template, SceneObject? parent = null, Vector2 at = default)
    {
        var root = new SceneObject(name, parent) { Position = at };
        Lifecycle.Build(root, template);
        return root;
    }

    /// <summary>
    /// Builds an object from its template, and returns its component of type <typeparamref name="T"/>.
    /// </summary>
    public static T Build<T>(string name, Template template, SceneObject? parent = null, Vector2 at = default)
        where T : class =>
        Build(name, template, parent, at).Get<T>()
        ?? throw new InvalidOperationException($"The template '{name}' has no {typeof(T).Name}.");

    /// <summary>
    /// Builds an object that isn't in any scene, only to read the data in its components. The components never run.
    /// </summary>
    public static SceneObject BuildDetached(string name, Template template)
    {
        var root = new SceneObject(name);
        Lifecycle.BuildDetached(root, template);
        return root;
    }

    /// <summary>Adds an empty child.</summary>
    public SceneObject AddChild(string name) => new(name, this);

    public SceneObject AddChild(string name, Template template, Vector2 at = default) =>
        Build(name, template, this, at);

    /// <summary>
    /// Adds a component. It's created immediately or, inside a template, once the template has returned.
    /// </summary>
    public T Add<T>()
        where T : Component, new() => Add(new T());

    public T Add<T>(T part)
        where T : Component
    {
        if (part.Object != Nowhere)
            throw new InvalidOperationException(
                $"{part} already belongs to an object, so it cannot be added to another."
            );
        part.Object = this;
        components.Add(part);
        Lifecycle.Added(part);
        return part;
    }

    /// <summary>The first component of this type on this object, or null.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var part in components)
            if (part is T wanted && !part.IsDestroyed)
                return wanted;
        return null;
    }

    /// <summary>The first component of this type on this object. Throws an exception if there's none.</summary>
    public T GetRequired<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"'{Path}' has no {typeof(T).Name}.");

    /// <summary>The nearest component of this type on this object or its parents, or null.</summary>
    public T? GetInParents<T>()
        where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// All components of this type on this object and its descendants, parents before children. With <paramref
    /// name="evenInactive"/>, inactive objects are included.
    /// </summary>
    public IEnumerable<T> All<T>(bool evenInactive = true)
        where T : class
    {
        var waiting = new Stack<SceneObject>([this]);
        while (waiting.TryPop(out var at))
        {
            if (!evenInactive && !at.Active)
                continue;
            foreach (var part in at.components)
                if (part is T wanted && !part.IsDestroyed)
                    yield return wanted;
            for (var i = at.children.Count - 1; i >= 0; i--)
                waiting.Push(at.children[i]);
        }
    }

    /// <summary>The first component of this type on this object or its descendants, or null if there's none.</summary>
    public T? GetInChildren<T>(bool evenInactive = true)
        where T : class
    {
        // This is called in every frame, so it must not allocate memory.
        if (!evenInactive && !Active)
            return null;
        foreach (var part in components)
            if (part is T wanted && !part.IsDestroyed)
                return wanted;
        foreach (var child in children)
            if (child.GetInChildren<T>(evenInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>A child by name, or a descendant by its path ("panel/title"). Null if there's none.</summary>
    public SceneObject? Find(string path)
    {
        // Clips look up their objects in every frame, so this must not allocate memory.
        var at = this;
        foreach (var name in path.AsSpan().Split('/'))
        {
            if (at.ChildNamed(path.AsSpan(name)) is not { } child)
                return null;
            at = child;
        }
        return at;
    }

    SceneObject? ChildNamed(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
            if (name.SequenceEqual(child.Name) && !child.IsDestroyed)
                return child;
        return null;
    }

    /// <summary>True if this object itself is active, even if one of its parents isn't.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;
            active = value;
            if (Parent?.ActiveInTree ?? true)
                Lifecycle.Refresh(this);
        }
    }

    /// <summary>True if this object and all its parents are active.</summary>
    public bool ActiveInTree
    {
        get
        {
            for (var at = this; at is not null; at = at.Parent)
                if (!at.active)
                    return false;
            return true;
        }
    }

    /// <summary>
    /// Moves this object to another parent or, if that is null, makes it a root object of its scene. If <paramref
    /// name="keepPlace"/> is true, it stays at the same place on the screen. Otherwise, it keeps its position relative
    /// to the parent.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepPlace = true)
    {
        if (parent == Parent)
            return;
        for (var at = parent; at is not null; at = at.Parent)
            if (at == this)
                throw new InvalidOperationException($"'{Path}' cannot be moved into itself or one of its descendants.");
        var worldTransform = WorldTransform;
        var currentScene = Scene;
        Detach();
        if (parent is null)
            MoveTo(currentScene);
        else
            MoveTo(parent);
        if (keepPlace)
            WorldTransform = worldTransform;
        else
            MarkMoved();
        Lifecycle.Refresh(this);
    }

    /// <summary>The object's index among its parent's children. Later ones are drawn on top of earlier ones.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    List<SceneObject> Siblings => Parent?.children ?? scene.roots;

    /// <summary>Keeps this object when its scene is replaced.</summary>
    public void OutliveScenes()
    {
        if (Parent is not null)
            SetParent(null);
        Detach();
        MoveTo(Scenes.Persistent);
    }

    /// <summary>Removes this object and its descendants at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        MarkDestroyed();
        Lifecycle.QueueDestroy(this);
    }

    /// <summary>Removes all children at the end of the frame. New ones can be added immediately.</summary>
    public void DestroyChildren()
    {
        foreach (var child in children)
            child.Destroy();
    }

    public bool IsBelow(SceneObject other)
    {
        for (var at = Parent; at is not null; at = at.Parent)
            if (at == other)
                return true;
        return false;
    }

    /// <summary>The names of all parents and of this object, separated by slashes, for messages.</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    public override string ToString() => Path;

    internal List<SceneObject> ChildList => children;
    internal List<Component> ComponentList => components;

    internal void Refresh(Component part) => Lifecycle.Refresh(part, ActiveInTree);

    internal void MoveTo(Scene newScene)
    {
        scene = newScene;
        newScene.roots.Add(this);
    }

    void MoveTo(SceneObject parent)
    {
        scene = Scene.None;
        Parent = parent;
        parent.children.Add(this);
    }

    internal void MoveToCurrentScene()
    {
        if (Parent is not null)
            SetParent(null, keepPlace: false);
        if (scene == Scenes.SceneForNewObjects)
            return;
        Detach();
        MoveTo(Scenes.SceneForNewObjects);
    }

    internal void Detach()
    {
        Siblings.Remove(this);
        Parent = null;
    }

    void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var part in components)
            part.IsDestroyed = true;
        foreach (var child in children)
            child.MarkDestroyed();
    }
}
