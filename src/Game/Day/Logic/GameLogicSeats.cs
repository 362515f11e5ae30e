namespace Kettlorum.Game.Day;

/// <summary>
/// A day against the clock, in which each player has a seat that counts their money. It can be played alone
/// (<see cref="GameLogic"/>) or as a duel (<see cref="DuelLogic"/>). Both begin and earn money in the same way,
/// but they end differently.
/// </summary>
public abstract partial class GameLogicSeats : GenericLogic
{
    const float ReadySeconds = 1.5f;

    /// <summary>Seconds from the end of the day until its result is shown.</summary>
    protected const float ApplauseSeconds = 3;

    /// <summary>True once the day is over and nothing can be earned any more.</summary>
    public bool is_game_over;

    /// <summary>The seats of all players. That of the human player comes first.</summary>
    public List<GameLogicPlayer> logicPlayers = [];

    /// <summary>The body of the human player's cook. Null until the cook exists.</summary>
    public PlayerFaceBase? player;

    /// <summary>The ticking sound of the last seconds, or null while it isn't playing.</summary>
    SoundSource? sound_crisis;

    internal override bool HasEarned => logicPlayers is [{ MoneyGame: > 0 }, ..];

    protected TrackerLogic Clock =>
        FindTracker("game-time")
        ?? throw new InvalidOperationException("The day has no tracker with the id 'game-time'.");

    protected static Player? Cook => PlayerManager.Current?.Player1;

    protected override void Created()
    {
        Init();
        onGameRun += OnGameRun;
        onGameStop += OnGameStop;
        CurtainManager.instance.onCurtainOpen += BeginOpening;
        Clock.target = DayKind.Today.Seconds;
    }

    protected override void Started()
    {
        player = Cook?.face;
        ShowTime();
        logicPlayers.ForEach(static logicPlayer => logicPlayer.Init());
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        onGameRun -= OnGameRun;
        onGameStop -= OnGameStop;
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= BeginOpening;
        CrisisStop();
        if (GameCenterManager.Exists)
            GameCenterManager.instance.GC_FlushAwards();
    }

    void BeginOpening()
    {
        CurtainManager.instance.onCurtainOpen -= BeginOpening;
        Open();
    }

    /// <summary>
    /// Called when the curtain has opened. The run conditions are then fulfilled one after the other, and the
    /// last one starts the day.
    /// </summary>
    protected virtual void Open() => GetReady();

    /// <summary>Shows "ready" and, a moment later, "go".</summary>
    private protected void GetReady()
    {
        CheckRunCondition("fast-level");
        SoundManager.instance.PlayFx("ready-go");
        HudManager.instance.ShowMessage("ready");
        if (GameConfig.CanExecuteCelebration())
            player?.SetProp("LetsDoIt", Chance.Shared.Next(1, 3));
        ModifiersInGameManager.Current?.InGameBar?.Show();
        After(
            ReadySeconds,
            () =>
            {
                CheckRunCondition("ready");
                HudManager.instance.ShowMessage("go");
                After(0, Go);
            }
        );
    }

    private protected void Go()
    {
        ModifiersInGameManager.Current?.InGameBar?.Hide();
        CheckRunCondition("go");
        After(0, () => CheckRunCondition("do-it"));
    }

    protected virtual void OnGameRun() => logicPlayers.ForEach(static logicPlayer => logicPlayer.GameRun());

    protected abstract void OnGameStop(string code);

    protected override void Step()
    {
        base.Step();
        if (!IsRunning || Clock.IsComplete)
            return;
        AddTrackCurrent("game-time", Time.Delta);
        ShowTime();
    }

    void ShowTime() => HudManager.instance.UpdateTime(Clock.target - Clock.current, Clock.Progress);

    protected override void OnTrackComplete(TrackerLogic tracker)
    {
        // Stop the day before the seats are notified at the end of this method. They stop new guests from coming, and
        // code that reacts to the end of the day must run before that.
        if (tracker.trigger_id == "stop-game-timeout")
            GameStop("timeout");
        else if (tracker.trigger_id == "stop-game-complete")
            GameStop("complete");
        logicPlayers.ForEach(logicPlayer => logicPlayer.OnTrackComplete(tracker));
    }

    protected override void OnTrackCrisis(TrackerLogic tracker)
    {
        if (tracker.id == "game-time")
            CrisisStart(tracker.current, tracker.target);
        logicPlayers.ForEach(logicPlayer => logicPlayer.OnTrackCrisis(tracker));
    }

    void CrisisStart(float play_time, float limit_time)
    {
        HudManager.instance.CrisisStart(play_time, limit_time);
        sound_crisis = SoundManager.instance.PlayFx("time-crisis", loop: true);
    }

    /// <summary>
    /// Stops the ticking and the shaking clock. Called when the last seconds are over, or when
    /// there is more time again.
    /// </summary>
    protected void CrisisStop()
    {
        HudManager.Current?.CrisisStop();
        sound_crisis?.Stop();
        sound_crisis = null;
    }

    /// <summary>Makes the cook stop working, and dance after a won day or mope after a lost one.</summary>
    protected static void ExcuteCelebration(bool isVictory)
    {
        if (Cook is not { } cook)
            return;
        cook.Move.CancelMove();
        QueueManager.Current?.CancelQueue();
        cook.face.Stop();
        if (isVictory)
            cook.Carry.UngrabAll();
        else
            cook.Carry.UpdateStateView(false);
        if (!GameConfig.CanExecuteCelebration())
            return;
        if (isVictory)
            cook.face.SetProp("victoryPose", DanceManager.instance.Favourite.victory_pose);
        else
            cook.face.SetProp("losePose", 1);
    }
}
