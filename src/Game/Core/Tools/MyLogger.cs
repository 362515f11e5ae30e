using System.Diagnostics;

namespace Kettlorum.Game.Core;

/// <summary>
/// Notes for whoever works on the game. Players never see them, and a release build leaves them out altogether.
/// </summary>
public static class MyLogger
{
    [Conditional("DEBUG")]
    public static void Log(object s) => Engine.Log.Info(Text(s));

    [Conditional("DEBUG")]
    public static void LogWarning(object s) => Engine.Log.Warn(Text(s));

    /// <summary>Something outside the game went wrong, as it may. Our own mistakes go to the engine's log as errors.</summary>
    [Conditional("DEBUG")]
    public static void LogError(object s) => Engine.Log.Warn(Text(s));

    static string Text(object s) => s.ToString() ?? "";
}
