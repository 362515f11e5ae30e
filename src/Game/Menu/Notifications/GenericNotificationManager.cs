namespace Kettlorum.Game.Menu;

/// <summary>Calls the player back when something is ready, if he wants to be called. What is worth a call, <see cref="NotificationManager"/> knows.</summary>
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

    /// <param name="notification_id">Which.</param>
    /// <param name="title">As it stands.</param>
    /// <param name="loc_caption">A text.</param>
    /// <param name="color">Red, green and blue from the lowest byte up, opaque.</param>
    public sealed record NotificationDTO(NotificationId notification_id, string title, string loc_caption, uint color);

    /// <summary>Stands before what is said.</summary>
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

    /// <summary>When each planned call comes, in seconds since 1970.</summary>
    readonly Dictionary<NotificationId, int> pending = [];

    /// <summary>Whether there is a newer game of which the player has not been told yet.</summary>
    public static bool HasNewVersionAvailable
    {
        get => hasNewVersion.Value;
        set => hasNewVersion.Value = value;
    }

    /// <summary>What the player has chosen in the settings.</summary>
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

    /// <summary>Somebody is really called.</summary>
    public static bool CanCall => OutsideWorld.Now.Calls.IsHeard;

    internal IReadOnlyDictionary<NotificationId, int> Pending => pending;

    /// <summary>Somebody may be called at all.</summary>
    bool is_ready;

    /// <summary>Begins. Before that, nobody is called.</summary>
    public void Init() => is_ready = GameConfig.IsOn("notifications_enabled");

    /// <summary>Plans a call. One that is planned for an earlier moment stays.</summary>
    /// <param name="id">Which.</param>
    /// <param name="delay">Seconds from now.</param>
    /// <param name="force">Even so.</param>
    public void PushNotification(NotificationId id, int delay, bool force)
    {
        var now = TimeUtils.GetTimerEpoch();
        var due = TimeUtils.GetTimerEpoch() + delay;
        if (
            !is_ready
            || !IsEnabled
            || !force && pending.TryGetValue(id, out var planned) && planned > now && planned <= due
        )
            return;
        if (Array.Find(notifications, call => call.notification_id == id) is not { } call)
            return;
        pending[id] = due;
        OutsideWorld.Now.Calls.Plan(
            $"{id}",
            call.title,
            prefixes.GetValueOrDefault(id) + new Words(call.loc_caption),
            call.color,
            TimeUtils.UnixTimeStampToDateTime(due)
        );
    }

    public void UnpushNotification(NotificationId id)
    {
        if (pending.Remove(id))
            OutsideWorld.Now.Calls.Cancel($"{id}");
    }

    public void CancelAll()
    {
        foreach (var id in pending.Keys.ToList())
            UnpushNotification(id);
    }
}
