using System.Runtime.CompilerServices;

namespace Kettlorum.Game.Core;

/// <summary>
/// Two copies of the game lie elsewhere: the platform's saved game and a document on our server. One number, the progress, says who is
/// ahead: a copy replaces the game here only when it has more, and is written only when it has no more.
/// </summary>
public abstract partial class GenericSaveManager
{
    /// <summary>Below this progress the server is not troubled.</summary>
    const float LeastHostedProgress = 80;

    static readonly HashSet<string> scores = [.. Enum.GetNames<StageId>().Select(static stage => "scores" + stage)];

    /// <summary>How the names of values begin that mean something only on the device that wrote them.</summary>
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

    /// <summary>What seasons are worth that begin no more, and what a cafe was worth before it was rebuilt.</summary>
    internal readonly Saved<int> old_season_progress = new("old_season_progress", 0);
    internal readonly Saved<int> old_season_progress2 = new("old_season_progress2", 0);

    /// <summary>Duels played to the end.</summary>
    internal readonly Saved<int> bm_progress = new("bm_progress", 0);

    /// <summary>True once a cloud copy was read.</summary>
    public bool isDataSynced { get; protected set; }

    /// <summary>A reset has ended: whether it succeeded, and why not.</summary>
    public event Action<bool, OperationStatus>? onResetedData;

    public float GetProgress() => GetProgress(saves_string.Entries, saves_int.Entries);

    /// <summary>How far the player is in a cloud copy. One that is empty or unreadable has no progress.</summary>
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

    /// <summary>Of copies that were read or written: each save asks again how far the last one had come.</summary>
    static readonly ConditionalWeakTable<string, StrongBox<float>> progresses = [];

    /// <summary>Best scores of all days, a fixed sum for past seasons, and a thousandth for each duel.</summary>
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

    /// <summary>Whether a cloud copy is ahead of the game here.</summary>
    public bool EvalNewCloudData(string data) => GetProgress() < GetProgress(data);

    /// <summary>Starts the game over, here and in the cloud. If the cloud refuses, nothing here is touched.</summary>
    public void ResetProgress() =>
        GPGFI_CloudSaveSystem.Instance.ResetFromCloud(
            (success, status) =>
            {
                if (success)
                {
                    Preferences.Player.DeleteAllBut(LocalizationManager.ChoiceKey); // He still speaks his language.
                    saves_string.ForgetAdopted();
                    saves_float.ForgetAdopted();
                    saves_int.ForgetAdopted();
                    SetDefaultData();
                    SaveManager.instance.autoShow_caffeName.Clear(); // He meets his cafes again.
                    Preferences.Player.Save();
                }
                onResetedData.TellEach(follower => follower(success, status));
            }
        );

    static bool IsWorthRegister(string id) =>
        !notWorthIds.Contains(id) && !notWorthStarts.Any(start => id.StartsWith(start, StringComparison.Ordinal));

    void LoadCloudCopy(Action whenDone)
    {
        var cloud = GPGFI_CloudSaveSystem.Instance;
        cloud.onLoadData += Answer;
        cloud.LoadFromCloud();

        void Answer(bool success, string data, OperationStatus status)
        {
            cloud.onLoadData -= Answer;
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
        if (progress < LeastHostedProgress || progress < GetProgress(server.GetData(CloudModule.ModId.Functions)))
            return;
        server.onSaveData += Answer;
        server.SaveToCloud(CloudModule.ModId.Functions, document, progress);

        void Answer(bool success, OperationStatus status)
        {
            server.onSaveData -= Answer;
            if (!success)
                Tracking.Log($"Cloud save data failed with error {status.ErrorCode}");
        }
    }
}
