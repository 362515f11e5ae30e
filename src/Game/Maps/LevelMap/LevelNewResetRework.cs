namespace Kettlorum.Game.Maps;

/// <summary>Applies the player's decision about their progress in a redesigned cafe.</summary>
public sealed class LevelNewResetRework : OnePerScene<LevelNewResetRework>
{
    /// <param name="ResetProgress">If true, the cafe is started over.</param>
    public void OnConfirmNewSeason(bool ResetProgress)
    {
        if (LevelManager.instance.GetStage() is not { } cafe || !cafe.IsNewRework())
            return;
        if (ResetProgress)
            ScreenLevelMap.instance.MapWorld.ResetLevels(cafe.DayBest);
        cafe.ResetNewRework(ResetProgress);
        ButtonCupboard.instance?.RefreshLock();
        ScreenLevelMap.instance.Object.GetInChildren<BmEnterButton>()?.RefreshLock();
    }
}
