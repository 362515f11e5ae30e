namespace Kettlorum.Game;

/// <summary>The money that the present day asks for, the lowest sum first.</summary>
public static class DayTargets
{
    public static int[] Current()
    {
        if (GameConfigFoodtruck.IsFoodtruck()) return [LevelManagerFoodtruck.instance.GetLevel(-1).level_data.t_coins];
        if (LevelManager.instance.GetStage() is not { } cafe) return [];
        return cafe.Day < GameConfig.RTF_LEVEL_OFFSET
            ? [.. cafe.GetLevel(-1)?.GetTargets().Select(static target => target.target_score) ?? []]
            : RTFLevelManager.instance.GetStage(StageId.None)?.GetLevel(-1) is { } day ? [day.t_coins] : [];
    }
}
