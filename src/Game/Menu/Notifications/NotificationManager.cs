using static Kettlorum.Game.Menu.GenericNotificationManager.NotificationId;

namespace Kettlorum.Game.Menu;

/// <summary>
/// Decides what is worth a notification: supplies that are full again, a cafe that has opened, skills whose boost is
/// about to end, and a long absence.
/// </summary>
public sealed class NotificationManager : GenericNotificationManager
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    /// <summary>
    /// The notification about full supplies is only scheduled while the player has at most this many supplies.
    /// </summary>
    const float MaxSuppliesToPlan = 10;

    /// <summary>
    /// The notification about full supplies is cancelled as soon as the player has more supplies than this.
    /// </summary>
    const float MinSuppliesToCancel = 50;

    protected override void Started() => BalanceManager.instance.onMoneyUpdate += OnMoneyUpdate;

    protected override void InstanceDestroyed()
    {
        if (BalanceManager.Exists)
            BalanceManager.instance.onMoneyUpdate -= OnMoneyUpdate;
    }

    /// <summary>Cancels all notifications and schedules them again, one kind per frame.</summary>
    public void PushNotifications()
    {
        CancelAll();
        StartRoutine(Push());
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

    /// <summary>Seconds until the supplies are full.</summary>
    static int SuppliesETA => Math.Max(0, RefillManager.instance.GetRefill(CurrencyId.Ingredients)?.GetFullETA() ?? 0);

    public void PushSuppliesFullNotification() =>
        Push(
            SuppliesFull,
            BalanceManager.instance.GetCurrency(CurrencyId.Ingredients) <= MaxSuppliesToPlan ? SuppliesETA : 0
        );

    void OnMoneyUpdate(CurrencySTO currency)
    {
        if (currency is { currency_id: CurrencyId.Ingredients, value: <= MaxSuppliesToPlan or > MinSuppliesToCancel })
            PushSuppliesFullNotification();
    }

    /// <summary>
    /// Schedules a notification for the moment when the next cafe is built. If none is being built, schedules it for
    /// when the next cafe has been redecorated.
    /// </summary>
    public void PushCafeOpenedNotification()
    {
        var opening = LevelManager.instance.GetNearestOpeningETA();
        Push(CafeOpened, opening >= 1 ? opening : LevelManager.instance.GetNearestRefurbishETA());
    }

    /// <summary>
    /// Schedules a notification for one hour before the boost of the player's skills ends, but never more than six
    /// hours ahead. If less than four hours are left, there is no notification.
    /// </summary>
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

    /// <summary>Schedules a notification after this many seconds, or cancels it if the number is 0.</summary>
    void Push(NotificationId id, int seconds)
    {
        if (seconds >= 1)
            PushNotification(id, seconds, force: false);
        else
            UnpushNotification(id);
    }
}
