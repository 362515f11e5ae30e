namespace Kettlorum.Game.Day;

/// <summary>
/// What runs a level, whatever is played in it. It knows when the level begins and ends (here), what is counted on the way
/// (<see cref="TrackerLogic"/>), and how long a chain of served guests holds (<see cref="ComboDTO"/>). What is earned, and what it is worth,
/// is decided by the kind of day: <see cref="GameLogic"/> is the usual one.
/// </summary>
public abstract partial class GenericLogic : OnePerScene<GenericLogic>
{
    /// <summary>What others ask before they do it.</summary>
    public enum MayIId
    {
        MachineBroken,
    }

    /// <summary>Something that must be over before the level begins.</summary>
    public sealed class GameRunConditionDTO
    {
        public string id = "";
        public bool is_checked;
    }

    /// <summary>The day begins.</summary>
    public static event Action? onGameRun;

    /// <summary>A day that was over goes on.</summary>
    public static event Action? onGameReRun;

    /// <summary>The day is over: "timeout", "complete", or the rule that was broken.</summary>
    public static event Action<string>? onGameStop;

    /// <summary>The level begins when all of them are checked.</summary>
    public GameRunConditionDTO[] run_conditions = [];

    readonly Dictionary<string, GameRunConditionDTO> dict_run_conditions = [];

    public bool is_game_running;

    /// <summary>The player has left: nothing begins or ends any more.</summary>
    public bool is_game_aborted;

    public bool IsGameRunning => is_game_running;

    /// <summary>All that takes time in a level waits for this. A cafe in a picture has no clock that could stand still.</summary>
    public bool IsRunning =>
        is_game_running
        && (!GameManager.Exists || GameManager.instance.IsRunning)
        && (!TimeManager.Exists || !TimeManager.instance.IsPaused);

    /// <summary>The doors are closed: nobody wants to hear through the day's result what still simmers, or how the cook hops for joy.</summary>
    internal static bool IsKitchenQuiet => Current is { IsRunning: false };

    /// <summary>The pause has its usual popup; duels have another.</summary>
    public virtual bool CanPause => true;

    /// <summary>To be called first when the level is created.</summary>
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

    /// <summary>One more thing is over. With the last of them the level begins.</summary>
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
        onGameRun.TellEach();
    }

    public void GameReRun()
    {
        if (IsAborted(nameof(GameReRun)))
            return;
        is_game_running = true;
        onGameReRun.TellEach();
    }

    public void GameStop(string code)
    {
        if (!is_game_running || is_game_aborted)
            return;
        is_game_running = false;
        onGameStop.TellEach(code);
        MyLogger.Log($"GAME STOP = {code}");
    }

    /// <summary>A player has broken a rule.</summary>
    public void ManualGameStop(string code) => GameStop(code);

    /// <summary>The player leaves in the middle.</summary>
    public virtual void GameAbort()
    {
        is_game_aborted = true;
        MyLogger.Log("GAME ABORT");
    }

    /// <summary>Whoever closes the whole game now loses something.</summary>
    internal virtual bool IsAtStake => is_game_running;

    /// <summary>There is something to lose by leaving the level.</summary>
    internal virtual bool HasEarned => false;

    /// <summary>What it costs the player to close the whole game now.</summary>
    internal virtual Words GoHomeCaption => "exit_day";

    /// <summary>The player closes the window in the middle of the level.</summary>
    internal virtual void GoHome() { }

    bool IsAborted(string request)
    {
        if (is_game_aborted)
            MyLogger.LogWarning($"Ignoring {request} for aborted game");
        return is_game_aborted;
    }

    public virtual bool MayI(MayIId id) => true;

    /// <summary>The gift of the day has been admired.</summary>
    public virtual void OnHideGift() { }
}
