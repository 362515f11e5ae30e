namespace Kettlorum.Game.Accounts;

/// <summary>
/// Combines the two cloud copies. Loading returns the one with more progress, and a reset empties both. The platform's
/// saved game is always processed first, then the copy on our server.
/// </summary>
public sealed class GPGFI_CloudSaveSystem : OnePerGame<GPGFI_CloudSaveSystem>
{
    const CloudModule.ModId Functions = CloudModule.ModId.Functions;

    /// <summary>How many times the reset of a copy is retried after an error.</summary>
    const int HotBreak = 3;

    /// <summary>The result of reading one of the copies. The data is empty if that failed.</summary>
    sealed record Copy(bool Success, string Data, OperationStatus Status);

    Copy? savedGame;
    bool isLoading;
    int currentReset;
    Action<bool, OperationStatus>? onResetData;

    public static GPGFI_CloudSaveSystem Instance => OneOrNew(static () => new());

    /// <summary>
    /// Raised when both copies have been read. Passes true if at least one could be read, then the document with more
    /// progress and the status of reading that document.
    /// </summary>
    public event Action<bool, string, OperationStatus>? onLoadData;

    /// <summary>
    /// Reads both copies and raises <see cref="onLoadData"/>. Calls during a running read do nothing, because its
    /// result reaches every subscriber.
    /// </summary>
    public void LoadFromCloud()
    {
        if (isLoading)
            return;
        isLoading = true;
        GPG_CloudSaveSystem.Instance.onLoadData += _OnLoadDataGPG;
        GPG_CloudSaveSystem.Instance.LoadFromCloud();
    }

    /// <summary>
    /// Empties both copies. Calls back once, with true if both are empty, or otherwise with the error.
    /// </summary>
    public void ResetFromCloud(Action<bool, OperationStatus> onComplete)
    {
        onResetData = onComplete;
        currentReset = 0;
        GPG_CloudSaveSystem.Instance.onResetData += _OnResetDataGPG;
        GPG_CloudSaveSystem.Instance.ResetToCloud();
    }

    void _OnLoadDataGPG(bool success, string data, OperationStatus status)
    {
        GPG_CloudSaveSystem.Instance.onLoadData -= _OnLoadDataGPG;
        savedGame = new(success, data, status);
        if (!success)
            Tracking.Log($"Can't read the platform's saved game: {status.ErrorCode}");
        CloudManager.instance.onLoadData += OnLoadDataGPGFI;
        CloudManager.instance.LoadFromCloud(Functions);
    }

    void OnLoadDataGPGFI(bool success, string data, OperationStatus status)
    {
        CloudManager.instance.onLoadData -= OnLoadDataGPGFI;
        if (!success)
            Tracking.Log($"Can't read the copy on the server: {status.ErrorCode}");
        isLoading = false;
        ReportBetterCopy(savedGame!, new(success, data, status));
    }

    void ReportBetterCopy(Copy savedGame, Copy hosted)
    {
        var better =
            GenericSaveManager.GetProgress(savedGame.Data) > GenericSaveManager.GetProgress(hosted.Data)
                ? savedGame
                : hosted;
        onLoadData?.Invoke(savedGame.Success || hosted.Success, better.Data, better.Status);
    }

    void _OnResetDataGPG(bool success, OperationStatus status)
    {
        if (!success && CanTryReset("saved game", status))
        {
            GPG_CloudSaveSystem.Instance.ResetToCloud();
            return;
        }
        GPG_CloudSaveSystem.Instance.onResetData -= _OnResetDataGPG;
        if (!success)
        {
            EndReset(false, status);
            return;
        }
        currentReset = 0;
        CloudManager.instance.onResetData += OnResetDataGPGFI;
        CloudManager.instance.ResetToCloud(Functions, "", 0);
    }

    void OnResetDataGPGFI(bool success, OperationStatus status)
    {
        if (!success && CanTryReset("copy on the server", status))
        {
            CloudManager.instance.ResetToCloud(Functions, "", 0);
            return;
        }
        CloudManager.instance.onResetData -= OnResetDataGPGFI;
        EndReset(success, status);
    }

    void EndReset(bool success, OperationStatus status)
    {
        var callback = onResetData;
        onResetData = null;
        callback?.Invoke(success, status);
    }

    /// <summary>Returns true if another attempt is allowed. Without a connection there's no point in one.</summary>
    bool CanTryReset(string copyName, OperationStatus status)
    {
        Tracking.Log($"Can't reset the {copyName}: {status.ErrorCode}");
        if (ConnectionManager.Exists && !ConnectionManager.instance.IsConnected)
            return false;
        return ++currentReset <= HotBreak;
    }
}
