using System.Reflection;

namespace Kettlorum.Engine;

/// <summary>This program and the machine that it runs on.</summary>
public static class Device
{
    /// <summary>The version of the game: "1.23.0".</summary>
    public static string Version { get; } = typeof(Device).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion.Split('+')[0];

    /// <summary>The operating system in words. The number at the end says what it offers to programs, counted as phones do.</summary>
    public static string System { get; set; } = $"{Environment.OSVersion.VersionString} API-34";
}
