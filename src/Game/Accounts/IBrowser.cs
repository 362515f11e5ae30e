using System.Diagnostics;

namespace Kettlorum.Game.Accounts;

/// <summary>Opens web pages for the player.</summary>
public interface IBrowser
{
    void Open(Uri page);
}

/// <summary>Opens pages in the system's default browser.</summary>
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
            Log.Warn($"{page} can't be opened in the browser: {fault.Message}");
        }
    }
}
