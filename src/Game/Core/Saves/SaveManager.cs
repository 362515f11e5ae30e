namespace Kettlorum.Game.Core;

/// <summary>
/// The game's memory. Beside what the managers register, it keeps the best combos, and what screens hand
/// to each other while the game runs.
/// </summary>
public sealed partial class SaveManager : GenericSaveManager
{
    /// <summary>He has once let a day go for which he could have had more time, and was sure: nobody asks him again.</summary>
    internal readonly Saved<bool> has_declined_time = new("more_time_declined", false);

    readonly Dictionary<StageId, Saved<int>> best_combos = Enum.GetValues<StageId>()
        .ToDictionary(static stage => stage, static stage => new Saved<int>($"best_combo_{stage}", 0));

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
    public bool IsRetryLevel;
    public bool IsNextLevel;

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

    protected override void FirstCreated() => Init();

    protected override void Started() => RegisterOnLoadData(OnLoadData, priority: 0);

    public int GetBestCombo(StageId stage_id) => best_combos[stage_id].Value;

    public void SetBestCombo(StageId stage_id, int value)
    {
        if (value > GetBestCombo(stage_id))
            best_combos[stage_id].Value = value;
    }
}
