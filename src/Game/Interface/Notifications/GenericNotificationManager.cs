namespace Kettlorum.Game;

/// <summary>Calls the player back when something is ready, if he wants to be called. So far it never does.</summary>
public abstract class GenericNotificationManager : OnePerGame<NotificationManager>
{
    const string ID_ENABLE_NOTIFICATION = "_enable_notification";

    static readonly PerGame<bool> hasNewVersion = new(static () => false);

    bool is_enabled = true;

    /// <summary>There is a newer game, and the player has not been told yet.</summary>
    public static bool HasNewVersionAvailable
    {
        get => hasNewVersion.Value;
        set => hasNewVersion.Value = value;
    }

    /// <summary>What the player has chosen in the settings.</summary>
    public bool IsEnabled
    {
        get => is_enabled;
        set
        {
            is_enabled = value;
            SaveManager.instance.SetData(ID_ENABLE_NOTIFICATION, value);
        }
    }

    protected override void Started() => SaveManager.instance.Follow(OnLoadingData, OnLoadData, priority: 2);

    void OnLoadingData() => SaveManager.instance.RegisterData(ID_ENABLE_NOTIFICATION, true);
    void OnLoadData() => is_enabled = SaveManager.instance.GetDataBool(ID_ENABLE_NOTIFICATION);

    public void Init() { }
}
