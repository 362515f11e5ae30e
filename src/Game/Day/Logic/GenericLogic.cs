namespace Kettlorum.Game.Day;

/// <summary>
/// Runs a level, whatever is played in it. This class decides when the level begins and ends, counts what happens in it
/// (<see cref="TrackerLogic"/>), and measures how long a combo lasts (<see cref="ComboDTO"/>). Subclasses decide what
/// is earned and what it is worth. <see cref="GameLogic"/> is the subclass for normal days.
/// </summary>
public abstract partial class GenericLogic : OnePerScene<GenericLogic>
{
    /// <summary>Events that may only happen if <see cref="MayI"/> allows them.</summary>
    public enum MayIId
    {
        MachineBroken,
    }

    /// <summary>A condition for the level to begin, such as the open curtain.</summary>
    public sealed class GameRunConditionDTO
    {
        public string id = "";
        public bool is_checked;
    }

    /// <summary>Raised when the day begins.</summary>
    public static event Action? onGameRun;

    /// <summary>Raised when a day that was over continues.</summary>
    public static event Action? onGameReRun;

    /// <summary>
    /// Raised when the day is over. The argument is "timeout", "complete", or the rule that was broken.
    /// </summary>
    public static event Action<string>? onGameStop;

    /// <summary>The level begins once all of these are fulfilled.</summary>
    public GameRunConditionDTO[] run_conditions = [];

    readonly Dictionary<string, GameRunConditionDTO> dict_run_conditions = [];

    public bool is_game_running;

    /// <summary>True once the player has left the level. After that, it can't begin or end any more.</summary>
    public bool is_game_aborted;

    public bool IsGameRunning => is_game_running;

    /// <summary>
    /// True while time passes in the level. Everything that takes time must check this. In the picture book
    /// (screenshots for visual checks), there may be no managers that could pause the game.
    /// </summary>
    public bool IsRunning =>
        is_game_running
        && (!GameManager.Exists || GameManager.instance.IsRunning)
        && (!TimeManager.Exists || !TimeManager.instance.IsPaused);

    /// <summary>
    /// True while the level isn't running. Machines and footsteps are then silent, because they would disturb the
    /// player while the result of the day is shown.
    /// </summary>
    internal static bool IsLevelSilent => Current is { IsRunning: false };

    /// <summary>True if the usual pause menu can be opened. Duels have a menu of their own.</summary>
    public virtual bool CanPause => true;

    /// <summary>
    /// Prepares the counters, combos and run conditions. Must be called when the level is created, before they're used.
    /// </summary>
    public void Init()
    {
        is_game_running = false;
        InitTrackers();
        InitCombos();
        foreach (var condition in run_conditions)
        {
            condition.is_checked = false;
            dict_run_conditions.Add(condition.id, condition);
        }
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen += OnCurtainOpen;
    }

    protected override void Destroyed()
    {
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
    }

    public void OnCurtainOpen()
    {
        CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
        CheckRunCondition("curtain");
    }

    /// <summary>Marks a run condition as fulfilled. Once all of them are fulfilled, the level begins.</summary>
    public void CheckRunCondition(string id)
    {
        if (!dict_run_conditions.TryGetValue(id, out var condition))
            return;
        condition.is_checked = true;
        if (CheckRunConditions())
            GameRun();
    }

    public bool CheckRunConditions() => Array.TrueForAll(run_conditions, static condition => condition.is_checked);

    public void GameRun()
    {
        if (IsAborted(nameof(GameRun)))
            return;
        is_game_running = true;
        onGameRun.Raise();
    }

    public void GameReRun()
    {
        if (IsAborted(nameof(GameReRun)))
            return;
        is_game_running = true;
        onGameReRun.Raise();
    }

    public void GameStop(string code)
    {
        if (!is_game_running || is_game_aborted)
            return;
        is_game_running = false;
        onGameStop.Raise(code);
        MyLogger.Log($"GAME STOP = {code}");
    }

    /// <summary>Called when a player has broken a rule, which ends the day.</summary>
    public void ManualGameStop(string code) => GameStop(code);

    /// <summary>Called when the player leaves in the middle of the day.</summary>
    public virtual void GameAbort()
    {
        is_game_aborted = true;
        MyLogger.Log("GAME ABORT");
    }

    /// <summary>True if the player would lose something by closing the game now.</summary>
    internal virtual bool IsAtStake => is_game_running;

    /// <summary>True if the player has earned money that would be lost by leaving the level.</summary>
    internal virtual bool HasEarned => false;

    /// <summary>The text that says what the player loses by closing the game now.</summary>
    internal virtual Words GoHomeCaption => "exit_day";

    /// <summary>Called when the player closes the window in the middle of the level.</summary>
    internal virtual void GoHome() { }

    bool IsAborted(string request)
    {
        if (is_game_aborted)
            MyLogger.LogWarning($"Ignoring {request} for aborted game");
        return is_game_aborted;
    }

    public virtual bool MayI(MayIId id) => true;

    /// <summary>Called when the player has closed the window with the gift of the day.</summary>
    public virtual void OnHideGift() { }
}
