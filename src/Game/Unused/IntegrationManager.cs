namespace Kettlorum.Game.Unused;

/// <summary>The connection between a web build and the page that it runs in. There is no web build yet.</summary>
public sealed class IntegrationManager : OnePerGame<IntegrationManager>
{
    /// <summary>
    /// The secret with which the game would identify itself to the page that it runs in. It comes from the environment,
    /// because anybody could read a secret that is part of the program.
    /// </summary>
    public string webgl_secret { get; } = Environment.GetEnvironmentVariable("KETTLORUM_WEBGL_SECRET") ?? "";
}
