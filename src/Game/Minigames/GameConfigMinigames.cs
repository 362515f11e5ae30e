namespace Kettlorum.Game.Minigames;

/// <summary>Settings of the mini-games, such as how many tokens the player gets for a day or a duel.</summary>
public static class GameConfigMinigames
{
    const int DayCompleteReward = 5;
    const int DayAgainReward = 2;
    const int DayCompleteRTFReward = 7;
    const int PvpReward = 10;

    /// <summary>The directions from a cell of the merge board to its four neighbours.</summary>
    public static readonly IReadOnlyList<Vector2> BrokeBlockDir = [new(0, 1), new(1, 0), new(0, -1), new(-1, 0)];

    public static readonly IReadOnlyList<DateTime> TIMER_HW25_MINIGAME_EXPIRE = GameConfig.Season(
        "2025-10-03",
        "2025-10-31"
    );

    public static int GetRewardCompleteLevelMerge(RewardMinigameCD reward_id) =>
        reward_id switch
        {
            RewardMinigameCD.CompleteDay => DayCompleteReward,
            RewardMinigameCD.CompleteDayAgain => DayAgainReward,
            RewardMinigameCD.CompleteDayRTF => DayCompleteRTFReward,
            RewardMinigameCD.PVP => PvpReward,
            _ => 0,
        };
}
