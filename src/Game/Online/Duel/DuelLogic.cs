namespace Kettlorum.Game;

/// <summary>
/// Two cooks earn side by side until the clock runs out. Nobody can pause, nothing breaks, and nobody gets more time. Then the player cheers or
/// mopes, and three seconds later all is written down and the results are shown.
/// </summary>
public abstract class DuelLogic : GameLogicSeats
{
    public override bool CanPause => false;

    public override bool MayI(MayIId id) => false;

    /// <summary>Money that decides who has won, the human's first.</summary>
    protected abstract (int Own, int Rivals) Scores { get; }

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
        ExcuteCelebration(Scores is { Own: > 0 } scores && scores.Own >= scores.Rivals);
        After(0, static () => HudManager.instance.ShowMessage("complete"));
        SoundManager.instance.PlayFx("game-ui-complete");
        CrisisStop();
        After(ApplauseSeconds, Close);
    }

    void Close()
    {
        logicPlayers.ForEach(static seat => seat.GameClose(forfeit: false));
        SaveManager.instance.Save(saveCloud: false, "duel");
        ScreenGameLoader.Leave();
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
