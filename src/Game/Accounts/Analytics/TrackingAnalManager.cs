namespace Kettlorum.Game.Accounts;

/// <summary>
/// Passes analytics events on to modules, one for each analytics service. Before <see cref="Init"/> is called, there
/// are no modules, and the currency that the player earns and spends is only added up.
/// </summary>
public sealed partial class TrackingAnalManager
{
    /// <summary>
    /// The importance of events about purchases. Lower numbers are more important, so a module can ignore events above
    /// a certain level.
    /// </summary>
    public const int PLEVEL_IAP = 0;
    public const int PLEVEL_ONBOARDING = 1;
    public const int PLEVEL_LEVEL_PROGRESS = 3;
    public const int PLEVEL_SOURCE_AND_SINKS_OTHER = 5;

    /// <summary>The server's name for this edition of the game.</summary>
    public const string PLATFORM = "Android";

    static readonly PerGame<TrackingAnalManager> instance = new(static () => new());

    readonly List<TrackingAnalMod> analMods = [];
    string current_stage = "";

    public static TrackingAnalManager Instance => instance.Value;

    public void Init()
    {
        if (analMods.Count > 0)
            return;
        analMods.AddRange([new TrackingAnalModAnalytics(), new TrackingAnalModSocial()]);
        analMods.ForEach(static mod => mod.Init());
    }

    public void AfterInit() => analMods.ForEach(static mod => mod.AfterInit());

    public void OnAppPause(bool value) => analMods.ForEach(mod => mod.OnAppPause(value));

    public void SetUserProperty(string id, object value)
    {
        if (analMods.Count == 0)
            return;
        analMods.ForEach(mod => mod.SetUserProperty(id, value));
        Tracking.LogKey(id, $"{value}");
    }

    public void SetUserProfile(string cloudUserId, string cloudUserName)
    {
        Tracking.SetUserId(cloudUserId);
        analMods.ForEach(mod => mod.SetUserId(cloudUserId));
    }

    /// <summary>Called when the player moves to another cafe, or to a duel.</summary>
    public void SetCurrentStage(string stage_id)
    {
        if (stage_id == current_stage)
            return;
        current_stage = stage_id;
        FlushEarnVC();
        FlushSpendVC();
        SetUserProperty("current_stage", stage_id);
    }

    public void SetCurentLevel(StageId stage_id, int level)
    {
        FlushEarnVC();
        FlushSpendVC();
        SetUserProperty(stage_id == StageId.FTR ? "current_level_foodtruck" : "current_level", level);
    }

    public void RegisterAdImpression(AdImpression ad) => analMods.ForEach(mod => mod.RegisterAdImpression(ad));

    public void RegisterIAPConsumed(IAPConsumed purchase) => analMods.ForEach(mod => mod.RegisterIAPConsumed(purchase));

    void RegisterEvent(string id, int plevel, Parameters paramss) =>
        analMods.ForEach(mod => mod.RegisterEvent(id, paramss, plevel));
}
