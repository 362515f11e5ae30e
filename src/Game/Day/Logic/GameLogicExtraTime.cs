namespace Kettlorum.Game.Day;

/// <summary>
/// A day that asks for something. Whoever fails by a hair may be offered more time; then the day that was over goes on.
/// </summary>
public abstract partial class GameLogicExtraTime : GameLogicSeats
{
    const float OfferSeconds = 1;
    const float DefeatSeconds = 2;

    /// <summary>The human's seat.</summary>
    protected GameLogicPlayer Seat => logicPlayers[0];

    public override bool MayI(MayIId id) => id == MayIId.MachineBroken;

    /// <summary>The bell has rung, but more time may still save the day, or has done so.</summary>
    bool canBeSaved;

    internal override bool IsAtStake => base.IsAtStake || canBeSaved;

    protected override void OnGameStop(string code)
    {
        TakeWhatIsDue();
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

    /// <summary>Whoever has been served, sits on a couch, or whose coin lies on a desk or flies, has paid before the day is judged.</summary>
    void TakeWhatIsDue()
    {
        foreach (var desk in Scenes.FindAll<SlotDesk>().Where(desk => desk.omni_player == Seat.omniPlayer).ToList())
            desk.PayNow();
        foreach (var couch in Scenes.FindAll<WifiCouchSpot>().ToList())
            couch.LeftoverCollect();
        while (Seat.desk_pot.Count > 0)
            Seat.CommitDesk(is_game_over: false);
    }

    protected virtual bool IsVictory() => false;

    /// <summary>The day is decided.</summary>
    public virtual void OnGameOver() => canBeSaved = false;

    /// <summary>Popups of the result have the screen to themselves.</summary>
    protected static void ShowHud(bool value) => HudManager.instance.Object.FadeTo(value ? 1 : 0, .3f);
}
