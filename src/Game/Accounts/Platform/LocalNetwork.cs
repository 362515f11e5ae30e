namespace Kettlorum.Game;

/// <summary>The way to services on the same machine. It needs no cable.</summary>
public sealed class LocalNetwork : StandIn, INetwork
{
    /// <summary>Tests pull the plug.</summary>
    public bool IsReachable { get; set; } = true;

    public Task<bool> Probe(string address) => Answer(static () => true);
}
