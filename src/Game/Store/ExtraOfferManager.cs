namespace Kettlorum.Game;

/// <summary>Offers that come from afar. So far there is none.</summary>
public sealed class ExtraOfferManager
{
    /// <summary>What they are called in the store.</summary>
    public static readonly IReadOnlyList<string> pid_items = [];
}
