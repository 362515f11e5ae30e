using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Kettlorum.Engine;

/// <summary>This program and the machine that it runs on.</summary>
public static class Device
{
    /// <summary>The version of the game, such as "1.23.0".</summary>
    public static string Version { get; } =
        typeof(Device)
            .Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!
            .InformationalVersion.Split('+')[0];

    /// <summary>
    /// The name and version of the operating system, followed by an API level in the style of Android, because some
    /// features require a minimum level.
    /// </summary>
    public static string System { get; set; } = $"{Environment.OSVersion.VersionString} API-34";

    /// <summary>An anonymous ID: a hash of the names of the machine and its user.</summary>
    public static string Id { get; } =
        Convert.ToHexStringLower(
            SHA256.HashData(Encoding.UTF8.GetBytes($"{Environment.MachineName}/{Environment.UserName}"))
        )[..32];
}
