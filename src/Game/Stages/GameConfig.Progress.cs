namespace Kettlorum.Game.Core;

/// <summary>What the player is ready for, by the days he has won in the first cafe.</summary>
public static partial class GameConfig
{
    static readonly PerGame<bool> isComicOver = new(static () => false);

    /// <summary>The comic has been told to its end, so there is no way back to it.</summary>
    public static bool NO_BACK
    {
        get => isComicOver.Value;
        set => isComicOver.Value = value;
    }

    /// <summary>The best day in the first cafe.</summary>
    internal static int Progress => Cafe(StageId.Usa).DayBest;

    static LevelManager.StageDTO Cafe(StageId stage_id) =>
        LevelManager.instance.GetStage(stage_id)
        ?? throw new InvalidOperationException($"The catalogue of cafes has no {stage_id}.");

    public static bool ThresholdShowButtonBack() => Unlocks.WayBack.IsOpen || !NO_BACK;

    public static bool ThresholdShowButtonRate() => Unlocks.Rating.IsOpen;

    /// <summary>Whoever is learning his first cafe is left in peace.</summary>
    public static bool ThresholdVisitors() => Progress > NumberUtils.TryParse(Remote("visitors_from_day"), 0);

    /// <summary>How many evenings pass from one window that opens by itself to the next.</summary>
    internal static int EveningsBetweenVisitors => NumberUtils.TryParse(Remote("visitors_evenings"), 0);

    public static bool ThresholdRemindToSaveOnCloud() => Unlocks.CloudCopies.IsOpen;

    public static bool CanAvoidAllTutoRecipe() => Progress > 1;

    public static bool ThresholdCanOpenMiniGame() => Unlocks.Stall.IsOpen;

    /// <summary>Before its day, the guide opens the shop once, and from then on it is open.</summary>
    public static bool ThresholdCanOpenSkillShop() =>
        Unlocks.Skills.IsOpen || GuideManager.instance.IsVisto(GuideManager.GuideId.ShopSkill);

    public static bool ThresholdActiveResetProgress() =>
        Unlocks.StartingOver.IsOpen && Scenes.Current.Name == "StageMap";
}
