namespace Kettlorum.Game.Day;

/// <summary>
/// A day that has a target. If the player only just misses it, they may be offered more time, and the day continues.
/// </summary>
public abstract partial class GameLogicExtraTime : GameLogicSeats
{
    const float OfferSeconds = 1;
    const float DefeatSeconds = 2;

    /// <summary>The human player's seat, which counts what they earn.</summary>
    protected GameLogicPlayer Seat => logicPlayers[0];

    public override bool MayI(MayIId id) => id == MayIId.MachineBroken;

    /// <summary>True while the day has ended, but the player can still save it by buying more time.</summary>
    bool canBeSaved;

    internal override bool IsAtStake => base.IsAtStake || canBeSaved;

    protected override void OnGameStop(string code)
    {
        CollectDueMoney();
        if (IsVictory())
            OnGameOver();
        else if (CanShowPopupTimeByAds(Seat.MoneyGame, out var customers, out var seconds))
        {
            is_game_over = canBeSaved = true;
            After(OfferSeconds, () => OfferExtraTime(customers, seconds));
        }
        else
            After(DefeatSeconds, OnGameOver);
        CrisisStop();
    }

    /// <summary>
    /// Collects all money that is still due before the day is judged. It comes from guests who have been served, from
    /// guests on couches, and from coins on desks or in flight.
    /// </summary>
    void CollectDueMoney()
    {
        foreach (var desk in Scenes.FindAll<SlotDesk>().Where(desk => desk.omni_player == Seat.omniPlayer).ToList())
            desk.PayNow();
        foreach (var couch in Scenes.FindAll<WifiCouchSpot>().ToList())
            couch.LeftoverCollect();
        while (Seat.desk_pot.Count > 0)
            Seat.CommitDesk(is_game_over: false);
    }

    protected virtual bool IsVictory() => false;

    /// <summary>Called when the day is finally won or lost.</summary>
    public virtual void OnGameOver() => canBeSaved = false;

    /// <summary>Fades the HUD in or out. It is hidden while a popup shows the result.</summary>
    protected static void ShowHud(bool value) => HudManager.instance.Object.FadeTo(value ? 1 : 0, .3f);
}
