namespace Kettlorum.Game;

/// <remarks>From the closing bell to the popup of the result.</remarks>
public sealed partial class GameLogic
{
    const float ApplauseSeconds = 3;

    protected override int GetTargetScore() => Level.GetTargets()[0].target_score;

    protected override bool IsVictory() => Level.ComputeStars(Seat.MoneyGame) > 0;

    public override void OnGameOver()
    {
        is_game_over = true;
        HudManager.instance.GameOver();
        ShowHud(true);
        TutorialManager.Current?.HideHelps();
        CalcStats();
        if (IsVictory()) Win();
        else Lose();
    }

    void Win()
    {
        foreach (var prompt in (ReadOnlySpan<InterstitialId>)[InterstitialId.RateApp, InterstitialId.TryApp, InterstitialId.CrossPromotion])
            InterstitialManager.instance.AddCurrent(prompt, 1);
        if ((Cafe.Day + 1) % 10 == 0 && Cafe.Day + 1 > Cafe.DayBest) InterstitialManager.instance.AddCurrent(InterstitialId.OfferMaxBeauty, 1);
        if (OutfitCatalogManager.CheckStage(Cafe.stage_id)) InterstitialManager.instance.AddCurrent(InterstitialId.OfferOutfit, 1);
        ExcuteCelebration(isVictory: true);
        After(0, () => HudManager.instance.ShowMessage("complete"));
        After(ApplauseSeconds, OnGameCloseComplete);
        SoundManager.instance.PlayFx("game-ui-complete");
        TutorialManager.Current?.CheckCondition("complete");
    }

    void Lose()
    {
        InterstitialManager.instance.AddCurrent(InterstitialId.OfferBoostSkills, 1);
        ExcuteCelebration(isVictory: false);
        After(0, () => HudManager.instance.ShowMessage("bad"));
        After(ApplauseSeconds, OnGameCloseFailed);
        SoundManager.instance.PlayFx("game-ui-failed");
    }

    /// <summary>The cook drops everything, and dances or mopes.</summary>
    static void ExcuteCelebration(bool isVictory)
    {
        if (Cook is not { } cook) return;
        cook.Move.CancelMove();
        QueueManager.Current?.CancelQueue();
        cook.face.Stop();
        if (isVictory) cook.Carry.UngrabAll();
        else cook.Carry.UpdateStateView(false);
        if (!GameConfig.CanExecuteCelebration()) return;
        if (isVictory) cook.face.SetProp("victoryPose", DanceManager.instance.Favourite.victory_pose);
        else cook.face.SetProp("losePose", 1);
    }

    public void OnGameCloseComplete()
    {
        Cafe.SetLevelWin(-1);
        Close();
        PopupManager.instance.ShowPopup(PopupId.DayCompleted);
    }

    public void OnGameCloseFailed()
    {
        Cafe.SetLevelLose(-1);
        Close();
        PopupManager.instance.ShowPopup(PopupId.DayFailed, static popup => popup?.Get<PopupDayFailed>()?.SetOfferExtraTime(0, null));
    }

    void Close()
    {
        ShowHud(false);
        logicPlayers.ForEach(static seat => seat.GameClose(forfeit: false));
        SaveManager.instance.SetBestCombo(Cafe.stage_id, Seat.BestCombo);
    }

    public override void GameAbort()
    {
        base.GameAbort();
        CalcStats();
        TrackingAnalManager.Instance.RegisterPostScore(Seat.MoneyGame, Cafe.Day, stars: -1, Cafe.stage_id, is_rtf: false);
    }

    /// <summary>For the books and the missions.</summary>
    void CalcStats()
    {
        var (books, human) = (TrackingAnalManager.Instance, Seat.omniPlayer);
        books.moneyCombo = human.GetStat("coin_combo");
        books.moneyTip = human.GetStat("coin_tip");
        books.moneyTake = human.GetStat("coin_take");
        books.moneyArcade = human.GetStat("coin_arcade");
        books.moneyWifi = human.GetStat("coin_wifi");
        books.moneySale = human.GetStat("coin_sale");
        books.moneySuperRecipe = human.GetStat("coin_super_recipe");
        books.bestCombo = Seat.BestCombo;
        (books.timeNeeded, books.timeSet) = (Clock.current, Clock.target);
        books.remainCustomers = FindTracker("attend-customers") is { } guests ? (int)(guests.target - guests.current) : -1;
        MissionTrackerInGame.time_left = (int)(Clock.target - Clock.current);
    }
}
