namespace Kettlorum.Game.Foodtruck;

/// <remarks>
/// Shows what has changed when the player comes to the race: their truck drives on, or the race ends.
/// </remarks>
public sealed partial class InfiniteZoneController
{
    const int Cans = 10;

    IEnumerator<object?> CheckPlayersUpdate()
    {
        var ranking = Server.LoadedRanking;
        var fuel = (int)BalanceManager.instance.GetCurrency(CurrencyId.FuelFTR);
        var playerIndex = ranking.FindIndex(static truck => truck.isMe);
        yield return Wait.Seconds(.5f);
        if (fuel > 0 && playerIndex >= 0)
            yield return AnimateRefuelling(ranking, playerIndex, fuel);
        // A player who has fuel but isn't ranked has no truck here yet, so they keep the fuel.
        else if (!FoodtruckProgressController.instance.IsConfirmEndEventAnim())
            lanes.UpdateAllTrucksData(ranking);
        yield return Wait.Seconds(.5f);
        OnCompletePlayerPresent();
    }

    /// <summary>Counts the score up and drives the truck to its new place, while fuel cans fly into it.</summary>
    IEnumerator<object?> AnimateRefuelling(List<FTR_SaveSystem.FTRRankingDTO> ranking, int playerIndex, int fuel)
    {
        var score = ranking[playerIndex].score;
        var oldScore = Math.Max(0, score - fuel);
        lanes.UpdateAllTrucksData(ranking, oldScore);
        yield return Wait.Seconds(1);
        BalanceManager.instance.SubstractCurrency(CurrencyId.FuelFTR, fuel);
        SaveManager.instance.Save(saveCloud: false, "truck-refuelled");
        var from = HudBalanceMesh.instance.GetIcoPosition(CurrencyId.FuelFTR);
        for (var i = 0; i < Cans; i++)
            SceneObject
                .Build(
                    "can",
                    static can => can.Picture("truck-fuel", 30).GetRequired<Sprite>().SortOrder = InterfaceOrder.Flying,
                    at: from
                )
                .FlyTo(lanes.PlaceOf(playerIndex), i * 2);
        yield return lanes.AnimateScoreChange(ranking, playerIndex, oldScore, score);
    }

    void OnCompletePlayerPresent()
    {
        Object.Get<FastForwardOnPress>()?.Remove();
        LoadingManager.instance.HideFake(this);
        isUpToDate = loadedData;
        if (!IsEndSeason())
        {
            if (IsRoadComplete)
                PointAtNext();
            return;
        }
        if (!loadedData)
            ShowNextButton(true);
        else if (!FoodtruckProgressController.instance.IsConfirmEndEventAnim())
        {
            StartRoutine(EndWeekEventSecuence());
            return;
        }
        else
        {
            lanes.UpdateAllTrucksData(Server.LoadedRanking);
            lanes.SetFirstCarToFinal();
        }
        HideControls(0);
        PointAtNext();
    }

    /// <summary>
    /// Shows the button that starts the next road or race, and points at it. First hands out all gifts that are still
    /// waiting on the road, because starting a new one would delete them.
    /// </summary>
    void PointAtNext()
    {
        reset_road_btn_enable.Active = true;
        RewardTrackUIManager.instance.ClaimAllInProgressAll(() => reset_road_hand?.Active = true);
    }

    void HideControls(float seconds)
    {
        ui_cg.GetRequired<Group>().Interactable = false;
        ui_cg.FadeTo(0, seconds);
    }

    /// <summary>
    /// Shows the leader crossing the finish line, then the winners. If the player has won, they get the cup.
    /// </summary>
    IEnumerator<object?> EndWeekEventSecuence()
    {
        LoadingManager.instance.ShowFake(this);
        HideControls(.5f);
        reset_road_btn_enable.Active = false;
        var fastForward = Object.Add<FastForwardOnPress>();
        yield return lanes.EndEventSequence();
        fastForward.Remove();
        // A player who was here when the race ended hasn't loaded the winners and the prize yet.
        bool? hasLoadedWinners = null;
        Server.LoadWinners((success, _) => hasLoadedWinners = success);
        yield return Wait.Until(() => hasLoadedWinners is not null);
        LoadingManager.instance.HideFake(this);
        yield return ShowWinners();
        yield return Wait.Seconds(.2f);
        if (Server.LoadedPrize.HasPrize)
            yield return HandOutPrize();
        else
            SaveRaceSeen(isPaid: hasLoadedWinners == true);
        PointAtNext();
    }

    /// <summary>Shows the winners, and waits until the player has closed the popup.</summary>
    static IEnumerator<object?> ShowWinners()
    {
        var isClosed = false;
        PopupManager.instance.ShowPopup(
            PopupId.WinnersFoodtruck,
            popup =>
            {
                if (popup?.Get<PopupFoodtruckWinners>() is { } winners)
                    winners.OnCloseEvent += () => isClosed = true;
                else
                    isClosed = true;
            }
        );
        yield return Wait.Until(() => isClosed);
    }

    /// <summary>
    /// Claims the player's prize. If there is something to show, waits until the player has taken it.
    /// </summary>
    static IEnumerator<object?> HandOutPrize()
    {
        var isAnswered = false;
        var isPaid = false;
        var isClaimed = true;
        LoadingManager.instance.ShowLoading();
        Server.ClaimPrize(
            (success, rank, _) =>
            {
                LoadingManager.instance.HideLoading();
                isAnswered = true;
                isPaid = success;
                if (!success)
                    return;
                isClaimed = rank != 1;
                if (!isClaimed)
                    ClaimPrizeWon(() => isClaimed = true);
                Server.PrizePaid();
            }
        );
        yield return Wait.Until(() => isAnswered);
        SaveRaceSeen(isPaid);
        yield return Wait.Until(() => isClaimed);
    }

    /// <param name="isPaid">
    /// If false, the cup couldn't be handed out, so the end of the race is shown again on the next visit.
    /// </param>
    static void SaveRaceSeen(bool isPaid)
    {
        if (isPaid)
            FoodtruckProgressController.instance.ConfirmEndEventAnim();
        SaveManager.instance.Save(saveCloud: false, "truck-race-seen");
    }

    /// <summary>
    /// Gives the player the tour's cup and free turns at the capsule machine, then shows the shelf where the cup now
    /// stands.
    /// </summary>
    static void ClaimPrizeWon(Action onTaken)
    {
        List<Prize> prizes = [new PopupClaimGachaSpinPrize(GameConfigFoodtruck.GetPriceWinPlayer())];
        if (FoodtruckTrophyManager.instance.GetTrophi(Server.LoadedPrize.EventWinnerId) is { } trophy)
            prizes.Add(new TrophyPrize(trophy));
        PopupClaimPrize.CreateSequence(
            new()
            {
                loc_title = "ftr_cup_won",
                has_minigame_chest = true,
                MinigameChestType = 1,
                Prizes = prizes,
            },
            () =>
                PopupManager.instance.ShowPopup(
                    PopupId.FoodtruckTrophyRoom,
                    popup =>
                    {
                        if (popup?.Get<PopupTrophyRoom>() is { } trophyRoom)
                            trophyRoom.OnCloseEvent += onTaken;
                        else
                            onTaken();
                    }
                )
        );
    }
}
