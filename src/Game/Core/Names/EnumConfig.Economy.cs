namespace Kettlorum.Game.Core;

public static partial class EnumConfig
{
    /// <summary>Everything the wallet can hold, and what prizes call by the same names.</summary>
    public enum CurrencyId
    {
        Coins,
        Gems,

        /// <summary>The baskets that a day costs. What one cooks with is <see cref="Spices"/>.</summary>
        Ingredients,

        /// <summary>What duels pay, and their shop takes.</summary>
        Nails,

        /// <summary>For a duel.</summary>
        Tickets,

        // Of seasons long ago. Some players still have them.
        TokenXmas20,
        TokenAprils20,
        TokenValentine20,
        TokenHall20,

        /// <summary>What every season pays, under its own name and picture.</summary>
        TokenAF22,

        /// <summary>A turn of the capsule machine. Never in the wallet: <see cref="GachaManager"/> keeps them.</summary>
        GachaSpin,

        /// <summary>Of the cupboard. Elsewhere they are called species, or ingredients. <see cref="IngredientManager"/> keeps them.</summary>
        Spices,

        /// <summary>Opens a cafe while the long table stands.</summary>
        StageVoucher,

        /// <summary>Of any kind. <see cref="PowerUpManager"/> keeps them.</summary>
        Powerups,

        /// <summary>Pays for a better machine. <see cref="VoucherManager"/> keeps them.</summary>
        VoucherRework,

        /// <summary>For decorations.</summary>
        TicketsDecos,

        /// <summary>Time in which days cost no baskets.</summary>
        IngredientsUnlimit,

        /// <summary>Of the memory game.</summary>
        TokenMiniGameHall,

        /// <summary>Of the poker game.</summary>
        TokenMiniGameXmas,

        /// <summary>Of all other games at the stall.</summary>
        TokenMiniGame,

        /// <summary>The food truck's money.</summary>
        CoinsFTR,

        /// <summary>What a day on the truck costs.</summary>
        EnergyFTR,

        /// <summary>Won on the truck. Its endless zone burns it.</summary>
        FuelFTR,

        /// <summary>The golden key.</summary>
        KeyVal26,
    }

    /// <summary>What a rewarded advert or a claim hands out. A fukubukuro is a lucky bag; Demand is what the player asks for when he is short of something.</summary>
    public enum PrizeId
    {
        LoginFb,
        RewardAdsGems,
        RewardAdsIngredients,
        RewardAdsDoubleChest,
        NotUsed,
        RewardMoreTime,
        RewardBoostSkill,
        RewardFukubukuro,
        RewardGachaSpin,
        RewardGachaX2,
        RewardDemandGems,
        RewardDemandIngredients,
        RewardMinigameMoreLives,
        RewardAdsCoins,
        RewardAdsNails,
        RewardFuelCoinsFTR,
    }
}
