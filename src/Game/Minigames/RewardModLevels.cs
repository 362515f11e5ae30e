namespace Kettlorum.Game;

/// <summary>What a season or a mini-game adds to the reward of a day. So far nothing, and it is not seen.</summary>
public sealed class RewardModLevels : Component
{
    /// <summary>The first cafe has enough to explain.</summary>
    const int LastDayWithout = 10;

    internal static bool MayComeOn(LevelManager.StageDTO cafe, int day) => cafe.stage_id != StageId.Usa || day > LastDayWithout;

    /// <param name="aditionalCondition">Whether this day may have one at all.</param>
    public void ForceCheckActive(bool aditionalCondition) { }

    /// <summary>Pays it, when there is one.</summary>
    public void ClaimReward(string tag) { }
}
