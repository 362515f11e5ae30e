namespace Kettlorum.Game.Store;

/// <summary>
/// The connection to the service that shows adverts, <see cref="ExternalServices.Adverts"/>. It loads the next advert
/// in advance. If that fails, it retries with exponential backoff.
/// </summary>
public sealed class AdsModuleMediation : AdsModule, IAdvertListener
{
    /// <summary>Seconds between the end of a rewarded advert and the loading of the next one.</summary>
    const float NextSeconds = 1;

    /// <summary>
    /// The timeout for an advert, in seconds. After that, the game assumes that the service has failed to report the
    /// end.
    /// </summary>
    const float LongestSeconds = 120;

    /// <summary>
    /// Seconds to wait after an advert has closed, because some services only then report that the player has watched
    /// all of it.
    /// </summary>
    const float LateRewardSeconds = 1;

    const int MostAttempts = 7;

    enum LoadState
    {
        Idle,
        Loading,
        Ready,
        WaitingRetry,
    }

    /// <summary>Loads the adverts of one kind.</summary>
    sealed class Loader(AdvertKind kind)
    {
        internal LoadState State;
        double retryAt;
        double endsAt = double.MaxValue;
        int attempts;

        internal void Load()
        {
            State = Service.IsReady(kind) ? LoadState.Ready : LoadState.Loading;
            if (State == LoadState.Loading)
                Service.Load(kind);
        }

        internal void Loaded()
        {
            if (State != LoadState.Loading)
                return;
            State = LoadState.Ready;
            attempts = 0;
        }

        internal void Failed()
        {
            if (State != LoadState.Loading)
                return;
            attempts = Math.Min(attempts + 1, MostAttempts);
            RetryAfter(Math.Pow(2, attempts));
        }

        internal void LoadNext()
        {
            attempts = 0;
            RetryAfter(NextSeconds);
        }

        void RetryAfter(double seconds)
        {
            State = LoadState.WaitingRetry;
            retryAt = Time.RealNow + seconds;
        }

        /// <summary>
        /// Ends the current advert after this many seconds, unless this is called again in the meantime.
        /// </summary>
        internal void EndAfter(double seconds) => endsAt = Time.RealNow + seconds;

        /// <summary>
        /// Returns true if the current advert has ended. Only the first call after the end returns true.
        /// </summary>
        internal bool IsOver()
        {
            if (Time.RealNow < endsAt)
                return false;
            endsAt = double.MaxValue;
            return true;
        }

        internal void Step()
        {
            if (State == LoadState.WaitingRetry && (Time.RealNow >= retryAt || Service.IsReady(kind)))
                Load();
        }
    }

    readonly Loader interstitial = new(AdvertKind.Interstitial);
    readonly Loader rewarded = new(AdvertKind.Rewarded);

    bool is_init;
    bool is_ready;
    bool reward_ad_earn;

    /// <summary>The zone for which the current rewarded advert is shown.</summary>
    string temp_reward_adZone = "";

    static IAdvertService Service => ExternalServices.Current.Adverts;

    public override bool IsReady => is_ready;
    internal override bool IsFetching => is_init && (!is_ready || rewarded.State == LoadState.Loading);

    public override void Init()
    {
        if (is_init)
            return;
        is_init = true;
        Service.Start(this);
    }

    public void OnInitialized()
    {
        is_ready = true;
        rewarded.Load();
    }

    bool CanRequest(AdvertKind kind) =>
        is_ready
        && (kind == AdvertKind.Rewarded || GameConfig.IsOn("ads_interstitials_enabled") && AdsManager.IS_INTER_ENABLED);

    public override bool CanReward(string adTag, bool track) =>
        CanRequest(AdvertKind.Rewarded) && Service.IsReady(AdvertKind.Rewarded);

    public override bool ShowReward(string adTag, string adZone)
    {
        if (!CanReward(adTag, track: false))
            return false;
        temp_reward_adZone = adZone.Length > 0 ? adZone : adTag;
        reward_ad_earn = false;
        Show(AdvertKind.Rewarded);
        return true;
    }

    public override bool ShowInterstitial(string adTag)
    {
        temp_interstitial_adZone = adTag;
        if (!CanRequest(AdvertKind.Interstitial) || !Service.IsReady(AdvertKind.Interstitial))
            return false;
        Show(AdvertKind.Interstitial);
        return true;
    }

    void Show(AdvertKind kind)
    {
        SetTimeout(kind, ServiceTimeout.UsualSeconds);
        Service.Show(kind);
    }

    /// <summary>Sets a timeout, so that a service that stops answering can't cover the screen for ever.</summary>
    void SetTimeout(AdvertKind kind, float seconds)
    {
        if (!Service.UsesGameWindow)
            LoaderOf(kind).EndAfter(seconds);
    }

    /// <summary>
    /// Does nothing if the last attempt to load an advert has just failed, because a retry is already scheduled.
    /// </summary>
    public override void RequestInterstitialManually()
    {
        if (CanRequest(AdvertKind.Interstitial) && interstitial.State == LoadState.Idle)
            interstitial.Load();
    }

    Loader LoaderOf(AdvertKind kind) => kind == AdvertKind.Rewarded ? rewarded : interstitial;

    public void OnAdLoaded(AdvertKind kind) => LoaderOf(kind).Loaded();

    public void OnAdLoadFailed(AdvertKind kind) => LoaderOf(kind).Failed();

    public void OnAdDisplayed(AdvertKind kind, bool hasSound)
    {
        SetTimeout(kind, LongestSeconds);
        TimeManager.instance.SetShowingAds(true);
        if (hasSound)
            SoundManager.instance.MuteAll(true);
    }

    public void OnAdReceivedReward() => reward_ad_earn = true;

    public void OnAdFailedToDisplay(AdvertKind kind)
    {
        if (kind == AdvertKind.Rewarded)
            reward_ad_earn = false;
        LoaderOf(kind).EndAfter(0);
    }

    public void OnAdHidden(AdvertKind kind) =>
        LoaderOf(kind)
            .EndAfter(
                kind == AdvertKind.Interstitial || reward_ad_earn || Service.UsesGameWindow ? 0 : LateRewardSeconds
            );

    public void OnAdRevenuePaid(AdvertKind kind, string source, string unit, double revenue)
    {
        if (revenue <= 0)
            return;
        var zone = kind == AdvertKind.Rewarded ? temp_reward_adZone : temp_interstitial_adZone;
        TrackingAnalManager.Instance.RegisterAdImpression(new(zone, source, $"{kind}", unit, "USD", revenue));
    }

    // The events for the end of an advert are raised here, not inside the callbacks of the service. A service may
    // report the end before ShowReward has returned, and callers only subscribe after that.
    protected override void Step()
    {
        if (interstitial.IsOver())
        {
            interstitial.State = LoadState.Idle;
            ResumeGame();
            OnEndInterstitial();
        }
        if (rewarded.IsOver())
        {
            rewarded.LoadNext();
            ResumeGame();
            OnEndReward(reward_ad_earn, temp_reward_adZone);
        }
        if (!is_ready)
            return;
        interstitial.Step();
        rewarded.Step();
    }

    static void ResumeGame()
    {
        TimeManager.instance.SetShowingAds(false);
        SoundManager.instance.MuteAll(false);
    }
}
