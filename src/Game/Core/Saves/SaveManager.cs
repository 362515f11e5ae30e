namespace Kettlorum.Game.Core;

/// <summary>
/// Saves the game. Apart from what the managers register, it holds the best combos, and values that screens pass on to
/// each other while the game is running.
/// </summary>
public sealed partial class SaveManager : GenericSaveManager
{
    /// <summary>
    /// True once the player has declined extra time for a day, and confirmed that decision. From then on, no
    /// confirmation is needed.
    /// </summary>
    internal readonly Saved<bool> has_declined_time = new("more_time_declined", false);

    readonly Saved<string> playing_since_version = new("playing_since_version", "");

    readonly Dictionary<StageId, Saved<int>> best_combos = Enum.GetValues<StageId>()
        .ToDictionary(static stage => stage, static stage => new Saved<int>($"best_combo_{stage}", 0));

    /// <summary>True until the start-up has read the saves for the first time.</summary>
    public static bool FIRST_LOAD
    {
        get => firstLoad.Value;
        set => firstLoad.Value = value;
    }
    static readonly PerGame<bool> firstLoad = new(static () => true);

    /// <summary>The cafes whose name the stage map has shown by itself since the game was started.</summary>
    public readonly List<string> autoShow_caffeName = [];

    /// <summary>True if the player has lost or left a day, and wants to play it again.</summary>
    public bool IsRetryLevel;

    /// <summary>True if the player has just won a day, and goes on to the next one.</summary>
    public bool IsNextLevel;

    /// <summary>The cafe of the day that was finished last, so that it can be shared with friends.</summary>
    public StageId ShareStage;

    /// <summary>The number of the day that was finished last.</summary>
    public int ShareDay;

    /// <summary>
    /// Meant for money that the player earns in a mini-game during the day, which would count towards the day's score.
    /// It's always 0 at present.
    /// </summary>
    public int MoneyMinigame;

    /// <summary>
    /// True if the player has just pressed the button that gives gems for watching an advert. Reading this clears
    /// it, even in a debugger.
    /// </summary>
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

    /// <summary>
    /// The version in which the player started, as a number. Some features are only for new players, and others only
    /// for existing ones.
    /// </summary>
    public int PlayingSinceVersion => NumerizeVersion(playing_since_version.Value);

    protected override void InstanceCreated() => Init();

    protected override void Started() => RegisterOnLoadData(OnLoadData, priority: 0);

    public int GetBestCombo(StageId stage_id) => best_combos[stage_id].Value;

    public void SetBestCombo(StageId stage_id, int value)
    {
        if (value > GetBestCombo(stage_id))
            best_combos[stage_id].Value = value;
    }

    /// <summary>Converts a version to a number that increases with it. For example, "1.22.10a" becomes 12210.</summary>
    public static int NumerizeVersion(string version)
    {
        var parts = version.Split('.');
        var patch = Part(2);
        if (patch.Length > 0 && !char.IsAsciiDigit(patch[^1]))
            patch = patch[..^1];
        return NumberUtils.TryParse(Part(0), 0) * 10000
            + NumberUtils.TryParse(Part(1), 0) * 100
            + NumberUtils.TryParse(patch, 0);

        string Part(int i) => i < parts.Length ? parts[i] : "";
    }
}
