namespace Kettlorum.Engine;

/// <summary>
/// Copies of one template that are used again and again. Taking one answers at once and runs its Enabled, giving it back its Disabled;
/// Created and Started run once in its life.
/// </summary>
public sealed class Pool
{
    static readonly PerGame<Dictionary<object, Pool>> known = new(() => []);

    readonly string name;
    readonly Template template;
    readonly Stack<Pooled> resting = new();

    Pool(string name, Template template)
    {
        this.name = name;
        this.template = template;
    }

    /// <summary>The pool of this name, made from the template when it is asked for first.</summary>
    public static Pool Of(string name, Template template) => Of(name, name, template);

    /// <summary>The template's own pool.</summary>
    public static Pool Of(Template template) => Of(template, template.Method.Name, template);

    static Pool Of(object key, string name, Template template)
    {
        if (!known.Value.TryGetValue(key, out var pool))
            known.Value[key] = pool = new(name, template);
        return pool;
    }

    /// <summary>Builds copies ahead of time. Nothing in them runs until they are taken.</summary>
    public void Prepare(int count)
    {
        while (resting.Count < count)
            resting.Push(Make(parent: null, at: default, active: false));
    }

    /// <summary>A copy at a place seen from its parent, upright and as large as the template made it.</summary>
    public SceneObject Take(SceneObject? parent = null, Vector2 at = default)
    {
        while (resting.TryPop(out var one))
            if (!one.Object.IsGone) // It may have gone with its scene.
            {
                one.Leave(parent, at);
                return one.Object;
            }
        return Make(parent, at, active: true).Object;
    }

    /// <summary>Takes one out, and gives back the part that the caller wants to fill.</summary>
    public T Take<T>(SceneObject? parent = null, Vector2 at = default)
        where T : class => Take(parent, at).Need<T>();

    /// <summary>
    /// Puts a copy to rest, with all that it still had on its way. A second time does nothing, and what came from no pool is destroyed.
    /// </summary>
    public static void GiveBack(SceneObject thing)
    {
        if (thing.IsGone)
            return;
        if (thing.Get<Pooled>() is not { } pooled)
            thing.Destroy();
        else if (pooled.Rest())
            pooled.Home.resting.Push(pooled);
    }

    /// <summary>Destroys all copies that rest, in every pool. Those in use come back as before.</summary>
    public static void ClearAll()
    {
        foreach (var pool in known.Value.Values)
            while (pool.resting.TryPop(out var one))
                one.Object.Destroy();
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

    /// <summary>Remembers where a copy belongs, and whether it is there.</summary>
    sealed class Pooled(Pool home, Vector2 scale, bool inUse) : Component
    {
        internal Pool Home => home;

        internal void Leave(SceneObject? parent, Vector2 at)
        {
            inUse = true;
            if (parent is null)
                Object.MoveToCurrentScene();
            else
                Object.SetParent(parent, keepPlace: false);
            Object.Position = at;
            Object.Turn = 0;
            Object.Scale = scale;
            Object.Active = true;
        }

        /// <summary>False when it rests already.</summary>
        internal bool Rest()
        {
            if (!inUse)
                return false;
            inUse = false;
            Object.Active = false;
            // What the last user set going must not reach the next one.
            Still(Object);
            // Away from a parent that may go.
            Object.SetParent(null, keepPlace: false);
            return true;
        }

        static void Still(SceneObject at)
        {
            Tweens.Kill(at);
            foreach (var part in at.ComponentList)
            {
                Tweens.Kill(part);
                part.CancelCalls();
            }
            foreach (var child in at.ChildList)
                Still(child);
        }
    }
}
