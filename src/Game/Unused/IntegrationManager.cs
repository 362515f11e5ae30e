namespace Kettlorum.Game.Unused;

/// <summary>What a build for the web would have to know about its host. There is no such build, so nobody asks yet.</summary>
public sealed class IntegrationManager : OnePerGame<IntegrationManager>
{
    /// <summary>By this the host would know the game. It comes from outside: what is in the program, everybody can read.</summary>
    public string webgl_secret { get; } = Environment.GetEnvironmentVariable("KETTLORUM_WEBGL_SECRET") ?? "";
}
