using static Kettlorum.Game.Menu.GenericNotificationManager.NotificationId;

namespace Kettlorum.Game.Menu;

/// <summary>Knows what is worth calling the player for: full baskets, an open cafe, skills that go back to normal, and that he has been away for long.</summary>
public sealed class NotificationManager : GenericNotificationManager
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    /// <summary>Supplies that are low, and supplies that are not.</summary>
    const float Few = 10;
    const float Enough = 50;

    protected override void Started() => BalanceManager.instance.onMoneyUpdate += OnMoneyUpdate;

    protected override void Gone()
    {
        if (BalanceManager.Exists)
            BalanceManager.instance.onMoneyUpdate -= OnMoneyUpdate;
    }

    /// <summary>Plans all calls anew, one kind a frame.</summary>
    public void PushNotifications()
    {
        CancelAll();
        Run(Push());
    }

    IEnumerator<object?> Push()
    {
        PushSuppliesFullNotification();
        yield return null;
        PushCafeOpenedNotification();
        yield return null;
        PushBoostExpiringNotification();
        yield return null;
        PushReminderNotification();
    }

    /// <summary>Seconds until the basket is full.</summary>
    static int SuppliesETA => Math.Max(0, RefillManager.instance.GetRefill(CurrencyId.Ingredients)?.GetFullETA() ?? 0);

    public void PushSuppliesFullNotification() =>
        Push(SuppliesFull, BalanceManager.instance.GetCurrency(CurrencyId.Ingredients) <= Few ? SuppliesETA : 0);

    void OnMoneyUpdate(CurrencySTO currency)
    {
        if (currency is { currency_id: CurrencyId.Ingredients, value: <= Few or > Enough })
            PushSuppliesFullNotification();
    }

    /// <summary>The next cafe that is built, else the next that is painted.</summary>
    public void PushCafeOpenedNotification()
    {
        var opening = LevelManager.instance.GetNearestOpeningETA();
        Push(CafeOpened, opening >= 1 ? opening : LevelManager.instance.GetNearestRefurbishETA());
    }

    /// <summary>An hour before it is over, or after six hours: nobody wants to hear of it much earlier.</summary>
    public void PushBoostExpiringNotification() =>
        Push(
            BoostExpiring,
            SkillManager.instance.BoostSkillsTimeLeft() switch
            {
                >= 7 * Hour => 6 * Hour,
                >= 4 * Hour and var left => left - Hour,
                _ => 0,
            }
        );

    public void PushReminderNotification()
    {
        foreach (var (id, days) in new[] { (Reminder3D, 3), (Reminder7D, 7), (Reminder30D, 30) })
            PushNotification(id, SuppliesETA + days * Day, force: false);
    }

    /// <summary>What is not to be waited for is not worth a call.</summary>
    void Push(NotificationId id, int seconds)
    {
        if (seconds >= 1)
            PushNotification(id, seconds, force: false);
        else
            UnpushNotification(id);
    }
}
