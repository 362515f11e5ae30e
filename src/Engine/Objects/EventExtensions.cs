namespace Kettlorum.Engine;

/// <summary>
/// Raises events so that an exception in one handler doesn't keep the other handlers from being called.
/// </summary>
public static class EventExtensions
{
    /// <summary>For events with several arguments: <paramref name="tell"/> calls a single handler with them.</summary>
    public static void Raise<T>(this T? followers, Action<T> tell)
        where T : Delegate
    {
        foreach (var follower in Delegate.EnumerateInvocationList(followers))
        {
            try
            {
                tell(follower);
            }
            catch (Exception fault)
            {
                LogFailure(follower, fault);
            }
        }
    }

    public static void Raise(this Action? followers) => followers.Raise(static follower => follower());

    public static void Raise<T>(this Action<T>? followers, T news)
    {
        // Doesn't use the overload for several arguments, because its lambda would have to capture the argument, and so
        // allocate memory in every frame.
        foreach (var follower in Delegate.EnumerateInvocationList(followers))
        {
            try
            {
                follower(news);
            }
            catch (Exception fault)
            {
                LogFailure(follower, fault);
            }
        }
    }

    static void LogFailure(Delegate follower, Exception fault) =>
        Log.Error($"{follower.Target ?? follower.Method.DeclaringType}, event handler {follower.Method.Name}", fault);
}
