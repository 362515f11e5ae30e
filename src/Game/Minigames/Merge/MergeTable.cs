using static Kettlorum.Game.Minigames.MergeGameManager;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// The settings of the merge game, as read from content/minigames/merge.json. Its products, generators and board have
/// files of their own.
/// </summary>
/// <param name="versionGame">If this number is changed, the game is reset for all players.</param>
/// <param name="initTarget">How many hearts the player needs for the first prize.</param>
/// <param name="imcrementedValue">
/// How many more hearts the player needs for each prize than for the one before it.
/// </param>
/// <param name="prizeSlots">The prizes that hearts win, in order.</param>
/// <param name="fixed_orders">The first order of each guest.</param>
/// <param name="slots">The guests, and what they order after their first order.</param>
/// <param name="exchangePacks">Packs of tokens that the player can buy with gems.</param>
/// <param name="bubbleItems_prob">
/// How likely it is that a merge leaves a bubble behind, by the tier of the new product.
/// </param>
/// <param name="suppliesItems_prob">
/// How likely it is that a merge leaves nothing behind, by the tier of the new product. The name is misleading.
/// </param>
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
    /// <param name="index">The index under which the guest's order is saved.</param>
    /// <param name="rows">How many different products the guest may order at once.</param>
    /// <param name="tier_avialable">The tiers of the products that the guest may order.</param>
    /// <param name="tier_chance">How likely each tier is.</param>
    /// <param name="rangeXP">How many hearts a whole order is worth.</param>
    internal sealed record Slot(
        int index,
        int rows,
        List<TierId> tier_avialable,
        List<MergeOrderSlot.TierChance> tier_chance,
        RangedInt rangeXP
    );

    /// <param name="price">The price in gems.</param>
    /// <param name="reward">The number of tokens.</param>
    /// <param name="thumbPack">The picture of the pack: a path below content/art.</param>
    /// <param name="thumbToken">The picture of a token: a path below content/art.</param>
    /// <param name="offerValue">How much cheaper a token is than in the smallest pack, as a fraction.</param>
    /// <param name="isBigPrice">True for the best offer.</param>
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
