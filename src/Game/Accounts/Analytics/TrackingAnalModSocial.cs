namespace Kettlorum.Game.Accounts;

/// <summary>Reports the few events that are typical of valuable players to an advertising network.</summary>
public sealed class TrackingAnalModSocial : TrackingAnalMod
{
    /// <summary>The lessons whose completion is reported.</summary>
    static readonly string[] lessons =
    [
        "gameintro",
        "fast_day",
        "guide-cupboard-recipes",
        "guide-bm-breif_p1",
        "guide-rtf-levelmap",
    ];

    readonly UaSignalTracker _uaSignalTracker = new();

    static ISocialEvents Service => ExternalServices.Current.Social;

    public override void Init()
    {
        _uaSignalTracker.Init();
        _uaSignalTracker.OnAppStart();
        if (Service.IsInitialized)
            Service.ActivateApp();
        else
            Service.Initialize(InitCallback);
    }

    static void InitCallback()
    {
        if (Service.IsInitialized)
            Service.ActivateApp();
        else
            MyLogger.LogWarning("Can't connect to the advertising network, so no events are reported to it.");
    }

    public override void OnAppPause(bool value) => _uaSignalTracker.OnAppPause(value);

    public override void RegisterEvent(string id, Parameters paramss, int plevel)
    {
        if (id == "level_complete")
            TrackLevelAchieved(paramss.GetInt("level_progress"));
        if (id == "tuto")
            TrackTutorialCompletion(paramss.GetString("tuto_name"), paramss.GetInt("complete", 1) == 1);
    }

    void TrackLevelAchieved(int levelProgress)
    {
        _uaSignalTracker.OnLevelAchieved(levelProgress);
        LogEvent("fb_mobile_level_achieved", null, ("fb_level", $"{levelProgress}"));
    }

    static void TrackTutorialCompletion(string tutoId, bool success)
    {
        if (lessons.Contains(tutoId))
            LogEvent("fb_mobile_tutorial_completion", null, ("fb_content_id", tutoId), ("fb_success", success ? 1 : 0));
    }

    public override void RegisterAdImpression(AdImpression ad)
    {
        if (ad.ad_format == "Rewarded")
            _uaSignalTracker.OnRewardedAdWatched();
        var type = ad.ad_format switch
        {
            "Rewarded" => "rewarded_video",
            "Interstitial" => "interstitial",
            "Banner" => "banner",
            _ => "unknown",
        };
        LogEvent("AdImpression", ad.currency_value, ("fb_ad_type", type), ("fb_currency", "USD"));
    }

    public override void RegisterIAPConsumed(IAPConsumed purchase)
    {
        if (purchase.price_in_usd != 0)
            _uaSignalTracker.OnIap(purchase.price_in_usd);
    }

    public override void RegisterGoalBuy(string goal_type, float value_usd)
    {
        if (value_usd != 0 && goal_type.Length > 0)
            Service.Log($"goal_buy_{goal_type}", value_usd, ("fb_currency", "USD"));
    }

    static void LogEvent(string name, double? valueToSum, params IReadOnlyList<(string, object)> parameters)
    {
        if (Service.IsInitialized)
            Service.Log(name, valueToSum, parameters);
    }
}
