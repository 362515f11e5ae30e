namespace Kettlorum.Game.Core;

/// <summary>
/// Saves the game, which means every value that is declared as a <see cref="Saved{T}"/>. <see cref="Load"/> reads all
/// of them and then calls the registered callbacks. <see cref="Save"/> writes all changes to the disk.
/// </summary>
public abstract partial class GenericSaveManager : OnePerGame<SaveManager>
{
    const float RetrySeconds = 10;

    /// <summary>Callbacks that register the values which were declared before the save manager was created.</summary>
    static readonly PerGame<List<Action<GenericSaveManager>>> pendingRegistrations = new(static () => []);

    readonly SaveTable<string> saves_string;
    readonly SaveTable<float> saves_float;
    readonly SaveTable<int> saves_int;
    readonly List<(Action Callback, int Priority)> stackOnLoadData = [];
    readonly Queue<Action<bool>> pendingReports = [];
    bool isSaveDue;
    bool isCloudDue;

    /// <summary>Real seconds until the next attempt to save, after the disk was full.</summary>
    float secondsUntilRetry;

    /// <summary>
    /// The slot that the game is saved in. There could be several games side by side, but this is always 0.
    /// </summary>
    public int slot_id { get; private set; }

    /// <summary>
    /// Never raised, because the game can start with any damaged save. If it were raised, the start-up would stop with
    /// a message.
    /// </summary>
    public event Action<string>? onLoadDataFailed
    {
        add { }
        remove { }
    }

    protected GenericSaveManager()
    {
        saves_string = new(
            GetKey,
            static (key, fallback) => Preferences.Player.Text(key, fallback),
            static (key, value) => Preferences.Player.Set(key, value)
        );
        saves_float = new(
            GetKey,
            static (key, fallback) => Preferences.Player.Real(key, fallback),
            static (key, value) => Preferences.Player.Set(key, value)
        );
        saves_int = new(
            GetKey,
            static (key, fallback) => Preferences.Player.Integer(key, fallback),
            static (key, value) => Preferences.Player.Set(key, value)
        );
    }

    public void Init() => pendingRegistrations.Value.ForEach(register => register(this));

    internal static void WhenCreated(Action<GenericSaveManager> register)
    {
        if (SaveManager.Exists)
            register(SaveManager.instance);
        else
            pendingRegistrations.Value.Add(register);
    }

    /// <summary>Returns the key of a value in the player's preferences.</summary>
    public string GetKey(string id) => $"{slot_id}_{id}";

    /// <summary>
    /// Registers a callback for every load from now on. Those with a lower priority are called first, those with the
    /// same priority in the order of registration.
    /// </summary>
    public void RegisterOnLoadData(Action callback, int priority) => stackOnLoadData.Add((callback, priority));

    public virtual void Load(int slot_id)
    {
        this.slot_id = slot_id;
        Read();
        MarkOldSeasons();
        LoadCloudCopy(whenDone: CallLoadCallbacks);
    }

    /// <summary>
    /// Saves at the end of this frame. If this is called in the middle of a purchase, the payment and the goods are
    /// still saved together.
    /// </summary>
    /// <param name="saveCloud">If true, the cloud copies are written as well.</param>
    /// <param name="trace">The reason for saving, for the log.</param>
    public void Save(bool saveCloud, string trace)
    {
        MyLogger.Log($"Saving: {trace}");
        isSaveDue = true;
        isCloudDue = isCloudDue || saveCloud;
        secondsUntilRetry = 0;
    }

    /// <summary>
    /// Saves the game, and only then reports to our server what the player has done. Otherwise a power cut between the
    /// two could leave the player with a victory that the server knows about, but without the prize for it.
    /// </summary>
    /// <param name="trace">The reason for saving, for the log.</param>
    /// <param name="report">
    /// Called after the attempt to save. The argument is false if the disk couldn't be written to, in which case
    /// nothing may be reported yet.
    /// </param>
    internal void SaveThenReport(string trace, Action<bool> report)
    {
        pendingReports.Enqueue(report);
        Save(saveCloud: false, trace);
    }

    protected override void LateStep()
    {
        if (!isSaveDue || (secondsUntilRetry -= Time.RealDelta) > 0)
            return;
        var isSaved = Preferences.Player.Save();
        isSaveDue = !isSaved;
        secondsUntilRetry = RetrySeconds;
        while (pendingReports.TryDequeue(out var report))
            report.Raise(isSaved);
        if (!isCloudDue)
            return;
        isCloudDue = false;
        SaveCloudCopies();
    }

    protected override void InstanceDestroyed()
    {
        if (isSaveDue)
            Preferences.Player.Save();
    }

    /// <summary>Resets all values to those of a new game.</summary>
    public void SetDefaultData()
    {
        saves_float.SetDefaults();
        saves_int.SetDefaults();
        saves_string.SetDefaults();
    }

    void Read()
    {
        saves_string.Read();
        saves_float.Read();
        saves_int.Read();
    }

    /// <summary>
    /// Earlier versions didn't count the progress in past seasons. Players who have played one get a fixed amount of
    /// progress for it, once. Otherwise their cloud copy would seem to have less progress than a newcomer's, and be
    /// replaced by it.
    /// </summary>
    void MarkOldSeasons()
    {
        if (old_season_progress.Value != 0)
            return;
        var hasPlayed = saves_int.Entries.Any(static entry =>
            entry.id.StartsWith("current_season_", StringComparison.Ordinal) && entry.value > 0
        );
        old_season_progress.Value = hasPlayed ? 10000 : 1;
    }

    void CallLoadCallbacks()
    {
        foreach (var (callback, _) in stackOnLoadData.OrderBy(static entry => entry.Priority))
            callback.Raise();
    }
}
