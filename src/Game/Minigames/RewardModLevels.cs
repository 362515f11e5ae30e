namespace Kettlorum.Game;

/// <summary>What a season or a mini-game adds to the reward of a day. So far nothing, and it is not seen.</summary>
public sealed class RewardModLevels : Component
{
    /// <param name="aditionalCondition">Whether this day may have one at all.</param>
    public void ForceCheckActive(bool aditionalCondition) { }

    /// <summary>Pays it, when there is one.</summary>
    public void ClaimReward(string tag) { }
}
