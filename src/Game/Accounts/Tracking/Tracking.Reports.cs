namespace Kettlorum.Game.Accounts;

/// <summary>Takes reports of faults, with what led to them.</summary>
public interface ICrashReports
{
    /// <summary>A step of the player, to be found before the fault.</summary>
    void Note(string message);

    /// <summary>A fault that the game has survived.</summary>
    void Record(Exception exception);

    /// <summary>Something to know about every later report.</summary>
    void Set(string key, string value);

    void SetUser(string id);
}

/// <summary>Keeps reports on the player's machine, in the game's own log.</summary>
public sealed class CrashLog : ICrashReports
{
    public void Note(string message) => Engine.Log.Info(message);

    public void Record(Exception exception) => Engine.Log.Warn(exception.ToString());

    public void Set(string key, string value) => Engine.Log.Info($"{key} = {value}");

    public void SetUser(string id) => Set("user", id);
}

/// <remarks>What is reported before the services are ready is dropped.</remarks>
public sealed partial class Tracking
{
    static ICrashReports Reports => OutsideWorld.Now.Reports;

    public static void Log(string message)
    {
        if (is_ready)
            Reports.Note(message);
    }

    public static void LogError(Exception exception)
    {
        if (is_ready)
            Reports.Record(exception);
    }

    public static void LogKey(string key, string? value)
    {
        if (is_ready)
            Reports.Set(key, string.IsNullOrEmpty(value) ? "null" : value);
    }

    public static void SetUserId(string id)
    {
        if (is_ready)
            Reports.SetUser(id);
    }
}
