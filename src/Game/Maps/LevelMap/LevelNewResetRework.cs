namespace Kettlorum.Game.Maps;

/// <summary>Does what the player has decided about his days in a rebuilt cafe.</summary>
public sealed class LevelNewResetRework : OnePerScene<LevelNewResetRework>
{
    /// <param name="ResetProgress">He begins again there.</param>
    public void OnConfirmNewSeason(bool ResetProgress)
    {
        if (LevelManager.instance.GetStage() is not { } cafe || !cafe.IsNewRework())
            return;
        if (ResetProgress)
            ScreenLevelMap.instance.MapWorld.ResetLevels(cafe.DayBest);
        cafe.ResetNewRework(ResetProgress);
        ButtonCupboard.instance?.RefreshLock();
        ScreenLevelMap.instance.Object.Below<BmEnterButton>()?.RefreshLock();
    }
}
