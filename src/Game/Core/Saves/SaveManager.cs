namespace Kettlorum.Game;

/// <summary>
/// The game's memory. Beside what the managers register, it keeps the version of the install and the best combos, and what screens hand
/// to each other while the game runs.
/// </summary>
public sealed class SaveManager : GenericSaveManager
{
    /// <summary>The last version that kept no record of itself.</summary>
    const string VersionBeforeRecords = "1.9.4a";

    readonly Saved<string> playing_since_version = new("playing_since_version", "");

    /// <summary>He has once let a day go for which he could have had more time, and was sure: nobody asks him again.</summary>
    internal readonly Saved<bool> has_declined_time = new("more_time_declined", false);

    readonly Dictionary<StageId, Saved<int>> best_combos = Enum.GetValues<StageId>().ToDictionary(static stage => stage, static stage => new Saved<int>($"best_combo_{stage}", 0));

    Action<bool, bool, string>? onSyncData;

    /// <summary>Set until the start-up has read the saves for the first time.</summary>
    public static bool FIRST_LOAD
    {
        get => firstLoad.Value;
        set => firstLoad.Value = value;
    }
    static readonly PerGame<bool> firstLoad = new(static () => true);

    /// <summary>Cafes that the stage map has shown by itself since the game started. It does so once.</summary>
    public readonly List<string> autoShow_caffeName = [];

    /// <summary>How the player left the last day: to play it again, or to go on.</summary>
    public bool IsRetryLevel, IsNextLevel;

    /// <summary>The day that was finished last, for whoever wants to show it to friends.</summary>
    public StageId ShareStage;
    public int ShareDay;

    /// <summary>Money earned in a game within the day, part of its score.</summary>
    public int MoneyMinigame;

    /// <summary>The player has just asked for gems for an advert. Reading takes it back.</summary>
    public bool AdsGemsButtonClicked
    {
        get
        {
            var clicked = field;
            field = false;
            return clicked;
        }
        set;
    }

    public int PlayingSinceVersion => NumerizeVersion(playing_since_version.Value);

    /// <summary>A version as a number that grows with it: "1.22.10a" is 12210.</summary>
    public static int NumerizeVersion(string version)
    {
        var parts = version.Split('.');
        var patch = Part(2);
        if (patch.Length > 0 && !char.IsAsciiDigit(patch[^1])) patch = patch[..^1];
        return NumberUtils.TryParse(Part(0), 0) * 10000 + NumberUtils.TryParse(Part(1), 0) * 100 + NumberUtils.TryParse(patch, 0);

        string Part(int i) => i < parts.Length ? parts[i] : "";
    }

    protected override void FirstCreated() => Init();

    protected override void Started() => RegisterOnLoadData(OnLoadData, priority: 0);

    public int GetBestCombo(StageId stage_id) => best_combos[stage_id].Value;

    public void SetBestCombo(StageId stage_id, int value)
    {
        if (value > GetBestCombo(stage_id)) best_combos[stage_id].Value = value;
    }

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
        if (requiresRestart) PopupManager.instance.ShowPopup(PopupId.RestartApp);
        var callback = onSyncData;
        onSyncData = null;
        callback?.Invoke(isDataSynced, requiresRestart, status.ErrorCode);
    }

    void OnLoadData()
    {
        if (PlayingSinceVersion == 0) playing_since_version.Value = GenderManager.instance.HasGender ? VersionBeforeRecords : Device.Version;
    }
}
