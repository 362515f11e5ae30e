namespace Kettlorum.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>What the game says about itself. The host decides where it is written; tests fail on errors.</summary>
public static class Log
{
    public static event Action<LogLevel, string>? Written;

    public static void Info(string message) => Written?.Invoke(LogLevel.Info, message);

    public static void Warn(string message) => Written?.Invoke(LogLevel.Warning, message);

    public static void Error(string message) => Written?.Invoke(LogLevel.Error, message);

    /// <summary>Some code has broken off, and what it was about to do is not done. May be told from any thread.</summary>
    public static event Action? Failed;

    public static void Error(string where, Exception what)
    {
        Error($"{where}: {what}");
        Failed?.Invoke();
    }

    static readonly HashSet<string> told = [];

    /// <summary>A fault that would repeat each frame is told once.</summary>
    public static void WarnOnce(string message)
    {
        lock (told)
            if (!told.Add(message))
                return;
        Warn(message);
    }

    internal static void Reset()
    {
        lock (told)
            told.Clear();
    }
}
