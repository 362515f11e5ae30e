namespace Kettlorum.Game;

/// <summary>What missions count.</summary>
public partial class OmniPlayer
{
    public virtual void TrackServeProduct(string productId) => MissionTrackerInGame.ServeProduct(productId);
    public virtual void TrackUseTrashBin() => MissionTrackerInGame.trash_use++;
    public virtual void TrackCustomerLost() => MissionTrackerInGame.customer_lost++;
    public virtual void TrackUseSuperDish() => MissionTrackerInGame.super_dish_serve++;
    public virtual void TrackUsePowerup() => MissionTrackerInGame.powerup_use++;
    public virtual void TrackCombo(int combo) => MissionTrackerInGame.best_combo = Math.Max(MissionTrackerInGame.best_combo, combo);

    /// <summary>A guest who came in a bad mood was served before he had lost half of his patience.</summary>
    public virtual void TrackAttendCustomer(int paticenceLevel, float patienceLeftNormalized)
    {
        if (paticenceLevel <= 1 && patienceLeftNormalized >= .5f) MissionTrackerInGame.angry_customer_more_half_serve++;
    }

    public virtual void TrackUseHands(int count)
    {
        if (count > 1) MissionTrackerInGame.used_2_hands = true;
    }
}
