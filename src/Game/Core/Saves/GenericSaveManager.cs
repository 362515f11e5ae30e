namespace Kettlorum.Game.Core;

/// <summary>
/// Remembers the game: all that anybody has declared as <see cref="Saved{T}"/>. <see cref="Load"/> reads it and then tells those who have asked
/// to be told, <see cref="Save"/> makes safe what has changed since.
/// </summary>
public abstract partial class GenericSaveManager : OnePerGame<SaveManager>
{
    const float RestSeconds = 10;

    /// <summary>Whoever declares something before there is a save manager waits here.</summary>
    static readonly PerGame<List<Action<GenericSaveManager>>> early = new(static () => []);

    readonly SaveTable<string> saves_string;
    readonly SaveTable<float> saves_float;
    readonly SaveTable<int> saves_int;
    readonly List<(Action Callback, int Priority)> stackOnLoadData = [];
    readonly Queue<Action<bool>> news = [];
    bool isSaveDue;
    bool isCloudDue;

    /// <summary>Real seconds until the disk, which had no room, is asked again.</summary>
    float rest;

    /// <summary>Several games could live side by side; this one is always 0.</summary>
    public int slot_id { get; private set; }

    /// <summary>Would stop the start-up with a message. Nothing that can happen to a save is that bad, so it is never told.</summary>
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

    public void Init() => early.Value.ForEach(register => register(this));

    internal static void WhenThere(Action<GenericSaveManager> register)
    {
        if (SaveManager.Exists)
            register(SaveManager.instance);
        else
            early.Value.Add(register);
    }

    /// <summary>The key in the player's preferences.</summary>
    public string GetKey(string id) => $"{slot_id}_{id}";

    /// <summary>
    /// Calls back after every load, lower priorities first, equal ones in the order of registration. Who comes after a load is called
    /// from the next one on.
    /// </summary>
    public void RegisterOnLoadData(Action callback, int priority) => stackOnLoadData.Add((callback, priority));

    public virtual void Load(int slot_id)
    {
        this.slot_id = slot_id;
        Read();
        MarkOldSeasons();
        LoadCloudCopy(whenDone: TellLoaded);
    }

    /// <summary>
    /// Makes it safe when this frame ends: whoever asks in the middle of a purchase, what is paid and what is given for it are never on the disk
    /// without each other.
    /// </summary>
    /// <param name="saveCloud">Also write the cloud copies.</param>
    /// <param name="trace">Who asks, for the log.</param>
    public void Save(bool saveCloud, string trace)
    {
        MyLogger.Log($"Saving: {trace}");
        isSaveDue = true;
        isCloudDue = isCloudDue || saveCloud;
        rest = 0;
    }

    /// <summary>
    /// Whoever tells our server what the player has done does it when what he got for that is safe. Else a power cut between the two would leave him with a
    /// victory that everybody knows of, and nothing in his purse.
    /// </summary>
    /// <param name="trace">Who asks, for the log.</param>
    /// <param name="tell">Called with false when the disk has not taken it: then nobody may hear of it yet.</param>
    internal void SaveAndTell(string trace, Action<bool> tell)
    {
        news.Enqueue(tell);
        Save(saveCloud: false, trace);
    }

    protected override void LateStep()
    {
        if (!isSaveDue || (rest -= Time.RealDelta) > 0)
            return;
        var isSafe = Preferences.Player.Save();
        isSaveDue = !isSafe;
        rest = RestSeconds;
        while (news.TryDequeue(out var tell))
            tell.TellEach(isSafe);
        if (!isCloudDue)
            return;
        isCloudDue = false;
        SaveCloudCopies();
    }

    protected override void Gone()
    {
        if (isSaveDue)
            Preferences.Player.Save();
    }

    /// <summary>Back to a new game.</summary>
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
    /// Progress of seasons played before old seasons were counted is worth a fixed sum, once. Without it, such a player's cloud copy would
    /// lose against a newcomer's.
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

    void TellLoaded()
    {
        foreach (var (callback, _) in stackOnLoadData.OrderBy(static follower => follower.Priority))
            callback.TellEach();
    }
}
