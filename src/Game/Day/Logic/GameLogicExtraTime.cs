namespace Kettlorum.Game;

/// <summary>
/// A day that asks for something. Whoever fails by a hair may be offered more time; then the day that was over goes on.
/// </summary>
public abstract partial class GameLogicExtraTime : GameLogicSeats
{
    const float OfferSeconds = 1, DefeatSeconds = 2;

    /// <summary>The human's.</summary>
    protected GameLogicPlayer Seat => logicPlayers[0];

    public override bool MayI(MayIId id) => id == MayIId.MachineBroken;

    protected override void OnGameStop(string code)
    {
        if (IsVictory()) OnGameOver();
        // Whoever is a coin short, and that lies on a desk, is not asked for gems before it is counted.
        else if (code == "timeout" && IsMoneyOut) After(DefeatSeconds, () => Decide(0));
        else Decide(OfferSeconds);
        CrisisStop();
    }

    /// <summary>He has not reached it: either he gets an offer, or the day is over.</summary>
    /// <param name="offerSeconds">Until the offer.</param>
    void Decide(float offerSeconds)
    {
        if (!IsVictory() && CanShowPopupTimeByAds(Seat.MoneyGame, out var customers, out var seconds))
        {
            is_game_over = true;
            After(offerSeconds, () => OfferExtraTime(customers, seconds));
        }
        else if (offerSeconds > 0) After(DefeatSeconds, OnGameOver);
        else OnGameOver();
    }

    /// <summary>Something that counts is still on the desks, or on its way to the purse.</summary>
    bool IsMoneyOut => DayKind.Today.PaysLeftovers && (Seat.desk_pot.Count > 0 || WorldIso.instance.GetPokes().OfType<SlotDesk>().Any(desk => desk.HasCoin && desk.omni_player == Seat.omniPlayer));

    protected virtual bool IsVictory() => false;

    /// <summary>The day is decided.</summary>
    public virtual void OnGameOver() { }

    /// <summary>Popups of the result have the screen to themselves.</summary>
    protected static void ShowHud(bool value) => HudManager.instance.Object.FadeTo(value ? 1 : 0, .3f);
}
