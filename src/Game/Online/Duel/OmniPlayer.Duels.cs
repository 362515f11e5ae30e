namespace Kettlorum.Game.Day;

/// <summary>How a duel ends.</summary>
public partial class OmniPlayer
{
    /// <summary>So many faults and more, and the recording no longer plays what was recorded.</summary>
    const int Desynced = 10;

    /// <summary>The human has given up.</summary>
    public virtual void OnP1Surrender()
    {
        VS_SaveSystem.MatchEndedBySurrender = true;
        GenericLogic.instance.GetLogicPlayer(this)?.GameClose(forfeit: true);
    }

    /// <summary>The opponent is gone.</summary>
    public virtual void OnP2Surrender()
    {
        VS_SaveSystem.MatchEndedByFault = true;
        GenericLogic.instance.GetLogicPlayer(this)?.GameClose(forfeit: false);
    }

    /// <summary>A duel is over, and both scores are known.</summary>
    /// <param name="playerToLoad">The opponent. Null when there was none.</param>
    public virtual void GameResult(OmniPlayerVS? playerToLoad, StageId stage_id, int me_score, int op_score)
    {
        SaveManager.instance.bm_progress.Value++;
        var server = VS_SaveSystem.instance;
        server.SetRankingDirty();
        if (VS_SaveSystem.MatchEndedByFault)
            me_score = 0;
        server.SaveScore($"{stage_id}", Cafe.DayBestMinus1, Stars, me_score, op_score, server.IsUsingTickets, Looks());
        TrackingAnalManager.Instance.RegisterBmMatch(
            Cafe.DayBestMinus1,
            ProductManager.instance.CountLearnedProducts(stage_id),
            $"{stage_id}",
            me_score,
            op_score,
            OmniPlayerVS.FAULTS
        );
        if (OmniPlayerVS.FAULTS >= Desynced)
            Tracking.Log($"Match desynced in {stage_id}");
        MissionTrackerInGame.is_bm_winner = DuelOutcome.HasWon(me_score, op_score) ? 1 : -1;
        MissionTrackerInGame.bm_score_advantage = me_score - op_score;
        MissionTrackerInGame.is_bm_using_tickets = server.IsUsingTickets;
    }
}
