namespace Kettlorum.Game;

/// <summary>Calls the player back when something is ready, if he wants to be called. So far it never does.</summary>
public abstract class GenericNotificationManager : OnePerGame<NotificationManager>
{
    static readonly PerGame<bool> hasNewVersion = new(static () => false);

    readonly Saved<bool> is_enabled = new("_enable_notification", true);

    /// <summary>There is a newer game, and the player has not been told yet.</summary>
    public static bool HasNewVersionAvailable
    {
        get => hasNewVersion.Value;
        set => hasNewVersion.Value = value;
    }

    /// <summary>What the player has chosen in the settings.</summary>
    public bool IsEnabled { get => is_enabled.Value; set => is_enabled.Value = value; }

    public void Init() { }
}
