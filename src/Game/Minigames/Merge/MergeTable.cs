using static Kettlorum.Game.Minigames.MergeGameManager;

namespace Kettlorum.Game.Minigames;

/// <summary>What a designer decides of the merge game beside its products, generators and board: content/minigames/merge.json.</summary>
/// <param name="versionGame">A greater one empties the board for everybody.</param>
/// <param name="initTarget">Hearts for the first prize.</param>
/// <param name="imcrementedValue">How much longer the way to each further prize is than the one before.</param>
/// <param name="prizeSlots">What hearts win, in order.</param>
/// <param name="fixed_orders">The first wish of each guest.</param>
/// <param name="slots">Where guests stand, and what they wish for later.</param>
/// <param name="exchangePacks">Tokens for gems.</param>
/// <param name="bubbleItems_prob">How often a merge leaves a bubble behind.</param>
/// <param name="suppliesItems_prob">How often it leaves nothing, whatever the name says.</param>
sealed record MergeTable(
    int versionGame,
    int initTarget,
    int imcrementedValue,
    List<MiniGameProgressBarRewardDTO> prizeSlots,
    List<OrderSave> fixed_orders,
    MergeTable.Slot[] slots,
    MergeTable.Pack[] exchangePacks,
    List<TierProb> bubbleItems_prob,
    List<TierProb> suppliesItems_prob
)
{
    /// <param name="index">By which its order is remembered.</param>
    /// <param name="rows">The most products that it asks for at once.</param>
    /// <param name="tier_avialable">Out of which tiers.</param>
    /// <param name="tier_chance">How often out of each.</param>
    /// <param name="rangeXP">Hearts for all of it.</param>
    internal sealed record Slot(
        int index,
        int rows,
        List<TierId> tier_avialable,
        List<MergeOrderSlot.TierChance> tier_chance,
        RangedInt rangeXP
    );

    /// <param name="price">In gems.</param>
    /// <param name="reward">In tokens.</param>
    /// <param name="thumbPack">Its picture, below content/art.</param>
    /// <param name="thumbToken">That of a token.</param>
    /// <param name="offerValue">How much cheaper it is than the smallest.</param>
    /// <param name="isBigPrice">The best of them.</param>
    internal sealed record Pack(
        CurrencySTO price,
        CurrencySTO reward,
        string thumbPack,
        string thumbToken,
        float offerValue,
        bool isBigPrice
    )
    {
        internal StructConfig.ExchangePacksDTO Offer =>
            new(price, reward, Pictures.Get(thumbPack), Pictures.Get(thumbToken), offerValue, isBigPrice);
    }

    internal static MergeTable Read() => Content.Read<MergeTable>("minigames/merge.json");

    internal static MergeProductCollection Products =>
        new() { name = "products", sets = Content.Table<List<MergeProductSets>>("minigames/merge_products.json") };

    internal static MergeGeneratorCollection Generators =>
        new()
        {
            name = "generators",
            sets = Content.Table<List<MergeGeneratorSets>>("minigames/merge_generators.json"),
        };

    internal static GridGroupData Board => Content.Read<GridGroupData>("minigames/merge_board.json");
}
