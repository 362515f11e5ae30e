namespace Kettlorum.Game.Minigames;

/// <summary>The prizes of the garden, as read from content/minigames/garden.json.</summary>
/// <param name="PrizeSlots">The prizes for full baskets, in order. The last one ends the garden.</param>
/// <param name="PrizeItemsHide">The prizes for finding a flower, one for each place in the basket.</param>
/// <param name="MiniRewards">How many boxes of a garden hide a small prize.</param>
/// <param name="PrizeMiniRewards">The small prizes, from which one is chosen at random for each of these boxes.</param>
/// <param name="TokensForGem">How many tokens one gem buys when the player has too few.</param>
sealed record GardenTable(
    MiniGameProgressBarRewardDTO[] PrizeSlots,
    MiniGameProgressBarRewardDTO[] PrizeItemsHide,
    int MiniRewards,
    MiniGameProgressBarRewardDTO[] PrizeMiniRewards,
    int TokensForGem
)
{
    internal static GardenTable Read() => Content.Table<GardenTable>("minigames/garden.json");
}
