namespace Kettlorum.Engine;

/// <summary>
/// Raises events so that an exception in one handler doesn't prevent the other handlers from being called.
/// </summary>
public static class EventExtensions
{
    /// <summary>
    /// Raises an event with several arguments. <paramref name="tell"/> is called for each handler, and has to call that
    /// handler with the arguments.
    /// </summary>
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
        // Doesn't reuse the overload above, because a lambda that captures the argument would allocate memory in every
        // frame.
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
