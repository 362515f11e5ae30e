using System.Reflection;

namespace Kettlorum.Engine;

/// <summary>
/// Events of a class, not of an object, outlive scenes. Whoever follows one and goes without leaving it is named here,
/// and a reset lets everybody go.
/// </summary>
public static class ClassEvents
{
    static readonly HashSet<Assembly> watched = [];
    static readonly List<FieldInfo> events = [];

    /// <summary>Looks after the class-wide events of an assembly, also in all later games of this process.</summary>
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

    /// <summary>Names each follower that is gone and still listens.</summary>
    internal static void NameThoseLeftBehind(Scene scene)
    {
        foreach (var field in events)
        foreach (var follower in Followers(field))
            if (follower.Target is Component { WasBuried: true } gone)
            {
                Log.Error(
                    $"{gone} went with the scene '{scene}' and still follows {field.DeclaringType!.Name}.{field.Name} with {follower.Method.Name}."
                );
                field.SetValue(null, Delegate.Remove((Delegate?)field.GetValue(null), follower));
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

    static Delegate[] Followers(FieldInfo field) => (field.GetValue(null) as Delegate)?.GetInvocationList() ?? [];
}
