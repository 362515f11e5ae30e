namespace Kettlorum.Game.Accounts;

/// <summary>Shows adverts: one at a time, and only what it was told to fetch before. On this machine it is <see cref="HouseAdverts"/>.</summary>
public interface IAdvertService
{
    /// <summary>The listener hears when it is ready to fetch something.</summary>
    void Start(IAdvertListener listener);

    /// <summary>It shows them in the game's own window, however long the player stays, and tells of his prize before it says that they have gone.</summary>
    bool ShowsHere => false;

    bool IsReady(AdvertKind kind);
    void Load(AdvertKind kind);
    void Show(AdvertKind kind);
}

public enum AdvertKind
{
    Interstitial,
    Rewarded,
}

/// <summary>Hears what the service has to tell, always on the game's own thread.</summary>
public interface IAdvertListener
{
    void OnInitialized();
    void OnAdLoaded(AdvertKind kind);
    void OnAdLoadFailed(AdvertKind kind);

    /// <param name="kind">Which.</param>
    /// <param name="hasSound">It is heard, so the game must not be.</param>
    void OnAdDisplayed(AdvertKind kind, bool hasSound);

    /// <summary>The player has seen enough of it to get his prize.</summary>
    void OnAdReceivedReward();

    void OnAdHidden(AdvertKind kind);
    void OnAdFailedToDisplay(AdvertKind kind);

    /// <summary>Somebody has paid for it, in dollars.</summary>
    void OnAdRevenuePaid(AdvertKind kind, string source, string unit, double revenue);
}
