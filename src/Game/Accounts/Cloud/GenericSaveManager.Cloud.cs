using System.Runtime.CompilerServices;

namespace Kettlorum.Game.Core;

/// <summary>
/// Adds copies of the saved game in the cloud. There are two: one with the platform's games service, and a document on
/// our server. A single number, the progress, shows which copy is ahead. A cloud copy replaces the local game only if
/// it has more progress, and is overwritten only if it doesn't.
/// </summary>
public abstract partial class GenericSaveManager
{
    /// <summary>The minimum progress for a game to be saved on our server as well.</summary>
    const float MinHostedProgress = 80;

    static readonly HashSet<string> scores = [.. Enum.GetNames<StageId>().Select(static stage => "scores" + stage)];

    /// <summary>Prefixes of the keys of values that only make sense on the device that saved them.</summary>
    static readonly string[] notWorthStarts =
    [
        "_com.quorvane.kettlorum.",
        "_MoveSpeed",
        "_CookSpeed",
        "_Charisma",
        "_Negotiation",
        "memogame_",
    ];
    static readonly string[] notWorthIds = ["tokens", "orders"];

    /// <summary>
    /// The progress made in cafes before they were started over for a new season. For saves that are older than this
    /// value, it's a fixed number.
    /// </summary>
    internal readonly Saved<int> old_season_progress = new("old_season_progress", 0);

    /// <summary>The progress made in cafes before an update redesigned them.</summary>
    internal readonly Saved<int> old_season_progress2 = new("old_season_progress2", 0);

    /// <summary>The number of duels played to the end.</summary>
    internal readonly Saved<int> bm_progress = new("bm_progress", 0);

    /// <summary>True once a cloud copy has been read.</summary>
    public bool isDataSynced { get; protected set; }

    /// <summary>Raised when a reset has ended. Passes true if it succeeded, then the error, if any.</summary>
    public event Action<bool, OperationStatus>? onResetedData;

    public float GetProgress() => GetProgress(saves_string.Entries, saves_int.Entries);

    /// <summary>Returns the progress of a cloud copy. It's 0 if the copy is empty or unreadable.</summary>
    public static float GetProgress(string data) =>
        progresses
            .GetValue(
                data,
                static data =>
                {
                    var copy = DeserializeData(data);
                    return new(GetProgress(copy.saves_string, copy.saves_int));
                }
            )
            .Value;

    /// <summary>
    /// Caches the progress of each document that was read or written, because every save compares its progress with the
    /// last copy.
    /// </summary>
    static readonly ConditionalWeakTable<string, StrongBox<float>> progresses = [];

    /// <summary>
    /// Adds up the best scores of all days, the progress that was made in cafes before they were started over, and a
    /// thousandth for each duel.
    /// </summary>
    public static float GetProgress(IEnumerable<SaveStringDTO> texts, IEnumerable<SaveIntDTO> integers)
    {
        var progress = 0f;
        foreach (var entry in texts)
            if (scores.Contains(entry.id))
                foreach (var score in Numbers(entry.value))
                    progress += score;
        foreach (var entry in integers)
            progress += entry.id switch
            {
                "old_season_progress" or "old_season_progress2" => entry.value,
                "bm_progress" => entry.value / 1000f,
                _ => 0,
            };
        return progress;
    }

    public string SerializeData() =>
        new SaveWEBGL
        {
            saves_string = saves_string.Entries,
            saves_float = saves_float.Entries,
            saves_int = saves_int.Entries,
        }.Write();

    public static SaveWEBGL DeserializeData(string data) => SaveWEBGL.Read(data);

    /// <summary>Returns true if a cloud copy has more progress than the local game.</summary>
    public bool EvalNewCloudData(string data) => GetProgress() < GetProgress(data);

    /// <summary>
    /// Starts the game over, both here and in the cloud. If the cloud copies can't be reset, the local game stays as it
    /// is.
    /// </summary>
    public void ResetProgress() =>
        GPGFI_CloudSaveSystem.Instance.ResetFromCloud(
            (success, status) =>
            {
                if (success)
                {
                    // The player keeps the chosen language.
                    Preferences.Player.DeleteAllBut(LocalizationManager.ChoiceKey);
                    saves_string.RemoveUnregistered();
                    saves_float.RemoveUnregistered();
                    saves_int.RemoveUnregistered();
                    SetDefaultData();
                    SaveManager.instance.autoShow_caffeName.Clear(); // Each cafe is introduced again on the map.
                    Preferences.Player.Save();
                }
                onResetedData.Raise(handler => handler(success, status));
            }
        );

    static bool IsWorthRegister(string id) =>
        !notWorthIds.Contains(id) && !notWorthStarts.Any(prefix => id.StartsWith(prefix, StringComparison.Ordinal));

    void LoadCloudCopy(Action whenDone)
    {
        var cloud = GPGFI_CloudSaveSystem.Instance;
        cloud.onLoadData += OnLoaded;
        cloud.LoadFromCloud();

        void OnLoaded(bool success, string data, OperationStatus status)
        {
            cloud.onLoadData -= OnLoaded;
            isDataSynced |= success;
            if (success && EvalNewCloudData(data))
                Restore(DeserializeData(data));
            whenDone();
        }
    }

    void Restore(SaveWEBGL copy)
    {
        foreach (var entry in copy.saves_string)
            saves_string.Restore(entry, IsWorthRegister(entry.id));
        foreach (var entry in copy.saves_float)
            saves_float.Restore(entry, IsWorthRegister(entry.id));
        foreach (var entry in copy.saves_int)
            saves_int.Restore(entry, IsWorthRegister(entry.id));
        Preferences.Player.Save();
    }

    void SaveCloudCopies()
    {
        var document = SerializeData();
        var progress = GetProgress();
        progresses.AddOrUpdate(document, new(progress));
        var savedGame = GPG_CloudSaveSystem.Instance;
        if (progress >= GetProgress(savedGame.Data))
            savedGame.SaveToCloud(document);

        var server = CloudManager.instance;
        if (progress < MinHostedProgress || progress < GetProgress(server.GetData(CloudModule.ModId.Functions)))
            return;
        server.onSaveData += OnSaved;
        server.SaveToCloud(CloudModule.ModId.Functions, document, progress);

        void OnSaved(bool success, OperationStatus status)
        {
            server.onSaveData -= OnSaved;
            if (!success)
                Tracking.Log($"Cloud save data failed with error {status.ErrorCode}");
        }
    }
}
