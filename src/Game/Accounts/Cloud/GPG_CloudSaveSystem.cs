namespace Kettlorum.Game.Accounts;

/// <summary>Reads and writes the platform's saved game, which holds the whole document as text.</summary>
public sealed class GPG_CloudSaveSystem
{
    const string m_saveName = "game_save_name";

    static readonly PerGame<GPG_CloudSaveSystem> _instance = new(static () => new());

    /// <summary>
    /// True once the saved game has been read. Until then nothing is written, because the unread copy may have more
    /// progress.
    /// </summary>
    bool is_loaded;

    public static GPG_CloudSaveSystem Instance => _instance.Value;
    public static bool Authenticated => Games.Player is not null;
    static IGamesService Games => ExternalServices.Current.Games;

    /// <summary>
    /// Raised when a read has ended. Passes true if it succeeded, then the document, then the error, if any.
    /// </summary>
    public event Action<bool, string, OperationStatus>? onLoadData;
    public event Action<bool, OperationStatus>? onSaveData,
        onResetData;

    /// <summary>The document as it was last read or written.</summary>
    public string Data { get; private set; } = "";

    public void LoadFromCloud()
    {
        if (Authenticated)
            Run(Load());
        else
            onLoadData?.Invoke(false, "", OperationStatus.Failed(OperationStatus.ECode.Unauthenticated));
    }

    public void SaveToCloud(string data)
    {
        if (!is_loaded)
        {
            onSaveData?.Invoke(false, OperationStatus.Failed(OperationStatus.ECode.CantSaveWithouthLoadingFirst));
            return;
        }
        Data = data;
        if (Authenticated)
            Run(Write("SavedGameWritten", status => onSaveData?.Invoke(status.Success, status)));
        else
            Log.Warn("Unauthenticated. Ignoring save at GPG_CloudSaveSystem/SaveToCloud");
    }

    public void ResetToCloud()
    {
        if (!is_loaded)
        {
            onResetData?.Invoke(false, OperationStatus.Failed(OperationStatus.ECode.CantResetWithouthLoadingFirst));
            return;
        }
        Data = "";
        if (Authenticated)
            Run(Write("ResetGameWritten", status => onResetData?.Invoke(status.Success, status)));
        else
            onResetData?.Invoke(false, OperationStatus.Failed(OperationStatus.ECode.Unauthenticated));
    }

    IEnumerator<object?> Load()
    {
        var text = Games.ReadSavedGame(m_saveName);
        yield return ServiceTimeout.WaitFor(text);
        if (!text.IsCompletedSuccessfully)
        {
            Tracking.Log($"SavedGameLoaded failed: {text.Reason()}");
            onLoadData?.Invoke(false, "", OperationStatus.Failed(OperationStatus.ECode.InternalError));
            yield break;
        }
        // The text is empty if the saved game was only just created. In that case, keep what the game may have written
        // since then.
        if (text.Result.Length > 0)
            Data = text.Result;
        is_loaded = true;
        onLoadData?.Invoke(true, Data, OperationStatus.Succeeded);
    }

    IEnumerator<object?> Write(string name, Action<OperationStatus> report)
    {
        var written = Games.WriteSavedGame(m_saveName, Data);
        yield return ServiceTimeout.WaitFor(written);
        if (!written.IsCompletedSuccessfully)
            Tracking.Log($"{name} failed: {written.Reason()}");
        report(
            written.IsCompletedSuccessfully
                ? OperationStatus.Succeeded
                : OperationStatus.Failed(OperationStatus.ECode.InternalError)
        );
    }

    /// <summary>Runs a routine on <see cref="GPGFI_CloudSaveSystem"/>, because this class isn't a component.</summary>
    static void Run(IEnumerator<object?> steps) => GPGFI_CloudSaveSystem.Instance.StartRoutine(steps);
}
