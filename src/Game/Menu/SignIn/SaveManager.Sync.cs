namespace Kettlorum.Game.Core;

public sealed partial class SaveManager
{
    Action<bool, bool, string>? onSyncData;

    /// <summary>
    /// Checks the cloud's save again after the player has signed in. The callback receives three values: whether the
    /// cloud has answered, whether the game must restart to load a cloud save with more progress, and the name of the
    /// error.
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
