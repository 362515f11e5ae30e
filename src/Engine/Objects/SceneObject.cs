namespace Kettlorum.Engine;

/// <summary>Builds an object: gives it its parts, its children, its place. Nothing takes a step before it has returned.</summary>
public delegate void Template(SceneObject root);

/// <summary>
/// A thing in a scene: a name, a place, children, and the components that make it do something.
/// </summary>
public sealed partial class SceneObject
{
    internal static readonly SceneObject Nowhere = new("nowhere");

    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true;

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>Null at the top of a scene.</summary>
    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>True from the moment of <see cref="Destroy"/>, or of anything above it.</summary>
    public bool IsGone { get; private set; }

    /// <summary>The scene that this goes with.</summary>
    public Scene Scene => Parent?.Scene ?? scene;
    Scene scene = Scene.None;

    /// <summary>Creates an empty object. At the top of the current scene when there is no parent.</summary>
    public SceneObject(string name, SceneObject? parent)
    {
        if (parent is { IsGone: true })
            throw new InvalidOperationException($"'{name}' cannot be put under '{parent.Path}', which is gone.");
        Name = name;
        if (parent is null)
            MoveTo(Scenes.Receiving);
        else
            MoveTo(parent);
    }

    SceneObject(string name) => Name = name;

    /// <summary>
    /// Builds an object from its template. Everything in it is created before this returns, parents first, so the caller's next lines
    /// can fill it; it starts in its first frame.
    /// </summary>
    public static SceneObject Build(string name, Template template, SceneObject? parent = null, Vector2 at = default)
    {
        var root = new SceneObject(name, parent) { Position = at };
        Lifecycle.Build(root, template);
        return root;
    }

    /// <summary>Builds from a template, and gives back the part that the caller wants to fill.</summary>
    public static T Build<T>(string name, Template template, SceneObject? parent = null, Vector2 at = default)
        where T : class =>
        Build(name, template, parent, at).Get<T>()
        ?? throw new InvalidOperationException($"The template '{name}' has no {typeof(T).Name}.");

    /// <summary>Builds a template only to read it: no step of it ever runs.</summary>
    public static SceneObject Sample(string name, Template template)
    {
        var root = new SceneObject(name);
        Lifecycle.Sketch(root, template);
        return root;
    }

    /// <summary>An empty child, to be given parts.</summary>
    public SceneObject Child(string name) => new(name, this);

    /// <summary>A child built on the spot.</summary>
    public SceneObject Child(string name, Template template, Vector2 at = default) => Build(name, template, this, at);

    /// <summary>Adds a part. On a living object it is created at once, inside a template when the template has returned.</summary>
    public T Add<T>()
        where T : Component, new() => Add(new T());

    public T Add<T>(T part)
        where T : Component
    {
        if (part.Object != Nowhere)
            throw new InvalidOperationException($"{part} is already part of an object.");
        part.Object = this;
        components.Add(part);
        Lifecycle.Added(part);
        return part;
    }

    /// <summary>The first part of this type, or null.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var part in components)
            if (part is T wanted && !part.IsGone)
                return wanted;
        return null;
    }

    /// <summary>The part of this type, which must be there.</summary>
    public T Need<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"'{Path}' has no {typeof(T).Name}.");

    /// <summary>The nearest part of this type on this object or above it.</summary>
    public T? Above<T>()
        where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Every part of this type here and below, in the order of the tree.</summary>
    public IEnumerable<T> All<T>(bool evenInactive = true)
        where T : class
    {
        var waiting = new Stack<SceneObject>([this]);
        while (waiting.TryPop(out var at))
        {
            if (!evenInactive && !at.Active)
                continue;
            foreach (var part in at.components)
                if (part is T wanted && !part.IsGone)
                    yield return wanted;
            for (var i = at.children.Count - 1; i >= 0; i--)
                waiting.Push(at.children[i]);
        }
    }

    /// <summary>The first part of this type here or below.</summary>
    public T? Below<T>(bool evenInactive = true)
        where T : class
    {
        // Asked in many frames, so this leaves no garbage.
        if (!evenInactive && !Active)
            return null;
        foreach (var part in components)
            if (part is T wanted && !part.IsGone)
                return wanted;
        foreach (var child in children)
            if (child.Below<T>(evenInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>A direct child by name, or one further down by a path ("panel/title").</summary>
    public SceneObject? Find(string path)
    {
        // Clips look for their children in every frame, so this leaves no garbage.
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
            if (name.SequenceEqual(child.Name) && !child.IsGone)
                return child;
        return null;
    }

    /// <summary>Whether this object itself is switched on.</summary>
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

    /// <summary>Switched on, and so is everything above it.</summary>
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

    /// <summary>Moves this below another object, or to the top of its scene. Its place on the screen stays unless told otherwise.</summary>
    public void SetParent(SceneObject? parent, bool keepPlace = true)
    {
        if (parent == Parent)
            return;
        for (var at = parent; at is not null; at = at.Parent)
            if (at == this)
                throw new InvalidOperationException($"'{Path}' cannot be put below itself.");
        var place = World;
        var home = Scene;
        Leave();
        if (parent is null)
            MoveTo(home);
        else
            MoveTo(parent);
        if (keepPlace)
            World = place;
        else
            MarkMoved();
        Lifecycle.Refresh(this);
    }

    /// <summary>Where this stands among its parent's children; later ones are drawn over earlier ones.</summary>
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

    /// <summary>Lets this object live on when its scene is replaced.</summary>
    public void OutliveScenes()
    {
        if (Parent is not null)
            SetParent(null);
        Leave();
        MoveTo(Scenes.Lasting);
    }

    /// <summary>Takes this object and all below it away at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsGone)
            return;
        MarkGone();
        Lifecycle.Condemn(this);
    }

    /// <summary>Takes away all that is below this, which may be filled anew in the same frame.</summary>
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

    /// <summary>Names from the top down, for messages.</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    public override string ToString() => Path;

    internal List<SceneObject> ChildList => children;
    internal List<Component> ComponentList => components;

    internal void Refresh(Component part) => Lifecycle.Refresh(part, ActiveInTree);

    internal void MoveTo(Scene home)
    {
        scene = home;
        home.roots.Add(this);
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
        if (scene == Scenes.Receiving)
            return;
        Leave();
        MoveTo(Scenes.Receiving);
    }

    internal void Leave()
    {
        Siblings.Remove(this);
        Parent = null;
    }

    void MarkGone()
    {
        IsGone = true;
        foreach (var part in components)
            part.IsGone = true;
        foreach (var child in children)
            child.MarkGone();
    }
}
