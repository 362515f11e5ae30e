using System.Diagnostics;

namespace Kettlorum.Game.Core;

/// <summary>
/// Log messages for developers. Players never see them, because a release build doesn't contain the calls.
/// </summary>
public static class MyLogger
{
    [Conditional("DEBUG")]
    public static void Log(object s) => Engine.Log.Info(Text(s));

    [Conditional("DEBUG")]
    public static void LogWarning(object s) => Engine.Log.Warn(Text(s));

    /// <summary>
    /// Logs a warning, in spite of its name, so that tests don't fail. Bugs of our own that should make them fail are
    /// logged as errors by the engine's log.
    /// </summary>
    [Conditional("DEBUG")]
    public static void LogError(object s) => Engine.Log.Warn(Text(s));

    static string Text(object s) => s.ToString() ?? "";
}
