namespace Kettlorum.Game.Store;

/// <summary>
/// Shows adverts. Each place in the game that offers a prize for watching an advert has an id of its own, its zone. To
/// add such a place, call <see cref="CanReward"/> to find out whether an advert is available, then show it with <see
/// cref="Watch"/>, and give the player the prize in its callback.
/// </summary>
public sealed class AdsManager : OnePerGame<AdsManager>
{
    bool is_init;
    bool is_showing_rewarded;
    bool is_showing_interstitial;
    bool force_cancel_next_interstitial;
    bool couldReward;

    static readonly PerGame<bool> isInterEnabled = new(static () => true);

    /// <summary>Null until the advert service has been started.</summary>
    AdsModule? mod;

    /// <summary>True until the player has bought something, which removes interstitial adverts for good.</summary>
    public static bool IS_INTER_ENABLED
    {
        get => isInterEnabled.Value;
        set => isInterEnabled.Value = value;
    }

    /// <summary>
    /// Raised when a rewarded advert has ended, with true if the player has watched all of it, and with the zone for
    /// which it was shown.
    /// </summary>
    public event Action<bool, string>? onEndReward;

    /// <summary>Raised when an advert has become available, or no longer is.</summary>
    public event Action? onCanAdsChanged;
    public event Action? onEndInterstitial;

    public bool IsReady => mod?.IsReady == true;

    /// <summary>True while the service is still loading an advert.</summary>
    internal bool IsFetching => mod?.IsFetching == true;
    public bool IsShowing => is_showing_rewarded || is_showing_interstitial;

    public void Init()
    {
        if (is_init)
            return;
        is_init = true;
        mod = Object.Add(new AdsModuleMediation());
        mod.onEndReward += _OnEndReward;
        mod.onEndInterstitial += _OnEndInterstitial;
        if (Tracking.instance.GetRemoteValue("ads_enabled") != "0")
            mod.Init();
    }

    protected override void Step()
    {
        var canReward = mod?.CanReward("", track: false) == true;
        if (canReward == couldReward)
            return;
        couldReward = canReward;
        onCanAdsChanged.Raise();
    }

    public bool CanReward(string adTag, bool track = false) =>
        GameConfig.ThresholdShowRewardAds() && mod?.CanReward(adTag, track) == true;

    public bool ShowReward(string adTag, string adZone = "")
    {
        is_showing_rewarded = GameConfig.ThresholdShowRewardAds() && mod?.ShowReward(adTag, adZone) == true;
        force_cancel_next_interstitial |= is_showing_rewarded;
        return is_showing_rewarded;
    }

    /// <summary>
    /// Shows a rewarded advert, and covers the screen until it ends. If none is available, it returns false and never
    /// calls the callback.
    /// </summary>
    /// <param name="adTag">The id of the prize.</param>
    /// <param name="adZone">The place that offers the prize, if there are several. Otherwise empty.</param>
    /// <param name="callback">Called when the advert has ended, with true if the player has watched all of it.</param>
    public bool Watch(string adTag, string adZone, Action<bool> callback)
    {
        if (!ShowReward(adTag, adZone))
            return false;
        var endTag = adZone.Length > 0 ? adZone : adTag;
        LoadingManager.instance.ShowLoading();
        onEndReward += OnEnd;
        return true;

        void OnEnd(bool success, string zone)
        {
            if (zone != endTag)
                return;
            onEndReward -= OnEnd;
            LoadingManager.instance.HideLoading();
            callback(success); // At once, or the player would lose the prize by closing the game now.
        }
    }

    /// <summary>
    /// Shows an interstitial advert. Returns false if none is available, or if the player has just watched an advert
    /// for a prize.
    /// </summary>
    public bool ShowInterstitial(string adTag)
    {
        if (force_cancel_next_interstitial)
        {
            force_cancel_next_interstitial = false;
            return false;
        }
        return is_showing_interstitial = mod?.ShowInterstitial(adTag) == true;
    }

    /// <summary>Loads the next interstitial advert in advance.</summary>
    public void RequestInterstitialManually() => mod?.RequestInterstitialManually();

    void _OnEndReward(bool success, string adZone)
    {
        onEndReward.Raise(handler => handler(success, adZone));
        is_showing_rewarded = false;
    }

    void _OnEndInterstitial()
    {
        onEndInterstitial.Raise();
        is_showing_interstitial = false;
    }
}
