using System.Globalization;

namespace Kettlorum.Game.Accounts;

/// <summary>Forwards all events to the analytics service. Events from before the services are ready are lost.</summary>
public sealed class TrackingAnalModAnalytics : TrackingAnalMod
{
    enum AfterInitState
    {
        NotRequested,
        WaitingForServicesReady,
        Executed,
    }

    const string ExperimentKey = "fire_exp_tag";

    static readonly int[] levels =
    [
        TrackingAnalManager.PLEVEL_IAP,
        TrackingAnalManager.PLEVEL_ONBOARDING,
        TrackingAnalManager.PLEVEL_LEVEL_PROGRESS,
        TrackingAnalManager.PLEVEL_SOURCE_AND_SINKS_OTHER,
    ];

    bool is_ready;
    AfterInitState after_init_state;

    static IAnalytics Service => ExternalServices.Current.Analytics;

    public override void Init() => CloudServicesResolver.instance.ListenForResolve(OnServicesReady);

    void OnServicesReady(bool success)
    {
        is_ready = success;
        if (success && after_init_state == AfterInitState.WaitingForServicesReady)
            SendUserProperties();
    }

    public override void AfterInit()
    {
        if (after_init_state == AfterInitState.Executed)
            return;
        if (is_ready)
            SendUserProperties();
        else
            after_init_state = AfterInitState.WaitingForServicesReady;
    }

    /// <summary>
    /// Sends the user properties that never change while the game is running, and the player's experiment.
    /// </summary>
    void SendUserProperties()
    {
        after_init_state = AfterInitState.Executed;
        var version = SaveManager.instance.PlayingSinceVersion;
        foreach (
            var (id, value) in new (string, object)[]
            {
                ("playing_since_version", version),
                ("install_store", "direct"),
                ("bundle_id", "com.quorvane.kettlorum"),
            }
        )
        {
            SetUserProperty(id, value);
            Tracking.LogKey(id, Text(value));
        }
        Tracking.instance.onRemoteUpdate += ReportExperiment;
        ReportExperiment();
    }

    /// <summary>
    /// Reports which experiment the player takes part in. If that isn't known yet, waits for remote configuration.
    /// </summary>
    void ReportExperiment()
    {
        var tag = Tracking.instance.GetRemoteValue(ExperimentKey);
        if (tag.Length == 0)
            return;
        Tracking.instance.onRemoteUpdate -= ReportExperiment;
        SetUserProperty(ExperimentKey, tag);
        Service.Log("fire_exp_received");
    }

    public override void SetUserProperty(string id, object value)
    {
        if (is_ready)
            Service.SetUserProperty(id, Text(value));
    }

    public override void SetUserId(string user_id)
    {
        if (is_ready)
            Service.SetUserId(user_id);
    }

    public override void RegisterEvent(string id, Parameters paramss, int plevel)
    {
        if (is_ready && levels.Contains(plevel))
            Service.Log(
                id,
                [.. Values(paramss.DictFloats), .. Values(paramss.DictInts), .. Values(paramss.DictStrings)]
            );
    }

    public override void RegisterAdImpression(AdImpression ad)
    {
        if (!is_ready)
            return;
        Service.Log(
            "ad_impression",
            ("ad_zone", ad.ad_zone),
            ("ad_source", ad.ad_source),
            ("ad_format", ad.ad_format),
            ("ad_unit_name", ad.ad_unit_name),
            ("currency", ad.currency_iso),
            ("value", ad.currency_value)
        );
    }

    public override void RegisterGoalBuy(string goal_type, float value_usd)
    {
        if (is_ready && value_usd != 0 && goal_type.Length > 0)
            Service.Log($"goal_buy_{goal_type}", ("value", value_usd));
    }

    /// <summary>
    /// Logs the purchase as a breadcrumb for crash reports, because that's where support looks for it. It isn't an
    /// error.
    /// </summary>
    public override void RegisterIAPConsumed(IAPConsumed purchase)
    {
        Tracking.Log(
            $"with product_id={purchase.product_id} and transaction_id={purchase.transactionID} and order_id={purchase.orderID}"
        );
        Tracking.Log($"Is an IAP ({(purchase.is_redeem ? "Purchase and Redeem" : "Purchase but Redeem pending")}).");
    }

    static IEnumerable<(string, object)> Values<T>(IReadOnlyDictionary<string, T> table)
        where T : notnull => table.Select(static pair => (pair.Key, (object)pair.Value));

    static string Text(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
