namespace Kettlorum.Game.Accounts;

/// <summary>
/// Shows adverts: one at a time, and only after they have been loaded. On this machine it's <see cref="HouseAdverts"/>.
/// </summary>
public interface IAdvertService
{
    /// <summary>Starts the service, which calls the listener as soon as adverts can be loaded.</summary>
    void Start(IAdvertListener listener);

    /// <summary>
    /// True if adverts are shown in the game's own window. In that case, the game sets no timeout for them, and the
    /// reward is always reported before the advert is hidden.
    /// </summary>
    bool UsesGameWindow => false;

    bool IsReady(AdvertKind kind);
    void Load(AdvertKind kind);
    void Show(AdvertKind kind);
}

public enum AdvertKind
{
    Interstitial,
    Rewarded,
}

/// <summary>Receives the callbacks of the advert service, always on the game's main thread.</summary>
public interface IAdvertListener
{
    void OnInitialized();
    void OnAdLoaded(AdvertKind kind);
    void OnAdLoadFailed(AdvertKind kind);

    /// <param name="hasSound">If true, the advert has sound, so the game has to be muted.</param>
    void OnAdDisplayed(AdvertKind kind, bool hasSound);

    /// <summary>Called when the player has watched enough of an advert to earn the reward.</summary>
    void OnAdReceivedReward();

    void OnAdHidden(AdvertKind kind);
    void OnAdFailedToDisplay(AdvertKind kind);

    /// <summary>Called when an advert has earned money. The revenue is in US dollars.</summary>
    void OnAdRevenuePaid(AdvertKind kind, string source, string unit, double revenue);
}
