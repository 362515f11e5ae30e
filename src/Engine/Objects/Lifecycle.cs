using System.Reflection;

namespace Kettlorum.Engine;

/// <summary>
/// Creates, starts, updates and destroys all components. The game relies on the order in which this happens.
/// </summary>
static class Lifecycle
{
    static readonly StepList fixedSteps = new(nameof(Component.FixedStep), part => part.FixedStep());
    static readonly StepList steps = new(nameof(Component.Step), part => part.Step());
    static readonly StepList lateSteps = new(nameof(Component.LateStep), part => part.LateStep());

    static readonly List<Component> toStart = [];
    static readonly List<Component> starting = [];
    static readonly List<SceneObject> objectsToDestroy = [];
    static readonly List<Component> componentsToDestroy = [];
    static readonly List<SceneObject> nestedRoots = [];

    /// <summary>
    /// How many templates are being built at the moment, one inside the other. Components are only created once the
    /// outermost template has returned.
    /// </summary>
    static int templateDepth;
    static long nextCreationIndex;

    /// <summary>
    /// How many components have ever been added. As long as this stays the same, a search that found nothing doesn't
    /// have to be repeated.
    /// </summary>
    internal static long Additions { get; private set; }

    internal static void Build(SceneObject root, Template template)
    {
        templateDepth++;
        try
        {
            template(root);
        }
        catch
        {
            // Otherwise, the half-built object would stay in the scene forever, without working components.
            root.Destroy();
            throw;
        }
        finally
        {
            templateDepth--;
        }
        if (templateDepth > 0)
        {
            nestedRoots.Add(root);
            return;
        }
        Refresh(root);
        // Most objects from nested templates are descendants of the root, so their components have just been created.
        // This loop is for those that were added elsewhere.
        while (nestedRoots.Count > 0)
        {
            var next = nestedRoots[0];
            nestedRoots.RemoveAt(0);
            Refresh(next);
        }
    }

    internal static void BuildDetached(SceneObject root, Template template)
    {
        templateDepth++;
        try
        {
            template(root);
        }
        finally
        {
            templateDepth--;
        }
    }

    internal static void Added(Component part)
    {
        Additions++;
        if (templateDepth == 0)
            Refresh(part, part.Object.ActiveInTree);
    }

    /// <summary>
    /// Creates, enables or disables the components of an object and its descendants, depending on whether they're
    /// active now.
    /// </summary>
    internal static void Refresh(SceneObject at)
    {
        // Objects from SceneObject.BuildDetached are in no scene, and their components never run.
        if (at.Scene == Scene.None)
            return;
        for (var i = 0; i < at.ComponentList.Count; i++)
            Refresh(at.ComponentList[i], at.ActiveInTree);
        for (var i = 0; i < at.ChildList.Count; i++)
            Refresh(at.ChildList[i]);
    }

    internal static void Refresh(Component part, bool objectIsActive)
    {
        if (part.IsCleanedUp || part.Object.Scene == Scene.None)
            return;
        if (objectIsActive && !part.WasCreated && !part.IsDestroyed)
        {
            if (templateDepth > 0)
                return;
            part.WasCreated = true;
            part.CreationIndex = nextCreationIndex++;
            Guard(part, static part => part.Created());
            if (part.IsDestroyed)
                return;
            objectIsActive = part.Object.ActiveInTree;
        }
        var isActive = objectIsActive && part.IsOn && part.WasCreated;
        // Must come before the next check, which returns if the component was already disabled. Its coroutines may
        // still be running, because they only stop when the object is deactivated.
        if (!objectIsActive)
            Routines.Stop(part);
        if (isActive == part.IsActiveAndEnabled)
            return;
        part.IsActiveAndEnabled = isActive;
        if (isActive)
        {
            if (!part.WasStarted && !toStart.Contains(part))
                toStart.Add(part);
            Guard(part, static part => part.Enabled());
        }
        else
            Guard(part, static part => part.Disabled());
    }

    /// <summary>
    /// Starts all new components that are enabled, including those that are added while this is running.
    /// </summary>
    internal static void Start()
    {
        while (toStart.Exists(part => part.IsActiveAndEnabled && !part.IsDestroyed))
        {
            starting.AddRange(toStart);
            toStart.Clear();
            starting.Sort(CompareOrder);
            foreach (var part in starting)
            {
                // A component is listed twice if another one has disabled and enabled it again while starting.
                if (part.IsDestroyed || part.WasStarted)
                    continue;
                if (!part.IsActiveAndEnabled)
                {
                    toStart.Add(part);
                    continue;
                }
                part.WasStarted = true;
                Guard(part, static part => part.Started());
                fixedSteps.Add(part);
                steps.Add(part);
                lateSteps.Add(part);
            }
            starting.Clear();
        }
    }

    internal static void FixedStep() => fixedSteps.Run();

    internal static void Step() => steps.Run();

    internal static void LateStep() => lateSteps.Run();

    internal static void QueueDestroy(SceneObject thing) => objectsToDestroy.Add(thing);

    internal static void QueueDestroy(Component part)
    {
        if (part.IsDestroyed)
            return;
        part.IsDestroyed = true;
        componentsToDestroy.Add(part);
    }

    /// <summary>
    /// Cleans up everything that was destroyed in this frame, and whatever is destroyed while this is running.
    /// </summary>
    internal static void CleanUp()
    {
        while (objectsToDestroy.Count + componentsToDestroy.Count > 0)
        {
            for (var i = 0; i < componentsToDestroy.Count; i++)
            {
                CleanUp(componentsToDestroy[i]);
                componentsToDestroy[i].Object.ComponentList.Remove(componentsToDestroy[i]);
            }
            componentsToDestroy.Clear();
            for (var i = 0; i < objectsToDestroy.Count; i++)
            {
                CleanUp(objectsToDestroy[i]);
                objectsToDestroy[i].Detach();
            }
            objectsToDestroy.Clear();
        }
    }

    static void CleanUp(SceneObject thing)
    {
        foreach (var part in thing.ComponentList.ToArray())
            CleanUp(part);
        foreach (var child in thing.ChildList.ToArray())
            CleanUp(child);
    }

    static void CleanUp(Component part)
    {
        if (part.IsCleanedUp)
            return;
        if (part.IsActiveAndEnabled)
        {
            part.IsActiveAndEnabled = false;
            Guard(part, static part => part.Disabled());
        }
        part.IsCleanedUp = true;
        part.IsDestroyed = true;
        if (part.WasCreated)
            Guard(part, static part => part.Destroyed());
    }

    /// <summary>
    /// Runs a step of a component. An exception is logged with the component's path, and the other components still
    /// run.
    /// </summary>
    internal static void Guard(Component part, Action<Component> step)
    {
        try
        {
            step(part);
        }
        catch (Exception exception)
        {
            Log.Error(part.ToString(), exception);
        }
    }

    static int CompareOrder(Component a, Component b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.CreationIndex.CompareTo(b.CreationIndex);

    internal static void Reset()
    {
        objectsToDestroy.Clear();
        componentsToDestroy.Clear();
        toStart.Clear();
        starting.Clear();
        nestedRoots.Clear();
        fixedSteps.Clear();
        steps.Clear();
        lateSteps.Clear();
        templateDepth = 0;
        nextCreationIndex = 0;
    }

    /// <summary>The components that override one of the step methods, in the order in which they run.</summary>
    sealed class StepList(string step, Action<Component> call)
    {
        readonly List<Component> components = [];
        readonly List<Component> added = [];
        readonly Dictionary<Type, bool> overrides = [];

        internal void Add(Component part)
        {
            if (Overrides(part.GetType()))
                added.Add(part);
        }

        internal void Run()
        {
            InsertAdded();
            var cleanedUp = 0;
            foreach (var part in components)
            {
                if (part.IsCleanedUp)
                    cleanedUp++;
                else if (part.IsActiveAndEnabled)
                    Guard(part, call);
            }
            if (cleanedUp > 0)
                components.RemoveAll(static part => part.IsCleanedUp);
        }

        internal void Clear()
        {
            components.Clear();
            added.Clear();
        }

        void InsertAdded()
        {
            foreach (var part in added)
            {
                var at = components.Count;
                while (at > 0 && CompareOrder(components[at - 1], part) > 0)
                    at--;
                components.Insert(at, part);
            }
            added.Clear();
        }

        bool Overrides(Type type)
        {
            if (overrides.TryGetValue(type, out var result))
                return result;
            var method = type.GetMethod(
                step,
                BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public,
                Type.EmptyTypes
            )!;
            return overrides[type] = method.DeclaringType != typeof(Component);
        }
    }
}
