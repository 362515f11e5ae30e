namespace Kettlorum.Game;

/// <summary>
/// What happens in a level: when its day runs, what is counted, what is earned. So far it only runs or not, and tells everybody.
/// </summary>
public partial class GenericLogic : OnePerScene<GenericLogic>
{
    /// <summary>What others ask before they do it.</summary>
    public enum MayIId { MachineBroken }

    /// <summary>The day begins.</summary>
    public static event Action? onGameRun;

    /// <summary>A day that was over goes on.</summary>
    public static event Action? onGameReRun;

    /// <summary>The day is over: "timeout", "complete", or the rule that was broken.</summary>
    public static event Action<string>? onGameStop;

    public bool is_game_running;

    /// <summary>All that takes time in a level waits for this.</summary>
    public virtual bool IsRunning => is_game_running;

    public void GameRun()
    {
        is_game_running = true;
        onGameRun?.Invoke();
    }

    public void GameReRun()
    {
        is_game_running = true;
        onGameReRun?.Invoke();
    }

    public void GameStop(string code)
    {
        if (!is_game_running) return;
        is_game_running = false;
        onGameStop?.Invoke(code);
    }

    /// <summary>A player has broken a rule.</summary>
    public void ManualGameStop(string code) => GameStop(code);

    public virtual bool MayI(MayIId id) => true;

    public TrackerLogic? FindTracker(string id) => null;
    public void SetTrackTarget(string id, float value) { }
    public void AddTrackCurrent(string id, float value) { }
    public void SubstractTrackCurrent(string id, float value) { }

    /// <summary>An order is complete, soon after the one before.</summary>
    public void ChainCombo(ComboId id, Vector2 poke_position) { }

    public virtual GameLogicPlayer? GetLogicPlayer(OmniPlayer player) => null;

    /// <summary>An attraction or the wifi has earned something.</summary>
    public virtual void CollectOther(int price, OmniPlayer omniPlayer) { }

    /// <summary>The cook has asked a guest. Gives back the coins that brings.</summary>
    /// <param name="id">Which guest.</param>
    /// <param name="t">How much of his patience was used up, from 0 to 1.</param>
    public virtual int CollectTakeOrderBonus(int id, float t, OmniPlayer omniPlayer) => 0;

    /// <summary>A desk's coin is taken. Its money counts when it has arrived. Gives back what was sold for, the combo's bonus and the tip.</summary>
    /// <param name="completion_list">The dishes.</param>
    public virtual int[] CollectDesk(int id, string[] completion_list, OmniPlayer omniPlayer, Parameters? pars) => [];

    /// <summary>A desk's coin has arrived: its money counts.</summary>
    public virtual void CommitDesk(OmniPlayer omniPlayer) { }

    /// <summary>A guest leaves in a rage. In a recorded day he may have paid.</summary>
    public virtual void SyncCollectRecorded(int id, OmniPlayer omniPlayer) { }
}
