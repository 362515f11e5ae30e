namespace Kettlorum.Game.Core;

public sealed partial class SaveManager
{
    Action<bool, bool, string>? onSyncData;

    /// <summary>
    /// Looks at the cloud again after the player has signed in by hand. Tells whether a copy was read, whether it is ahead, so that the game
    /// must start again to take it over, and what went wrong.
    /// </summary>
    public void SyncData(Action<bool, bool, string> callback)
    {
        onSyncData = callback;
        isDataSynced = false;
        var cloud = GPGFI_CloudSaveSystem.Instance;
        cloud.onLoadData -= OnSynced;
        cloud.onLoadData += OnSynced;
        cloud.LoadFromCloud();
    }

    void OnSynced(bool success, string data, OperationStatus status)
    {
        GPGFI_CloudSaveSystem.Instance.onLoadData -= OnSynced;
        isDataSynced = success;
        var requiresRestart = success && EvalNewCloudData(data);
        if (requiresRestart)
            PopupManager.instance.ShowPopup(PopupId.RestartApp);
        var callback = onSyncData;
        onSyncData = null;
        callback?.Invoke(isDataSynced, requiresRestart, status.ErrorCode);
    }
}
