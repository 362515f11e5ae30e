namespace Kettlorum.Game.Accounts;

/// <summary>
/// The one who is told what happens in the game, and tells each of his modules. Before <see cref="Init"/> he only counts money.
/// </summary>
public sealed partial class TrackingAnalManager
{
    /// <summary>How much an event matters. Modules may leave some out.</summary>
    public const int PLEVEL_IAP = 0;
    public const int PLEVEL_ONBOARDING = 1;
    public const int PLEVEL_LEVEL_PROGRESS = 3;
    public const int PLEVEL_SOURCE_AND_SINKS_OTHER = 5;

    /// <summary>The server's word for this edition of the game.</summary>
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

    /// <summary>The player has gone to another cafe, or to play a duel.</summary>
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
