namespace Kettlorum.Game;

/// <summary>
/// A day that is played for money. Each player has a seat that counts his. Whoever fails by a hair may be offered more time; then the day
/// that was over goes on.
/// </summary>
public abstract partial class GameLogicExtraTime : GenericLogic
{
    const float OfferSeconds = 1, DefeatSeconds = 2;

    /// <summary>The day is over: what is earned now comes too late.</summary>
    public bool is_game_over;

    /// <summary>The human's seat comes first.</summary>
    public List<GameLogicPlayer> logicPlayers = [];

    /// <summary>The human's cook as he is seen. Null until he has come.</summary>
    public PlayerFaceBase? player;

    /// <summary>The human's.</summary>
    protected GameLogicPlayer Seat => logicPlayers[0];

    protected static Player? Cook => PlayerManager.Current?.Player1;

    /// <summary>Null for a player who has no seat here.</summary>
    public override GameLogicPlayer? GetLogicPlayer(OmniPlayer omniPlayer) => logicPlayers.Find(seat => seat.omniPlayer.consumer_tag_id == omniPlayer.consumer_tag_id);

    public override bool MayI(MayIId id) => id == MayIId.MachineBroken;

    protected virtual void OnGameRun() => logicPlayers.ForEach(static seat => seat.GameRun());

    protected virtual void OnGameStop(string code)
    {
        if (IsVictory()) OnGameOver();
        else if (CanShowPopupTimeByAds(Seat.MoneyGame, out var customers, out var seconds))
        {
            is_game_over = true;
            After(OfferSeconds, () => OfferExtraTime(customers, seconds));
        }
        else After(DefeatSeconds, OnGameOver);
        CrisisStop();
    }

    protected virtual bool IsVictory() => false;

    /// <summary>The day is decided.</summary>
    public virtual void OnGameOver() { }

    /// <summary>Popups of the result have the screen to themselves.</summary>
    protected static void ShowHud(bool value) => HudManager.instance.Object.FadeTo(value ? 1 : 0, .3f);

    /// <summary>The clock is no longer about to run out.</summary>
    protected virtual void CrisisStop() { }
}
