namespace Kettlorum.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>The game's log. The host decides where messages are written. Tests fail if an error is logged.</summary>
public static class Log
{
    public static event Action<LogLevel, string>? Written;

    public static void Info(string message) => Written?.Invoke(LogLevel.Info, message);

    public static void Warn(string message) => Written?.Invoke(LogLevel.Warning, message);

    public static void Error(string message) => Written?.Invoke(LogLevel.Error, message);

    /// <summary>Raised when an exception has stopped an operation halfway. Can be raised on any thread.</summary>
    public static event Action? Failed;

    public static void Error(string context, Exception exception)
    {
        Error($"{context}: {exception}");
        Failed?.Invoke();
    }

    static readonly HashSet<string> warned = [];

    /// <summary>Logs a warning only once, for problems that would otherwise be reported in every frame.</summary>
    public static void WarnOnce(string message)
    {
        lock (warned)
            if (!warned.Add(message))
                return;
        Warn(message);
    }

    internal static void Reset()
    {
        lock (warned)
            warned.Clear();
    }
}
