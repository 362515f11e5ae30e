namespace Kettlorum.Engine;

/// <summary>
/// Raises events so that an exception in one handler doesn't prevent the other handlers from being called.
/// </summary>
public static class EventExtensions
{
    /// <summary>
    /// Raises an event with several arguments. <paramref name="call"/> is called for each handler, and has to call that
    /// handler with the arguments.
    /// </summary>
    public static void Raise<T>(this T? handlers, Action<T> call)
        where T : Delegate
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                call(handler);
            }
            catch (Exception exception)
            {
                LogFailure(handler, exception);
            }
        }
    }

    public static void Raise(this Action? handlers) => handlers.Raise(static handler => handler());

    public static void Raise<T>(this Action<T>? handlers, T argument)
    {
        // Doesn't reuse the overload above, because a lambda that captures the argument would allocate memory in every
        // frame.
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(argument);
            }
            catch (Exception exception)
            {
                LogFailure(handler, exception);
            }
        }
    }

    static void LogFailure(Delegate handler, Exception exception) =>
        Log.Error($"{handler.Target ?? handler.Method.DeclaringType}, event handler {handler.Method.Name}", exception);
}
