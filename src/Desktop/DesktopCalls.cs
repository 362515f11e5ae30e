using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using Kettlorum.Game;
using Timer = System.Threading.Timer;

namespace Kettlorum.Desktop;

/// <summary>
/// The desktop's own notifications, for a player who has the game open behind other windows. While it is closed nobody calls: the log tells what would have
/// come. So it does where a desktop has no such thing.
/// </summary>
sealed class DesktopCalls : ICalls
{
    /// <summary>No game stays open for longer, and no timer waits so long.</summary>
    static readonly TimeSpan longest = TimeSpan.FromDays(20);

    readonly ConcurrentDictionary<string, Timer> planned = [];

    public void Plan(string id, string title, string text, uint colour, DateTime at)
    {
        Cancel(id);
        Log.Info($"Call at {at:u}: {text}");
        if (at - Clock.UtcNow is var wait && wait > TimeSpan.Zero && wait < longest) planned[id] = new(_ => Call(title, text), null, wait, Timeout.InfiniteTimeSpan);
    }

    public void Cancel(string id)
    {
        if (planned.TryRemove(id, out var timer)) timer.Dispose();
    }

    static void Call(string title, string text)
    {
        // Whoever looks at the game sees for himself.
        if (Window.IsFocused || Tool(title, text) is not [var program, .. var words]) return;
        try
        {
            using var tool = Process.Start(program, words);
        }
        catch (Win32Exception fault) { Log.Info($"This desktop has no notifications: {fault.Message}"); }
    }

    /// <summary>Each word reaches the tool as it stands, whatever is in it. Empty where there is none.</summary>
    static string[] Tool(string title, string text) =>
        OperatingSystem.IsLinux() ? ["notify-send", "--app-name=Kettlorum", "--", title, text]
        : OperatingSystem.IsMacOS() ? ["osascript", "-e", "on run argv", "-e", "display notification (item 2 of argv) with title (item 1 of argv)", "-e", "end run", title, text]
        : [];
}
