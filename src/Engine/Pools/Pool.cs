namespace Kettlorum.Engine;

/// <summary>
/// An object pool, which reuses the objects of a template. Each time an object is rented, Enabled is called on its
/// components, and Disabled when it's returned. Created and Started are only called once.
/// </summary>
public sealed class Pool
{
    static readonly PerGame<Dictionary<object, Pool>> pools = new(() => []);

    readonly string name;
    readonly Template template;
    readonly Stack<Pooled> unused = new();

    Pool(string name, Template template)
    {
        this.name = name;
        this.template = template;
    }

    /// <summary>Returns the pool with this name. It's created from the template on first use.</summary>
    public static Pool Of(string name, Template template) => Of(name, name, template);

    public static Pool Of(Template template) => Of(template, template.Method.Name, template);

    static Pool Of(object key, string name, Template template)
    {
        if (!pools.Value.TryGetValue(key, out var pool))
            pools.Value[key] = pool = new(name, template);
        return pool;
    }

    /// <summary>
    /// Builds objects in advance, until <paramref name="count"/> of them are available. Their components don't run
    /// until the objects are rented.
    /// </summary>
    public void Prepare(int count)
    {
        while (unused.Count < count)
            unused.Push(Make(parent: null, at: default, active: false));
    }

    /// <summary>
    /// Returns an unused object, or builds one if there's none. Its position is relative to the parent, its rotation is
    /// 0, and its scale is that of the template.
    /// </summary>
    public SceneObject Rent(SceneObject? parent = null, Vector2 at = default)
    {
        while (unused.TryPop(out var pooled))
            if (!pooled.Object.IsDestroyed) // It may have been destroyed with its scene.
            {
                pooled.Activate(parent, at);
                return pooled.Object;
            }
        return Make(parent, at, active: true).Object;
    }

    /// <summary>Rents an object, and returns its component of type <typeparamref name="T"/>.</summary>
    public T Rent<T>(SceneObject? parent = null, Vector2 at = default)
        where T : class => Rent(parent, at).GetRequired<T>();

    /// <summary>
    /// Returns an object to its pool, and cancels its tweens and delayed calls. Does nothing if the object is already
    /// there. An object that doesn't come from a pool is destroyed.
    /// </summary>
    public static void Return(SceneObject thing)
    {
        if (thing.IsDestroyed)
            return;
        if (thing.Get<Pooled>() is not { } pooled)
            thing.Destroy();
        else if (pooled.TryDeactivate())
            pooled.Pool.unused.Push(pooled);
    }

    /// <summary>Destroys all unused objects, in every pool. Objects that are in use can still be returned.</summary>
    public static void ClearAll()
    {
        foreach (var pool in pools.Value.Values)
            while (pool.unused.TryPop(out var pooled))
                pooled.Object.Destroy();
    }

    Pooled Make(SceneObject? parent, Vector2 at, bool active) =>
        SceneObject.Build<Pooled>(
            name,
            root =>
            {
                template(root);
                root.Add(new Pooled(this, root.Scale, inUse: active));
                if (!active)
                    root.Active = false;
            },
            parent,
            at
        );

    /// <summary>Marks an object as belonging to a pool, and keeps track of whether it's in use.</summary>
    sealed class Pooled(Pool pool, Vector2 scale, bool inUse) : Component
    {
        internal Pool Pool => pool;

        internal void Activate(SceneObject? parent, Vector2 at)
        {
            inUse = true;
            if (parent is null)
                Object.MoveToCurrentScene();
            else
                Object.SetParent(parent, keepPlace: false);
            Object.Position = at;
            Object.Rotation = 0;
            Object.Scale = scale;
            Object.Active = true;
        }

        /// <summary>
        /// Deactivates the object, so that it can be rented again. Returns false if it's already unused.
        /// </summary>
        internal bool TryDeactivate()
        {
            if (!inUse)
                return false;
            inUse = false;
            Object.Active = false;
            // Tweens and calls that were started during this use must not affect the next one.
            CancelTweensAndCalls(Object);
            // Detaches the object from its parent, which may be destroyed before the object is used again.
            Object.SetParent(null, keepPlace: false);
            return true;
        }

        static void CancelTweensAndCalls(SceneObject at)
        {
            Tweens.Kill(at);
            foreach (var part in at.ComponentList)
            {
                Tweens.Kill(part);
                part.CancelCalls();
            }
            foreach (var child in at.ChildList)
                CancelTweensAndCalls(child);
        }
    }
}
