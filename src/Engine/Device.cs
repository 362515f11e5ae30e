using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Kettlorum.Engine;

/// <summary>This program and the machine that it runs on.</summary>
public static class Device
{
    /// <summary>The version of the game: "1.23.0".</summary>
    public static string Version { get; } =
        typeof(Device)
            .Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!
            .InformationalVersion.Split('+')[0];

    /// <summary>The operating system in words. The number at the end says what it offers to programs, counted as phones do.</summary>
    public static string System { get; set; } = $"{Environment.OSVersion.VersionString} API-34";

    /// <summary>Tells this machine and its user from others, without saying who they are.</summary>
    public static string Id { get; } =
        Convert.ToHexStringLower(
            SHA256.HashData(Encoding.UTF8.GetBytes($"{Environment.MachineName}/{Environment.UserName}"))
        )[..32];
}
