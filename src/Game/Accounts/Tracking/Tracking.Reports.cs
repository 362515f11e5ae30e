namespace Kettlorum.Game.Accounts;

/// <summary>Receives reports of errors, together with the steps that led to them.</summary>
public interface ICrashReports
{
    /// <summary>Records a step that is listed in the next error report.</summary>
    void AddBreadcrumb(string message);

    /// <summary>Reports an exception after which the game could continue.</summary>
    void Record(Exception exception);

    /// <summary>Adds a value to all later reports.</summary>
    void Set(string key, string value);

    void SetUser(string id);
}

/// <summary>Writes reports to the game's log, on the player's own machine.</summary>
public sealed class CrashLog : ICrashReports
{
    public void AddBreadcrumb(string message) => Engine.Log.Info(message);

    public void Record(Exception exception) => Engine.Log.Warn(exception.ToString());

    public void Set(string key, string value) => Engine.Log.Info($"{key} = {value}");

    public void SetUser(string id) => Set("user", id);
}

/// <remarks>Adds error reports. They're dropped until the services are ready.</remarks>
public sealed partial class Tracking
{
    static ICrashReports Reports => ExternalServices.Current.Reports;

    public static void Log(string message)
    {
        if (is_ready)
            Reports.AddBreadcrumb(message);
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
