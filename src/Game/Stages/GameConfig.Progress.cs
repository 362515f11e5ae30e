namespace Kettlorum.Game.Core;

/// <summary>What the player has unlocked by winning days in the first cafe.</summary>
public static partial class GameConfig
{
    static readonly PerGame<bool> isComicOver = new(static () => false);

    /// <summary>True once the opening comic is over. From then on, the player can't go back to it.</summary>
    public static bool NO_BACK
    {
        get => isComicOver.Value;
        set => isComicOver.Value = value;
    }

    /// <summary>The last day that the player has unlocked in the first cafe.</summary>
    internal static int Progress => Cafe(StageId.Usa).DayBest;

    static LevelManager.StageDTO Cafe(StageId stage_id) =>
        LevelManager.instance.GetStage(stage_id)
        ?? throw new InvalidOperationException($"stages.json doesn't list cafe {stage_id}.");

    public static bool ThresholdShowButtonBack() => Unlocks.WayBack.IsOpen || !NO_BACK;

    public static bool ThresholdShowButtonRate() => Unlocks.Rating.IsOpen;

    /// <summary>
    /// Returns true if popups can open by themselves. They don't while the player is still learning in the first cafe.
    /// </summary>
    public static bool AllowsUnrequestedPopups() => Progress > NumberUtils.TryParse(Remote("visitors_from_day"), 0);

    /// <summary>
    /// The minimum number of evenings between two popups that open by themselves. An evening is a day on which the game
    /// was played: see <see cref="EveningManager"/>.
    /// </summary>
    internal static int EveningsBetweenPopups => NumberUtils.TryParse(Remote("visitors_evenings"), 0);

    public static bool ThresholdRemindToSaveOnCloud() => Unlocks.CloudCopies.IsOpen;

    public static bool CanAvoidAllTutoRecipe() => Progress > 1;

    public static bool ThresholdCanOpenMiniGame() => Unlocks.Stall.IsOpen;

    /// <summary>
    /// Returns true if the skill shop is open. The lesson about it can open it before its usual day, and then it stays
    /// open.
    /// </summary>
    public static bool ThresholdCanOpenSkillShop() =>
        Unlocks.Skills.IsOpen || GuideManager.instance.IsVisto(GuideManager.GuideId.ShopSkill);

    public static bool ThresholdActiveResetProgress() =>
        Unlocks.StartingOver.IsOpen && Scenes.Current.Name == "StageMap";
}
