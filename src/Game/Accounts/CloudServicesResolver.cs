namespace Kettlorum.Game;

/// <summary>Knows when the services outside the game can be asked. Those of this machine always can.</summary>
public sealed class CloudServicesResolver : OnePerGame<CloudServicesResolver>
{
    public delegate void OnReady(bool success);

    /// <summary>Answers once, as soon as it is known.</summary>
    public void ListenForResolve(OnReady onReady) => onReady(true);
}
