namespace Kettlorum.Game.Accounts;

/// <summary>
/// Forwards analytics events to one service. Subclasses override only the methods for events that their service needs.
/// </summary>
public abstract class TrackingAnalMod
{
    public virtual void Init() { }

    /// <summary>Called once the game has started up.</summary>
    public virtual void AfterInit() { }

    /// <summary>Called with true when the game goes to the background, and with false when it returns.</summary>
    public virtual void OnAppPause(bool value) { }

    public virtual void SetUserProperty(string id, object value) { }

    public virtual void SetUserId(string user_id) { }

    public virtual void RegisterEvent(string id, Parameters paramss, int plevel) { }

    public virtual void RegisterAdImpression(AdImpression ad) { }

    public virtual void RegisterIAPConsumed(IAPConsumed purchase) { }

    /// <summary>Called when the player spends currency on something that we want to encourage.</summary>
    public virtual void RegisterGoalBuy(string goal_type, float value_usd) { }
}

/// <summary>An advert that was shown and has earned money.</summary>
/// <param name="ad_zone">The place in the game where it was shown.</param>
/// <param name="ad_source">The network that paid for it.</param>
/// <param name="ad_format">"Rewarded", "Interstitial" or "Banner".</param>
/// <param name="ad_unit_name">The ad unit that it filled.</param>
/// <param name="currency_iso">The currency of <paramref name="currency_value"/>.</param>
/// <param name="currency_value">The revenue.</param>
public sealed record AdImpression(
    string ad_zone,
    string ad_source,
    string ad_format,
    string ad_unit_name,
    string currency_iso,
    double currency_value
);

/// <summary>A purchase made with real money.</summary>
/// <param name="product_id">The product's id in the store.</param>
/// <param name="orderID">The store's number for the order.</param>
/// <param name="transactionID">The store's number for the payment.</param>
/// <param name="price_in_usd">The price in US dollars, or 0 if unknown.</param>
/// <param name="is_redeem">If true, the player has already received the goods. Otherwise they follow later.</param>
public sealed record IAPConsumed(
    string product_id,
    string orderID,
    string transactionID,
    double price_in_usd,
    bool is_redeem
);
