using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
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

    static readonly TimeSpan longestCall = TimeSpan.FromSeconds(5);

    readonly ConcurrentDictionary<string, Timer> planned = [];

    public bool IsHeard => OperatingSystem.IsLinux() || OperatingSystem.IsMacOS();

    public void Plan(string id, string title, string text, uint colour, DateTime at)
    {
        Cancel(id);
        Log.Info($"Call at {at:u}: {text}");
        var wait = at - Clock.UtcNow;
        if (wait > TimeSpan.Zero && wait < longest)
            planned[id] = new(_ => Call(title, text), null, wait, Timeout.InfiniteTimeSpan);
    }

    public void Cancel(string id)
    {
        if (planned.TryRemove(id, out var timer))
            timer.Dispose();
    }

    static void Call(string title, string text)
    {
        // Whoever looks at the game sees for himself.
        if (Window.IsFocused || Tools(title, text).Any(static tool => Run(tool)))
            return;
        Log.Info($"Nobody is called on this desktop: {text}");
    }

    /// <summary>Whether it is there, and has done it.</summary>
    static bool Run(string[] words)
    {
        try
        {
            using var tool = Process.Start(
                new ProcessStartInfo(words[0], words[1..])
                {
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                }
            );
            return tool?.WaitForExit(longestCall) == true && tool.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    /// <summary>What can tell the desktop, the best first. Each word reaches the tool as it stands, whatever is in it.</summary>
    static string[][] Tools(string title, string text) =>
        OperatingSystem.IsLinux()
            ?
            [
                ["notify-send", "--app-name=Kettlorum", "--", title, text],
                // Not every desktop brings the first, but all know the service behind it.
                [
                    "busctl",
                    "--user",
                    "--",
                    "call",
                    "org.freedesktop.Notifications",
                    "/org/freedesktop/Notifications",
                    "org.freedesktop.Notifications",
                    "Notify",
                    "susssasa{sv}i",
                    "Kettlorum",
                    "0",
                    "",
                    title,
                    text,
                    "0",
                    "0",
                    "-1",
                ],
            ]
        : OperatingSystem.IsMacOS()
            ?
            [
                [
                    "osascript",
                    "-e",
                    "on run argv",
                    "-e",
                    "display notification (item 2 of argv) with title (item 1 of argv)",
                    "-e",
                    "end run",
                    title,
                    text,
                ],
            ]
        : [];
}
