namespace Kettlorum.Game.Online;

/// <summary>
/// Two cooks earn money side by side until time runs out. Nobody can pause, nothing breaks, and there is no extra time.
/// As soon as time runs out, the winner is determined and gets the prizes (<see cref="DuelOutcome"/>). Then the
/// player's cook cheers or mopes, and three seconds later the results are shown.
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
        DuelOutcome.PayAndSave(logicPlayers[0], logicPlayers[1]);
        ExcuteCelebration(DuelOutcome.Latest!.IsWon);
        After(0, static () => HudManager.instance.ShowMessage("complete"));
        SoundManager.instance.PlayFx("game-ui-complete");
        CrisisStop();
        After(ApplauseSeconds, Close);
    }

    /// <summary>
    /// Ends the rival's game, which provides the statistics for the results screen, and leaves the scene.
    /// </summary>
    void Close()
    {
        logicPlayers[1].GameClose(forfeit: false);
        ScreenGameLoader.Leave();
    }

    /// <summary>
    /// Ends the duel because one of the two players has left before time ran out. Does nothing if the duel is already
    /// decided.
    /// </summary>
    /// <param name="surrender">
    /// Called for each of the two players. It has to call "OnP1Surrender" or "OnP2Surrender", depending on who has
    /// left.
    /// </param>
    internal void EndEarly(Action<OmniPlayer> surrender)
    {
        if (is_game_over)
            return;
        EndAndPay(surrender);
        TutorialManager.Current?.HideHoles();
        ScreenGameLoader.Leave();
    }

    internal override Words GoHomeCaption => "duel_surrender";

    /// <summary>
    /// Called when the player closes the game during a duel. They lose as if they had given up, but see no results. A
    /// crash or a power cut doesn't count as a defeat: it costs at most the fee (<see cref="DayFee"/>).
    /// </summary>
    internal override void GoHome()
    {
        if (!is_game_over)
            EndAndPay(static player => player.OnP1Surrender());
    }

    void EndAndPay(Action<OmniPlayer> surrender)
    {
        is_game_over = true;
        GameAbort();
        foreach (var seat in logicPlayers)
            surrender(seat.omniPlayer);
        DuelOutcome.PayAndSave(logicPlayers[0], logicPlayers[1]);
    }
}

/// <summary>A duel against a recorded day.</summary>
public sealed class GameLogicVS : DuelLogic;

/// <summary>A duel against a bot.</summary>
public sealed class GameLogicAI : DuelLogic;
