namespace Kettlorum.Game.Minigames;

/// <summary>What the garden hides: content/minigames/garden.json.</summary>
/// <param name="PrizeSlots">One for each full basket. The last one ends the garden.</param>
/// <param name="PrizeItemsHide">One for each place in the basket.</param>
/// <param name="MiniRewards">How many boxes of a garden hide a small prize.</param>
/// <param name="PrizeMiniRewards">Those.</param>
/// <param name="TokensForGem">Offered to somebody who has none.</param>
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
