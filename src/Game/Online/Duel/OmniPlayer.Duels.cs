namespace Kettlorum.Game.Day;

/// <summary>Adds what happens when a duel ends.</summary>
public partial class OmniPlayer
{
    /// <summary>Called when the human player has given up.</summary>
    public virtual void OnP1Surrender()
    {
        VS_SaveSystem.MatchEndedBySurrender = true;
        GenericLogic.instance.GetLogicPlayer(this)?.GameClose(forfeit: true);
    }

    /// <summary>Called when the rival has left.</summary>
    public virtual void OnP2Surrender()
    {
        VS_SaveSystem.MatchEndedByFault = true;
        GenericLogic.instance.GetLogicPlayer(this)?.GameClose(forfeit: false);
    }

    /// <summary>Called when a duel is over and both scores are known.</summary>
    /// <param name="playerToLoad">The rival, or null if there was none.</param>
    public virtual void GameResult(OmniPlayerVS? playerToLoad, StageId stage_id, int me_score, int op_score)
    {
        SaveManager.instance.bm_progress.Value++;
        var server = VS_SaveSystem.instance;
        server.SetRankingDirty();
        if (VS_SaveSystem.MatchEndedByFault)
            me_score = 0;
        server.SaveScore(
            $"{stage_id}",
            Cafe.DayBestMinus1,
            Stars,
            me_score,
            op_score,
            server.IsUsingTickets,
            SerializeOutfit()
        );
        TrackingAnalManager.Instance.RegisterBmMatch(
            Cafe.DayBestMinus1,
            ProductManager.instance.CountLearnedProducts(stage_id),
            $"{stage_id}",
            me_score,
            op_score,
            OmniPlayerVS.FAULTS
        );
        if (OmniPlayerVS.FAULTS >= OmniPlayerVS.MaxReplayErrors)
            Tracking.Log($"Match desynced in {stage_id}");
        MissionTrackerInGame.is_bm_winner = DuelOutcome.HasWon(me_score, op_score) ? 1 : -1;
        MissionTrackerInGame.bm_score_advantage = me_score - op_score;
        MissionTrackerInGame.is_bm_using_tickets = server.IsUsingTickets;
    }
}
