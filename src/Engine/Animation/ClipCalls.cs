/*
 * Turns the text of a clip's callback into method calls through reflection. Invoke goes through
 * the object's components and asks Find for the method that suits each one's type. Find splits the
 * text, searches the type and its base types, and keeps the result in a cache that all objects
 * share.
 */
using System.Reflection;

namespace Kettlorum.Engine;

/// <summary>
/// Runs a clip's callbacks: calls the method with the given name on all components of the object that have one.
/// </summary>
static class ClipCalls
{
    /// <summary>
    /// The key holds the whole text, argument included, so "PlaySFX 3" and "PlaySFX 4" have
    /// separate entries. Null records that a type has no such method, which saves searching again.
    /// </summary>
    static readonly Dictionary<(Type, string), BoundMethod?> cache = [];

    sealed record BoundMethod(MethodInvoker Method, object? Argument);

    internal static void Invoke(string call, SceneObject on)
    {
        var wasCalled = false;
        var parts = on.ComponentList;
        for (var i = 0; i < parts.Count; i++)
        {
            // Checked right before each call, because an earlier callback may have destroyed this
            // component.
            if (parts[i].IsDestroyed || Find(parts[i].GetType(), call) is not { } found)
                continue;
            wasCalled = true;
            if (found.Argument is null)
                found.Method.Invoke(parts[i]);
            else
                found.Method.Invoke(parts[i], found.Argument);
        }
        // Logged as an error, because code that waits for this callback would wait forever.
        if (!wasCalled)
            Log.Error($"A clip on '{on.Path}' calls '{call}', but no component of that object has such a method.");
    }

    static BoundMethod? Find(Type type, string call)
    {
        if (cache.TryGetValue((type, call), out var found))
            return found;
        var words = call.Split(' ', 2);
        // Goes up type by type, because GetMethods leaves out the private methods of base types.
        // The most derived type with a match wins.
        for (var at = type; at is not null && found is null; at = at.BaseType)
            foreach (
                var method in at.GetMethods(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
            )
                if (
                    method.Name == words[0]
                    && method.GetParameters() is var parameters
                    && parameters.Length == words.Length - 1
                )
                    found = new(
                        MethodInvoker.Create(method),
                        parameters.Length == 0 ? null : Convert.ChangeType(words[1], parameters[0].ParameterType)
                    );
        return cache[(type, call)] = found;
    }
}
