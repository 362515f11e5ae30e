namespace Kettlorum.Game.Store;

/// <summary>
/// Removes interstitial adverts for good once the player has bought anything. Rewarded adverts, which they choose to
/// watch for a prize, stay available.
/// </summary>
public static class AdsLogicManager
{
    static readonly PerGame<bool> isInit = new(static () => false);

    public static void Init()
    {
        if (!isInit.Value)
            PurchaseDemandManager.onHistoryChanged += OnHistoryChanged;
        isInit.Value = true;
        OnHistoryChanged();
    }

    public static void OnHistoryChanged()
    {
        if (PurchaseDemandManager.instance.history.NumberOfPurchases() > 0)
            AdsManager.IS_INTER_ENABLED = false;
    }
}
