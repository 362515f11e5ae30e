namespace Kettlorum.Game.Accounts;

/// <summary>Somebody who gets to hear what happens in the game, and passes on what his service wants. What he does not care for, he ignores.</summary>
public abstract class TrackingAnalMod
{
    public virtual void Init() { }

    /// <summary>The start-up is over.</summary>
    public virtual void AfterInit() { }

    /// <summary>The game goes to the background, or comes back.</summary>
    public virtual void OnAppPause(bool value) { }

    public virtual void SetUserProperty(string id, object value) { }

    public virtual void SetUserId(string user_id) { }

    public virtual void RegisterEvent(string id, Parameters paramss, int plevel) { }

    public virtual void RegisterAdImpression(AdImpression ad) { }

    public virtual void RegisterIAPConsumed(IAPConsumed purchase) { }

    /// <summary>The player spent money on one of the things that we would like him to.</summary>
    public virtual void RegisterGoalBuy(string goal_type, float value_usd) { }
}

/// <summary>An advert was shown and paid for.</summary>
/// <param name="ad_zone">Where in the game.</param>
/// <param name="ad_source">Who paid.</param>
/// <param name="ad_format">"Rewarded", "Interstitial" or "Banner".</param>
/// <param name="ad_unit_name">Which place of ours was sold.</param>
/// <param name="currency_iso">The currency of the value.</param>
/// <param name="currency_value">What it earned.</param>
public sealed record AdImpression(
    string ad_zone,
    string ad_source,
    string ad_format,
    string ad_unit_name,
    string currency_iso,
    double currency_value
);

/// <summary>Something was bought with real money.</summary>
/// <param name="product_id">What the store calls it.</param>
/// <param name="orderID">The store's order.</param>
/// <param name="transactionID">The store's payment.</param>
/// <param name="price_in_usd">0 when it is not known.</param>
/// <param name="is_redeem">The player has it already; otherwise he gets it later.</param>
public sealed record IAPConsumed(
    string product_id,
    string orderID,
    string transactionID,
    double price_in_usd,
    bool is_redeem
);
