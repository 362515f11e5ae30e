namespace Kettlorum.Game;

/// <summary>
/// Two cooks earn side by side until the clock runs out. Nobody can pause, nothing breaks, and nobody gets more time. Then the player cheers or
/// mopes, and three seconds later all is written down and the results are shown.
/// </summary>
public abstract class DuelLogic : GenericLogic
{
    const float ReadySeconds = 1.5f, ApplauseSeconds = 3;

    /// <summary>The day has stopped: what is earned now comes too late.</summary>
    public bool is_game_over;

    /// <summary>The ticking of the last seconds. Null while there is none.</summary>
    SoundSource? sound_crisis;

    /// <summary>The human's seat comes first.</summary>
    public List<GameLogicPlayer> logicPlayers = [];

    /// <summary>The human's cook as he is seen. Null until he has come.</summary>
    public PlayerFaceBase? player;

    TrackerLogic Clock => FindTracker("game-time") ?? throw new InvalidOperationException("The duel has no clock.");

    static Player? Cook => PlayerManager.Current?.Player1;

    public override bool CanPause => false;

    public override bool MayI(MayIId id) => false;

    /// <summary>Money that decides who has won, the human's first.</summary>
    protected abstract (int Own, int Rivals) Scores { get; }

    protected override void Created()
    {
        Init();
        onGameRun += OnGameRun;
        onGameStop += OnGameStop;
        CurtainManager.instance.onCurtainOpen += OnCurtainOpen;
        Clock.target = DayKind.Today.Seconds;
    }

    protected override void Started()
    {
        player = Cook?.face;
        ShowTime();
        logicPlayers.ForEach(static seat => seat.Init());
        MissionTrackerInGame.is_bm_winner = -1;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (GameCenterManager.Exists) GameCenterManager.instance.GC_FlushAwards();
        onGameRun -= OnGameRun;
        onGameStop -= OnGameStop;
        if (CurtainManager.Exists) CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
        sound_crisis?.Stop();
    }

    new void OnCurtainOpen()
    {
        CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
        CheckRunCondition("gift");
        CheckRunCondition("fast-level");
        SoundManager.instance.PlayFx("ready-go");
        HudManager.instance.ShowMessage("your-rival");
        HudManager.instance.ShowMessage("ready");
        player?.SetProp("LetsDoIt", Chance.Shared.Next(1, 3));
        ModifiersInGameManager.Current?.InGameBar?.Show();
        After(ReadySeconds, () =>
        {
            CheckRunCondition("ready");
            HudManager.instance.ShowMessage("go");
            After(0, Go);
        });
    }

    void Go()
    {
        ModifiersInGameManager.Current?.InGameBar?.Hide();
        CheckRunCondition("go");
        After(0, () => CheckRunCondition("do-it"));
    }

    void OnGameRun() => logicPlayers.ForEach(static seat => seat.GameRun());

    protected override void Step()
    {
        base.Step();
        if (!IsRunning || Clock.IsComplete) return;
        AddTrackCurrent("game-time", Time.Delta);
        ShowTime();
    }

    void ShowTime() => HudManager.instance.UpdateTime(Clock.target - Clock.current, Clock.Progress);

    protected override void OnTrackCrisis(TrackerLogic tracker)
    {
        if (tracker.id != "game-time") return;
        HudManager.instance.CrisisStart(tracker.current, tracker.target);
        sound_crisis = SoundManager.instance.PlayFx("time-crisis", loop: true);
    }

    protected override void OnTrackComplete(TrackerLogic tracker)
    {
        if (tracker.trigger_id == "stop-game-timeout") GameStop("timeout");
        else if (tracker.trigger_id == "stop-game-complete") GameStop("complete");
        logicPlayers.ForEach(seat => seat.OnTrackComplete(tracker));
    }

    void OnGameStop(string code)
    {
        is_game_over = true;
        HudManager.instance.GameOver();
        Celebrate(Scores is { Own: > 0 } scores && scores.Own >= scores.Rivals);
        After(0, static () => HudManager.instance.ShowMessage("complete"));
        SoundManager.instance.PlayFx("game-ui-complete");
        HudManager.instance.CrisisStop();
        sound_crisis?.Stop();
        sound_crisis = null;
        After(ApplauseSeconds, Close);
    }

    static void Celebrate(bool isWinner)
    {
        if (Cook is not { } cook) return;
        cook.Move.CancelMove();
        QueueManager.Current?.CancelQueue();
        cook.face.Stop();
        if (isWinner) cook.Carry.UngrabAll();
        if (isWinner) cook.face.SetProp("victoryPose", DanceManager.instance.Favourite.victory_pose);
        else cook.face.SetProp("losePose", 1);
    }

    void Close()
    {
        logicPlayers.ForEach(static seat => seat.GameClose(forfeit: false));
        SaveManager.instance.Save(saveCloud: false, "duel");
        ScreenGameLoader.Leave();
    }

    /// <summary>Null for a player who has no seat here.</summary>
    public override GameLogicPlayer? GetLogicPlayer(OmniPlayer omniPlayer) => logicPlayers.Find(seat => seat.omniPlayer.consumer_tag_id == omniPlayer.consumer_tag_id);

    public override int[] CollectDesk(int id, string[] completion_list, OmniPlayer omniPlayer, Parameters? pars) =>
        GetLogicPlayer(omniPlayer)?.CollectDesk(id, completion_list, pars) ?? [0, 0, 0];

    public override void CommitDesk(OmniPlayer omniPlayer) => GetLogicPlayer(omniPlayer)?.CommitDesk(is_game_over);

    public override void CollectOther(int price, OmniPlayer omniPlayer) => OpenSeat(omniPlayer)?.CollectOther(price);
    public void CollectGems(int price, OmniPlayer omniPlayer) => OpenSeat(omniPlayer)?.CollectGems(price);
    public void CollectSupplies(int price, OmniPlayer omniPlayer) => OpenSeat(omniPlayer)?.CollectSupplies(price);
    public override int CollectTakeOrderBonus(int id, float t, OmniPlayer omniPlayer) => OpenSeat(omniPlayer)?.CollectTakeOrderBonus(id, t) ?? 0;

    /// <summary>What a recording still has to get, it gets also after the end.</summary>
    public override void SyncCollectRecorded(int id, OmniPlayer omniPlayer) => GetLogicPlayer(omniPlayer)?.SyncCollectRecorded(id);

    GameLogicPlayer? OpenSeat(OmniPlayer omniPlayer) => is_game_over ? null : GetLogicPlayer(omniPlayer);

    protected override void OnUpdateCombo(ComboId id, int combo, Vector2 poke_position) => logicPlayers.ForEach(seat => seat.OnUpdateCombo(id, combo, poke_position));

    protected override void OnUpdateComboTime(ComboId id, float ntime)
    {
        // Asked in every frame, so it leaves no garbage.
        foreach (var seat in logicPlayers) seat.OnUpdateComboTime(id, ntime);
    }
}

/// <summary>Against a recorded day.</summary>
public sealed class GameLogicVS : DuelLogic
{
    protected override (int Own, int Rivals) Scores => (logicPlayers[0].MoneyGame, logicPlayers[1].MoneyGame);
}

/// <summary>Against a bot.</summary>
public sealed class GameLogicAI : DuelLogic
{
    /// <summary>As the bars show it.</summary>
    protected override (int Own, int Rivals) Scores =>
        HudManager.instance is HudManagerVS { leadbars: [var own, var rivals] } ? (own.leadbar.score, rivals.leadbar.score) : (logicPlayers[0].MoneyGame, logicPlayers[1].MoneyGame);
}
