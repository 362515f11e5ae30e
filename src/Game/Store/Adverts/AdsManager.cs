namespace Kettlorum.Game.Store;

/// <summary>
/// The one door to adverts. Whoever offers a prize for one asks whether it can be shown, shows it for a place of his own, and pays when
/// <see cref="onEndReward"/> names that place.
/// </summary>
public sealed class AdsManager : OnePerGame<AdsManager>
{
    bool is_init;
    bool is_showing_rewarded;
    bool is_showing_interstitial;
    bool force_cancel_next_interstitial;
    bool couldReward;

    static readonly PerGame<bool> isInterEnabled = new(static () => true);

    /// <summary>Null until the start-up has come this far.</summary>
    AdsModule? mod;

    /// <summary>The player has not bought himself free of adverts between screens.</summary>
    public static bool IS_INTER_ENABLED
    {
        get => isInterEnabled.Value;
        set => isInterEnabled.Value = value;
    }

    /// <summary>An advert that pays has ended: whether it was seen to its end, and for which place.</summary>
    public event Action<bool, string>? onEndReward;

    /// <summary>One can be shown, or none any more.</summary>
    public event Action? onCanAdsChanged;
    public event Action? onEndInterstitial;

    public bool IsReady => mod?.IsReady == true;

    /// <summary>The service has not said yet whether it has one to show.</summary>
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
        onCanAdsChanged.TellEach();
    }

    public bool CanReward(string adTag, bool track = false) =>
        GameConfig.ThresholdShowRewardAds() && mod?.CanReward(adTag, track) == true;

    public bool ShowReward(string adTag, string adZone = "")
    {
        is_showing_rewarded = GameConfig.ThresholdShowRewardAds() && mod?.ShowReward(adTag, adZone) == true;
        force_cancel_next_interstitial |= is_showing_rewarded;
        return is_showing_rewarded;
    }

    /// <summary>Shows one and covers the screen until its end. False when there is none: then nobody is told.</summary>
    /// <param name="adTag">For which prize.</param>
    /// <param name="adZone">For which place, where several offer that prize.</param>
    /// <param name="whenOver">Told whether it was seen to its end.</param>
    public bool Watch(string adTag, string adZone, Action<bool> whenOver)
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
            whenOver(success); // At once: what he has earned must not be lost when he closes the game now.
        }
    }

    /// <summary>Whoever has just watched one advert for a prize is spared the next.</summary>
    public bool ShowInterstitial(string adTag)
    {
        if (force_cancel_next_interstitial)
        {
            force_cancel_next_interstitial = false;
            return false;
        }
        return is_showing_interstitial = mod?.ShowInterstitial(adTag) == true;
    }

    /// <summary>Has the next one fetched in time.</summary>
    public void RequestInterstitialManually() => mod?.RequestInterstitialManually();

    void _OnEndReward(bool success, string adZone)
    {
        onEndReward.TellEach(follower => follower(success, adZone));
        is_showing_rewarded = false;
    }

    void _OnEndInterstitial()
    {
        onEndInterstitial.TellEach();
        is_showing_interstitial = false;
    }
}
