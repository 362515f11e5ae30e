namespace Kettlorum.Game.Bot;

/// <summary>
/// Runs the day of a practising bot. When the time is up, notes what the bot has earned so far. The bot then serves all
/// remaining guests, to show what it could have earned with more time. After that, the next day begins, or the practice
/// ends.
/// </summary>
public sealed class GameLogicAI_Endless : GameLogic
{
    const float RestSeconds = 3;

    static OmniPlayerAI_Endless Bot => OmniPlayerAI_Endless.Current;

    protected override void Started()
    {
        base.Started();
        TimeManager.instance.SetSpeed(Bot.Timescale);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (TimeManager.Exists)
            TimeManager.instance.SetSpeed(1);
    }

    public override bool MayI(MayIId id) => false;

    protected override void OnTrackComplete(TrackerLogic tracker)
    {
        if (tracker.trigger_id != "stop-game-timeout")
            base.OnTrackComplete(tracker);
        else
            Bot.OnTrackComplete(tracker);
    }

    /// <summary>Ends the day without a result, because the player hasn't played it.</summary>
    protected override void OnGameStop(string code) => OnGameOver();

    public override void OnGameOver()
    {
        is_game_over = true;
        Bot.StoreMoneyAtTimeLimit();
        CrisisStop();
        After(
            RestSeconds,
            () =>
            {
                logicPlayers.ForEach(static logicPlayer => logicPlayer.GameClose(forfeit: false));
                if (Bot.PrepareNextDay())
                    ScreenGameLoader.Enter(ScreenGameLoader.Destination.AI_Endless);
                else
                    ScreenGameLoader.Leave();
            }
        );
    }
}
