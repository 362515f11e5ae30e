namespace Kettlorum.Game.Accounts;

/// <summary>
/// Reads and writes the copy of the saved game on our server, which is a text document. Results are reported by events,
/// so subscribe before calling a method.
/// </summary>
public sealed class CloudManager : OnePerGame<CloudManager>
{
    /// <summary>
    /// Raised when a read has ended. Passes true if it succeeded, then the document, then the error, if any.
    /// </summary>
    public event Action<bool, string, OperationStatus>? onLoadData;
    public event Action<bool, OperationStatus>? onSaveData,
        onResetData;

    public void LoadFromCloud(CloudModule.ModId modId)
    {
        if (GetCloudModule(modId) is { } module)
            module.LoadFromCloud((success, data, status) => onLoadData?.Invoke(success, data, status));
        else
            onLoadData?.Invoke(false, "", NotFound);
    }

    /// <summary>
    /// Saves the document, and reports the result to all handlers that are subscribed to <see cref="onSaveData"/> now,
    /// even if they're removed before the server responds.
    /// </summary>
    public void SaveToCloud(CloudModule.ModId modId, string data, float progress)
    {
        if (GetCloudModule(modId) is { } module)
            module.SaveToCloud(data, progress, onSaveData);
        else
            onSaveData?.Invoke(false, NotFound);
    }

    public void ResetToCloud(CloudModule.ModId modId, string data, float progress)
    {
        if (GetCloudModule(modId) is { } module)
            module.ResetToCloud(data, progress, onResetData);
        else
            onResetData?.Invoke(false, NotFound);
    }

    /// <summary>Returns the document as it was last read, or an empty string if there is none.</summary>
    public string GetData(CloudModule.ModId modId) => GetCloudModule(modId)?.Data ?? "";

    public CloudModule? GetCloudModule(CloudModule.ModId modId)
    {
        foreach (var component in Object.Components)
            if (component is CloudModule module && module.GetModId() == modId)
                return module;
        Log.Error($"CloudModule {modId} not found.");
        return null;
    }

    static OperationStatus NotFound => OperationStatus.Failed(OperationStatus.ECode.ModNotFound);
}

/// <summary>
/// A place in the cloud where a copy of the saved game is stored. Each is a component on the same object as
/// <see cref="CloudManager"/>.
/// </summary>
public abstract class CloudModule : Component
{
    public enum ModId
    {
        GamesService = 0,
        Functions = 1,
    }

    /// <summary>
    /// True once the copy has been read. Until then nothing is written, because the unread copy may have more progress.
    /// </summary>
    protected bool is_loaded;

    /// <summary>The document as it was last read. Writing doesn't change it.</summary>
    public abstract string Data { get; }

    public abstract ModId GetModId();
    public abstract void LoadFromCloud(Action<bool, string, OperationStatus> report);
    public abstract void SaveToCloud(string data, float progress, Action<bool, OperationStatus>? report);
    public abstract void ResetToCloud(string data, float progress, Action<bool, OperationStatus>? report);
}
