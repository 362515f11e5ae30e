namespace Kettlorum.Game.Accounts;

/// <summary>
/// Both cloud copies as one: reading gives the one with more progress, starting over empties both. The saved game always comes first, the
/// server's copy second.
/// </summary>
public sealed class GPGFI_CloudSaveSystem : OnePerGame<GPGFI_CloudSaveSystem>
{
    const CloudModule.ModId Functions = CloudModule.ModId.Functions;

    /// <summary>How often each half of a reset is tried again.</summary>
    const int HotBreak = 3;

    /// <summary>What one of the two gave: no text when it failed.</summary>
    sealed record Copy(bool Success, string Data, OperationStatus Status);

    Copy? savedGame;
    bool isLoading;
    int currentReset;
    Action<bool, OperationStatus>? onResetData;

    public static GPGFI_CloudSaveSystem Instance => OneOrNew(static () => new());

    /// <summary>True when either copy was read, the document with more progress, and how reading that one went.</summary>
    public event Action<bool, string, OperationStatus>? onLoadData;

    /// <summary>Who asks while it is reading hears the same answer.</summary>
    public void LoadFromCloud()
    {
        if (isLoading)
            return;
        isLoading = true;
        GPG_CloudSaveSystem.Instance.onLoadData += _OnLoadDataGPG;
        GPG_CloudSaveSystem.Instance.LoadFromCloud();
    }

    /// <summary>Answers once: whether both are empty, and if not, why.</summary>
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
            Tracking.Log($"The saved game could not be read: {status.ErrorCode}");
        CloudManager.instance.onLoadData += OnLoadDataGPGFI;
        CloudManager.instance.LoadFromCloud(Functions);
    }

    void OnLoadDataGPGFI(bool success, string data, OperationStatus status)
    {
        CloudManager.instance.onLoadData -= OnLoadDataGPGFI;
        if (!success)
            Tracking.Log($"The copy on the server could not be read: {status.ErrorCode}");
        isLoading = false;
        Choose(savedGame!, new(success, data, status));
    }

    void Choose(Copy savedGame, Copy hosted)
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

    /// <summary>Without a connection there is no point.</summary>
    bool CanTryReset(string what, OperationStatus status)
    {
        Tracking.Log($"The {what} could not be emptied: {status.ErrorCode}");
        if (ConnectionManager.Exists && !ConnectionManager.instance.IsConnected)
            return false;
        return ++currentReset <= HotBreak;
    }
}
