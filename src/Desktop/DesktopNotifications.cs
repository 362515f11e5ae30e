using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using Timer = System.Threading.Timer;

namespace Kettlorum.Desktop;

/// <summary>
/// Shows notifications on the desktop, for a player who has left the game open behind other windows. Nothing is shown
/// while the game is closed, or if the desktop doesn't support notifications. Each notification is also written to the
/// log.
/// </summary>
sealed class DesktopNotifications : INotifications
{
    /// <summary>
    /// How far in advance a notification can be scheduled. Timers have a limit, and no game stays open for longer than
    /// this anyway.
    /// </summary>
    static readonly TimeSpan maxDelay = TimeSpan.FromDays(20);

    /// <summary>The longest time to wait for a command that shows a notification.</summary>
    static readonly TimeSpan toolTimeout = TimeSpan.FromSeconds(5);

    readonly ConcurrentDictionary<string, Timer> timers = [];

    public bool CanShow => OperatingSystem.IsLinux() || OperatingSystem.IsMacOS();

    public void Schedule(string id, string title, string text, uint colour, DateTime at)
    {
        Cancel(id);
        Log.Info($"Notification scheduled for {at:u}: {text}");
        var delay = at - Clock.UtcNow;
        if (delay > TimeSpan.Zero && delay < maxDelay)
            timers[id] = new(_ => Show(title, text), null, delay, Timeout.InfiniteTimeSpan);
    }

    public void Cancel(string id)
    {
        if (timers.TryRemove(id, out var timer))
            timer.Dispose();
    }

    static void Show(string title, string text)
    {
        // A player who is using the game's window needs no notification.
        if (Window.IsFocused || Tools(title, text).Any(static tool => Run(tool)))
            return;
        Log.Info($"This desktop cannot show notifications, so the player misses this one: {text}");
    }

    /// <summary>
    /// Runs a command. Returns false if it doesn't exist or has failed. A command that takes too long counts as
    /// successful: it may have shown the notification, and the next command would show it a second time.
    /// </summary>
    static bool Run(string[] command)
    {
        try
        {
            using var tool = Process.Start(
                new ProcessStartInfo(command[0], command[1..])
                {
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                }
            );
            return tool is not null && (!tool.WaitForExit(toolTimeout) || tool.ExitCode == 0);
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    /// <summary>
    /// Returns the commands that can show a notification, starting with the best one. Each consists of a program and
    /// its arguments, which need no escaping.
    /// </summary>
    static string[][] Tools(string title, string text) =>
        OperatingSystem.IsLinux()
            ?
            [
                ["notify-send", "--app-name=Kettlorum", "--", title, text],
                // Not every desktop has notify-send, but they all have the D-Bus service that it uses.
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
