namespace Kettlorum.Game.Day;

/// <summary>Counts what the player does during a day, for missions.</summary>
public partial class OmniPlayer
{
    /// <summary>
    /// True if what this player does counts for the human player's missions. False for bots and recordings.
    /// </summary>
    protected virtual bool CountsForMissions => true;

    public void TrackServeProduct(string productId)
    {
        if (CountsForMissions)
            MissionTrackerInGame.ServeProduct(productId);
    }

    public void TrackUseTrashBin()
    {
        if (CountsForMissions)
            MissionTrackerInGame.trash_use++;
    }

    public void TrackCustomerLost()
    {
        if (CountsForMissions)
            MissionTrackerInGame.customer_lost++;
    }

    public void TrackUseSuperDish()
    {
        if (CountsForMissions)
            MissionTrackerInGame.super_dish_serve++;
    }

    public void TrackUsePowerup()
    {
        if (CountsForMissions)
            MissionTrackerInGame.powerup_use++;
    }

    public void TrackCombo(int combo)
    {
        if (CountsForMissions)
            MissionTrackerInGame.best_combo = Math.Max(MissionTrackerInGame.best_combo, combo);
    }

    /// <summary>
    /// Counts guests who came in a bad mood, and were served before they had lost half of their patience.
    /// </summary>
    public void TrackAttendCustomer(int paticenceLevel, float patienceLeftNormalized)
    {
        if (CountsForMissions && paticenceLevel <= 1 && patienceLeftNormalized >= .5f)
            MissionTrackerInGame.angry_customer_more_half_serve++;
    }

    public void TrackUseHands(int count)
    {
        if (CountsForMissions && count > 1)
            MissionTrackerInGame.used_2_hands = true;
    }
}
