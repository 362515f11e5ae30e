namespace Kettlorum.Game.Online;

/// <summary>
/// Two cooks earn side by side until the clock runs out. Nobody can pause, nothing breaks, and nobody gets more time. With the bell the duel is
/// decided and paid (<see cref="DuelOutcome"/>); then the player cheers or mopes, and three seconds later the results are shown.
/// </summary>
public abstract class DuelLogic : GameLogicSeats
{
    public override bool CanPause => false;

    public override bool MayI(MayIId id) => false;

    protected override void Started()
    {
        base.Started();
        MissionTrackerInGame.is_bm_winner = -1;
    }

    protected override void Open()
    {
        CheckRunCondition("gift");
        HudManager.instance.ShowMessage("your-rival");
        GetReady();
    }

    protected override void OnGameStop(string code)
    {
        is_game_over = true;
        HudManager.instance.GameOver();
        logicPlayers[0].GameClose(forfeit: false);
        DuelOutcome.Keep(logicPlayers[0], logicPlayers[1]);
        ExcuteCelebration(DuelOutcome.Latest!.IsWon);
        After(0, static () => HudManager.instance.ShowMessage("complete"));
        SoundManager.instance.PlayFx("game-ui-complete");
        CrisisStop();
        After(ApplauseSeconds, Close);
    }

    /// <summary>The rival's own figures are read in the results.</summary>
    void Close()
    {
        logicPlayers[1].GameClose(forfeit: false);
        ScreenGameLoader.Leave();
    }

    /// <summary>One of the two goes before the bell. After it there is nothing left to give up.</summary>
    /// <param name="surrender">Tells each player who it is.</param>
    internal void EndEarly(Action<OmniPlayer> surrender)
    {
        if (is_game_over)
            return;
        Settle(surrender);
        TutorialManager.Current?.HideHoles();
        ScreenGameLoader.Leave();
    }

    internal override Words GoHomeCaption => "duel_surrender";

    /// <summary>He loses as if he had given up, but nobody shows him the result. A power cut is no defeat: it costs the fee at most (<see cref="DayFee"/>).</summary>
    internal override void GoHome()
    {
        if (!is_game_over)
            Settle(static player => player.OnP1Surrender());
    }

    void Settle(Action<OmniPlayer> surrender)
    {
        is_game_over = true;
        GameAbort();
        foreach (var seat in logicPlayers)
            surrender(seat.omniPlayer);
        DuelOutcome.Keep(logicPlayers[0], logicPlayers[1]);
    }
}

/// <summary>Against a recorded day.</summary>
public sealed class GameLogicVS : DuelLogic;

/// <summary>A duel against a bot.</summary>
public sealed class GameLogicAI : DuelLogic;
