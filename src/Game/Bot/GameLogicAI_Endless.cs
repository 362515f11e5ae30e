namespace Kettlorum.Game.Bot;

/// <summary>
/// The day of a bot that practises. When time has run out it notes what the bot has earned, and lets him serve all who are still to come: so one sees
/// also what he would have earned. Then the next day begins, or the practice is over.
/// </summary>
public sealed class GameLogicAI_Endless : GameLogic
{
    const float RestSeconds = 3;

    static OmniPlayerAI_Endless Bot => OmniPlayerAI_Endless.Usual;

    public override bool MayI(MayIId id) => false;

    protected override void OnTrackComplete(TrackerLogic tracker)
    {
        if (tracker.trigger_id != "stop-game-timeout")
            base.OnTrackComplete(tracker);
        else
            Bot.OnTrackComplete(tracker);
    }

    /// <summary>Whatever the bot has won, the player has not.</summary>
    protected override void OnGameStop(string code) => OnGameOver();

    public override void OnGameOver()
    {
        is_game_over = true;
        Bot.NoteMoney();
        CrisisStop();
        After(
            RestSeconds,
            () =>
            {
                logicPlayers.ForEach(static seat => seat.GameClose(forfeit: false));
                if (Bot.GoOn())
                    ScreenGameLoader.Enter(ScreenGameLoader.Destination.AI_Endless);
                else
                    ScreenGameLoader.Leave();
            }
        );
    }
}
