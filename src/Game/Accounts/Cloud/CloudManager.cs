namespace Kettlorum.Game.Accounts;

/// <summary>The copy of the game on our server. Whoever asks for it follows the event first.</summary>
public sealed class CloudManager : OnePerGame<CloudManager>
{
    /// <summary>Whether it worked, the document, and what went wrong.</summary>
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

    /// <summary>Those who follow now are answered, also when they leave meanwhile.</summary>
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

    /// <summary>The document as it was last read, or nothing.</summary>
    public string GetData(CloudModule.ModId modId) => GetCloudModule(modId)?.Data ?? "";

    public CloudModule? GetCloudModule(CloudModule.ModId modId)
    {
        foreach (var part in Object.Components)
            if (part is CloudModule module && module.GetModId() == modId)
                return module;
        MyLogger.LogError($"CloudModule {modId} not found.");
        return null;
    }

    static OperationStatus NotFound => OperationStatus.Failed(OperationStatus.ECode.ModNotFound);
}

/// <summary>A place that keeps a document for the player: a part of the manager's object.</summary>
public abstract class CloudModule : Component
{
    public enum ModId
    {
        GamesService = 0,
        Functions = 1,
    }

    /// <summary>Until it was read once, nothing is written: a copy that nobody has looked at may be the better one.</summary>
    protected bool is_loaded;

    /// <summary>The copy as it was last read; writing does not change it.</summary>
    public abstract string Data { get; }

    public abstract ModId GetModId();
    public abstract void LoadFromCloud(Action<bool, string, OperationStatus> report);
    public abstract void SaveToCloud(string data, float progress, Action<bool, OperationStatus>? report);
    public abstract void ResetToCloud(string data, float progress, Action<bool, OperationStatus>? report);
}
