namespace Kettlorum.Game.Store;

/// <summary>Spares those who have bought something the adverts between screens, for ever. Prizes for a look they may still have.</summary>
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
