namespace Kettlorum.Game;

/// <summary>Watches over the rules of a day on the fame road. Other days have none.</summary>
public sealed class RTFObserver : OnePerScene<RTFObserver>
{
    /// <summary>Whether this rule is one of the day's.</summary>
    public bool HasTracking(string id) => false;

    /// <summary>A broken rule is forgiven, and is watched again.</summary>
    public void RevertFailRule(string id) { }
}
