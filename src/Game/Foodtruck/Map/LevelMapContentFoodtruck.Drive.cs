namespace Kettlorum.Game.Foodtruck;

/// <remarks>
/// Shows that a day was won. Its stop turns golden, its gifts are handed out, and the truck drives to the next stop.
/// After the last day, it drives up to the Milky Way, where the race takes place.
/// </remarks>
public sealed partial class LevelMapContentFoodtruck
{
    /// <summary>Called when the curtain has opened. Returns true if there is something to show.</summary>
    public bool OnPlayerEntranceToLevel()
    {
        if (isNewLevel)
            StartRoutine(RunLevelWonSequence());
        return isNewLevel;
    }

    IEnumerator<object?> RunLevelWonSequence()
    {
        var world = LevelMapWorldFoodtruck.instance!;
        var day = Road.DayBest;
        world.BlockClicks(true);
        yield return Wait.Seconds(.25f);
        levelButtons[day - 1].SetComplete();
        yield return Wait.Seconds(.5f);

        RewardTrackUIManager.instance.LevelCompleted(day);
        var isDone = false;
        RewardTrackUIManager.instance.ClaimAllInProgressAll(() => isDone = true);
        yield return Wait.Until(() => isDone);

        var hurry = Object.Add<FastForwardOnPress>();
        ScrollToLevelCentered(Math.Min(day, LastDay), animate: true, FoodtruckCarMarker.DriveSeconds);
        yield return truckMarker.BeginAdvance();
        if (levelButtons.TryGetValue(day, out var next))
            next.SetCurrent();

        if (!ConnectionManager.instance.IsConnected)
            ConnectionManager.instance.ShowLostConnection();
        else if (day > LastDay)
            yield return DriveThroughToll();
        else if (FoodtruckManager.IsNewSeason())
            CloudTransition.instance.StartNextSceneCloudTransition();
        hurry.Remove();
        world.BlockClicks(false);
    }

    IEnumerator<object?> DriveThroughToll()
    {
        tollObject.Open();
        SoundManager.instance.PlayFx("digging-val-revel-prize");
        yield return truckMarker.FinishAdvanceToNextScene();
        CloudTransition.instance.StartNextSceneCloudTransition();
    }
}
