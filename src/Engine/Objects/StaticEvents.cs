using System.Reflection;

namespace Kettlorum.Engine;

/// <summary>
/// Finds components that were destroyed without unsubscribing from a static event. Such an event outlives their scene,
/// and would keep calling them. They're logged as errors and unsubscribed. When a game ends, all static events are
/// cleared.
/// </summary>
public static class StaticEvents
{
    static readonly HashSet<Assembly> watched = [];
    static readonly List<FieldInfo> events = [];

    /// <summary>Watches the static events of an assembly, in this game and all later ones of the process.</summary>
    public static void Watch(Assembly assembly)
    {
        if (!watched.Add(assembly))
            return;
        foreach (var type in assembly.GetTypes())
            if (!type.ContainsGenericParameters)
                foreach (
                    var field in type.GetFields(
                        BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                    )
                )
                    if (typeof(Delegate).IsAssignableFrom(field.FieldType) && !field.IsInitOnly)
                        events.Add(field);
    }

    /// <summary>
    /// Logs an error for each destroyed component that is still subscribed to a static event, and unsubscribes it.
    /// </summary>
    internal static void UnsubscribeDestroyed(Scene scene)
    {
        foreach (var field in events)
        foreach (var handler in HandlersOf(field))
            if (handler.Target is Component { IsCleanedUp: true } component)
            {
                Log.Error(
                    $"{component} was destroyed with the scene '{scene}', but had not unsubscribed from {field.DeclaringType!.Name}.{field.Name} (handler: {handler.Method.Name})."
                );
                field.SetValue(null, Delegate.Remove((Delegate?)field.GetValue(null), handler));
            }
    }

    internal static void Reset()
    {
        foreach (var field in events)
            if (field.GetValue(null) is Delegate && IsEvent(field))
                field.SetValue(null, null);
    }

    static bool IsEvent(FieldInfo field) =>
        field.DeclaringType!.GetEvent(field.Name, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            is not null;

    static Delegate[] HandlersOf(FieldInfo field) => (field.GetValue(null) as Delegate)?.GetInvocationList() ?? [];
}
