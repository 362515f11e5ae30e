namespace Kettlorum.Game;

/// <summary>
/// The usual working day. Behind the curtain it gets ready step by step (GameLogic.Opening.cs), then its clock runs (here) until time or
/// guests run out, and it ends with a dance or a long face and the popup of its result (GameLogic.Closing.cs). How long it lasts and what it
/// asks for is up to <see cref="DayKind"/>.
/// </summary>
public partial class GameLogic : GameLogicExtraTime
{
    /// <summary>The clock ticks audibly towards its end. Null while it does not.</summary>
    SoundSource? sound_crisis;

    TrackerLogic Clock => FindTracker("game-time") ?? throw new InvalidOperationException("The day has no clock.");

    protected override void Created()
    {
        Init();
        onGameRun += OnGameRun;
        onGameStop += OnGameStop;
        CurtainManager.instance.onCurtainOpen += OnCurtainOpen;
        Clock.target = DayKind.Today.Seconds;
        (gift_spot, gift_product) = (SpotManager.instance.GiftSpot, ProductManager.instance.GiftProduct);
    }

    protected override void Started()
    {
        player = Cook?.face;
        ShowTime();
        logicPlayers.ForEach(static seat => seat.Init());
        MissionTrackerInGame.stars_got = 0;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        onGameRun -= OnGameRun;
        onGameStop -= OnGameStop;
        if (CurtainManager.Exists) CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
        CrisisStop();
        if (GameCenterManager.Exists) GameCenterManager.instance.GC_FlushAwards();
        TrackingAnalManager.Instance.POST_SCORE_FLAG_CONTINUE = false;
    }

    protected override void Step()
    {
        base.Step();
        if (!IsRunning || Clock.IsComplete) return;
        AddTrackCurrent("game-time", Time.Delta);
        ShowTime();
    }

    void ShowTime() => HudManager.instance.UpdateTime(Clock.target - Clock.current, Clock.Progress);

    protected override void OnTrackComplete(TrackerLogic tracker)
    {
        // Whoever hears of the end finds the guests still at the door: they are sent away after it.
        if (tracker.trigger_id == "stop-game-timeout") GameStop("timeout");
        else if (tracker.trigger_id == "stop-game-complete") GameStop("complete");
        logicPlayers.ForEach(seat => seat.OnTrackComplete(tracker));
    }

    protected override void OnTrackCrisis(TrackerLogic tracker)
    {
        if (tracker.id == "game-time") CrisisStart(tracker.current, tracker.target);
        logicPlayers.ForEach(seat => seat.OnTrackCrisis(tracker));
    }

    void CrisisStart(float play_time, float limit_time)
    {
        HudManager.instance.CrisisStart(play_time, limit_time);
        sound_crisis = SoundManager.instance.PlayFx("time-crisis", loop: true);
    }

    protected override void CrisisStop()
    {
        HudManager.Current?.CrisisStop();
        sound_crisis?.Stop();
        sound_crisis = null;
    }
}
