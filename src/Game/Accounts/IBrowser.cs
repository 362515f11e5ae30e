using System.Diagnostics;

namespace Kettlorum.Game.Accounts;

/// <summary>Where the player reads the web.</summary>
public interface IBrowser
{
    void Open(Uri page);
}

/// <summary>Whatever the system has for it.</summary>
sealed class SystemBrowser : IBrowser
{
    public void Open(Uri page)
    {
        try
        {
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception fault) when (fault is System.ComponentModel.Win32Exception or PlatformNotSupportedException)
        {
            Log.Warn($"{page} cannot be shown: {fault.Message}");
        }
    }
}
