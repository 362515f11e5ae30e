using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using Timer = System.Threading.Timer;

namespace Kettlorum.Desktop;

/// <summary>
/// Shows notifications on the desktop, for a player who has the game open behind other windows. There are none while
/// the game is closed, or on a desktop that doesn't support them. Each one is also written to the log.
/// </summary>
sealed class DesktopNotifications : INotifications
{
    /// <summary>
    /// Notifications aren't scheduled further ahead than this. No game stays open for longer, and timers have a limit.
    /// </summary>
    static readonly TimeSpan longest = TimeSpan.FromDays(20);

    /// <summary>How long to wait for a command that shows a notification.</summary>
    static readonly TimeSpan longestCall = TimeSpan.FromSeconds(5);

    readonly ConcurrentDictionary<string, Timer> planned = [];

    public bool CanShow => OperatingSystem.IsLinux() || OperatingSystem.IsMacOS();

    public void Schedule(string id, string title, string text, uint colour, DateTime at)
    {
        Cancel(id);
        Log.Info($"Notification scheduled for {at:u}: {text}");
        var wait = at - Clock.UtcNow;
        if (wait > TimeSpan.Zero && wait < longest)
            planned[id] = new(_ => Show(title, text), null, wait, Timeout.InfiniteTimeSpan);
    }

    public void Cancel(string id)
    {
        if (planned.TryRemove(id, out var timer))
            timer.Dispose();
    }

    static void Show(string title, string text)
    {
        // A player who is looking at the game needs no notification.
        if (Window.IsFocused || Tools(title, text).Any(static tool => Run(tool)))
            return;
        Log.Info($"This desktop cannot show notifications, so the player misses this one: {text}");
    }

    /// <summary>
    /// Runs a command. Returns false if it doesn't exist or has failed. A command that takes too long counts as a
    /// success, because it may have shown the notification, and the next command would show it again.
    /// </summary>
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
            return tool is not null && (!tool.WaitForExit(longestCall) || tool.ExitCode == 0);
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    /// <summary>
    /// The commands that can show a notification, the best first. Each consists of a program and its arguments, which
    /// need no escaping.
    /// </summary>
    static string[][] Tools(string title, string text) =>
        OperatingSystem.IsLinux()
            ?
            [
                ["notify-send", "--app-name=Kettlorum", "--", title, text],
                // Not every desktop has notify-send, but all have the service that it uses.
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
