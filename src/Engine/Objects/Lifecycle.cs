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
    static readonly List<SceneObject> condemned = [];
    static readonly List<Component> condemnedParts = [];
    static readonly List<SceneObject> builtMeanwhile = [];

    /// <summary>
    /// How many templates are being built at the moment, one inside the other. Components are only created once the
    /// outermost template has returned.
    /// </summary>
    static int templates;
    static long births;

    /// <summary>
    /// How many components have ever been added. As long as this stays the same, a search that found nothing doesn't
    /// have to be repeated.
    /// </summary>
    internal static long Additions { get; private set; }

    internal static void Build(SceneObject root, Template template)
    {
        templates++;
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
            templates--;
        }
        if (templates > 0)
        {
            builtMeanwhile.Add(root);
            return;
        }
        Refresh(root);
        // Most of these objects are descendants of the root, so their components have just been created. This call is
        // for objects that a template has added elsewhere.
        while (builtMeanwhile.Count > 0)
        {
            var next = builtMeanwhile[0];
            builtMeanwhile.RemoveAt(0);
            Refresh(next);
        }
    }

    internal static void BuildDetached(SceneObject root, Template template)
    {
        templates++;
        try
        {
            template(root);
        }
        finally
        {
            templates--;
        }
    }

    internal static void Added(Component part)
    {
        Additions++;
        if (templates == 0)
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
            if (templates > 0)
                return;
            part.WasCreated = true;
            part.CreationIndex = births++;
            Guard(part, static part => part.Created());
            if (part.IsDestroyed)
                return;
            objectIsActive = part.Object.ActiveInTree;
        }
        var live = objectIsActive && part.IsOn && part.WasCreated;
        // Must come before the next check. A coroutine continues while only its component is disabled, but stops when
        // its object is deactivated.
        if (!objectIsActive)
            Routines.Stop(part);
        if (live == part.IsActiveAndEnabled)
            return;
        part.IsActiveAndEnabled = live;
        if (live)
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
            starting.Sort(InTurn);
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

    internal static void QueueDestroy(SceneObject thing) => condemned.Add(thing);

    internal static void QueueDestroy(Component part)
    {
        if (part.IsDestroyed)
            return;
        part.IsDestroyed = true;
        condemnedParts.Add(part);
    }

    /// <summary>
    /// Cleans up everything that was destroyed in this frame, and whatever is destroyed while this is running.
    /// </summary>
    internal static void CleanUp()
    {
        while (condemned.Count + condemnedParts.Count > 0)
        {
            for (var i = 0; i < condemnedParts.Count; i++)
            {
                CleanUp(condemnedParts[i]);
                condemnedParts[i].Object.ComponentList.Remove(condemnedParts[i]);
            }
            condemnedParts.Clear();
            for (var i = 0; i < condemned.Count; i++)
            {
                CleanUp(condemned[i]);
                condemned[i].Detach();
            }
            condemned.Clear();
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
        catch (Exception fault)
        {
            Log.Error(part.ToString(), fault);
        }
    }

    static int InTurn(Component a, Component b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.CreationIndex.CompareTo(b.CreationIndex);

    internal static void Reset()
    {
        condemned.Clear();
        condemnedParts.Clear();
        toStart.Clear();
        starting.Clear();
        builtMeanwhile.Clear();
        fixedSteps.Clear();
        steps.Clear();
        lateSteps.Clear();
        templates = 0;
        births = 0;
    }

    /// <summary>The components that override one of the step methods, in the order in which they run.</summary>
    sealed class StepList(string step, Action<Component> take)
    {
        readonly List<Component> members = [];
        readonly List<Component> newcomers = [];
        readonly Dictionary<Type, bool> overrides = [];

        internal void Add(Component part)
        {
            if (Overrides(part.GetType()))
                newcomers.Add(part);
        }

        internal void Run()
        {
            Seat();
            var buried = 0;
            foreach (var part in members)
            {
                if (part.IsCleanedUp)
                    buried++;
                else if (part.IsActiveAndEnabled)
                    Guard(part, take);
            }
            if (buried > 0)
                members.RemoveAll(static part => part.IsCleanedUp);
        }

        internal void Clear()
        {
            members.Clear();
            newcomers.Clear();
        }

        void Seat()
        {
            foreach (var part in newcomers)
            {
                var at = members.Count;
                while (at > 0 && InTurn(members[at - 1], part) > 0)
                    at--;
                members.Insert(at, part);
            }
            newcomers.Clear();
        }

        bool Overrides(Type type)
        {
            if (overrides.TryGetValue(type, out var does))
                return does;
            var method = type.GetMethod(
                step,
                BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public,
                Type.EmptyTypes
            )!;
            return overrides[type] = method.DeclaringType != typeof(Component);
        }
    }
}
