namespace Kettlorum.Game.Menu;

/// <summary>
/// Sends the player a notification when something is ready, unless they have disabled notifications. <see
/// cref="NotificationManager"/> decides what is worth a notification.
/// </summary>
public abstract class GenericNotificationManager : OnePerGame<NotificationManager>
{
    public enum NotificationId
    {
        SuppliesFull,
        CafeOpened,
        BoostExpiring,
        Reminder3D,
        Reminder7D,
        Reminder30D,
        Test,
    }

    /// <param name="title">The title, which is not translated.</param>
    /// <param name="loc_caption">The text id of the message.</param>
    /// <param name="color">The colour: red in the lowest byte, then green and blue. It's always opaque.</param>
    public sealed record NotificationDTO(NotificationId notification_id, string title, string loc_caption, uint color);

    /// <summary>The emoji at the beginning of each message.</summary>
    static readonly Dictionary<NotificationId, string> prefixes = new()
    {
        [NotificationId.SuppliesFull] = "🌽 ",
        [NotificationId.CafeOpened] = "🎉 ",
        [NotificationId.BoostExpiring] = "⏰ ",
        [NotificationId.Reminder3D] = "🌽 ",
        [NotificationId.Reminder7D] = "🌽 ",
        [NotificationId.Reminder30D] = "🌽 ",
    };

    static readonly PerGame<bool> hasNewVersion = new(static () => false);

    readonly Saved<bool> is_enabled = new("_enable_notification", true);
    readonly NotificationDTO[] notifications = Content.Table<NotificationDTO[]>("notifications.json");

    /// <summary>When each scheduled notification is due, as Unix time.</summary>
    readonly Dictionary<NotificationId, int> pending = [];

    /// <summary>True if there is a newer version of the game that the player hasn't been told about yet.</summary>
    public static bool HasNewVersionAvailable
    {
        get => hasNewVersion.Value;
        set => hasNewVersion.Value = value;
    }

    /// <summary>True unless the player has disabled notifications in the settings.</summary>
    public bool IsEnabled
    {
        get => is_enabled.Value;
        set
        {
            is_enabled.Value = value;
            if (!value)
                CancelAll();
        }
    }

    /// <summary>True if this system can show notifications.</summary>
    public static bool CanCall => ExternalServices.Current.Notifications.CanShow;

    internal IReadOnlyDictionary<NotificationId, int> Pending => pending;

    /// <summary>True once remote configuration has allowed notifications.</summary>
    bool is_ready;

    /// <summary>Enables notifications if remote configuration allows them.</summary>
    public void Init() => is_ready = GameConfig.IsOn("notifications_enabled");

    /// <summary>
    /// Schedules a notification. If the same one is already scheduled for an earlier time, nothing changes.
    /// </summary>
    /// <param name="delay">Seconds until the notification is shown.</param>
    /// <param name="force">If true, replaces a scheduled notification even if it was due earlier.</param>
    public void PushNotification(NotificationId id, int delay, bool force)
    {
        var now = TimeUtils.GetTimerEpoch();
        var due = now + delay;
        if (
            !is_ready
            || !IsEnabled
            || !force && pending.TryGetValue(id, out var planned) && planned > now && planned <= due
        )
            return;
        if (Array.Find(notifications, notification => notification.notification_id == id) is not { } notification)
            return;
        pending[id] = due;
        ExternalServices.Current.Notifications.Schedule(
            $"{id}",
            notification.title,
            prefixes.GetValueOrDefault(id) + new Words(notification.loc_caption),
            notification.color,
            Clock.UtcNow.AddSeconds(delay)
        );
    }

    public void UnpushNotification(NotificationId id)
    {
        if (pending.Remove(id))
            ExternalServices.Current.Notifications.Cancel($"{id}");
    }

    public void CancelAll()
    {
        foreach (var id in pending.Keys.ToList())
            UnpushNotification(id);
    }
}
