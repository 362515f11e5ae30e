namespace Kettlorum.Game.Core;

public static partial class EnumConfig
{
    /// <summary>Everything that the wallet can hold, and other things that are won or sold in the same way.</summary>
    public enum CurrencyId
    {
        Coins,
        Gems,

        /// <summary>
        /// The baskets that a day costs. Not to be confused with <see cref="Spices"/>, which are used for cooking.
        /// </summary>
        Ingredients,

        /// <summary>Won in duels, and spent in the shop on the duel screens.</summary>
        Nails,

        /// <summary>Pays for a duel.</summary>
        Tickets,

        // Currencies of past seasons. Some players still have them.
        TokenXmas20,
        TokenAprils20,
        TokenValentine20,
        TokenHall20,

        /// <summary>The currency of the current season. Each season gives it another name and picture.</summary>
        TokenAF22,

        /// <summary>
        /// A turn of the capsule machine. It's never in the wallet, but in <see cref="GachaManager"/>.
        /// </summary>
        GachaSpin,

        /// <summary>
        /// The spices in the cupboard, which are also called species or ingredients elsewhere. <see
        /// cref="IngredientManager"/> keeps them.
        /// </summary>
        Spices,

        /// <summary>Opens a cafe during the "long table" event, in which three cafes celebrate together.</summary>
        StageVoucher,

        /// <summary>Power-ups of any kind. <see cref="PowerUpManager"/> keeps them.</summary>
        Powerups,

        /// <summary>Pays for the upgrade of a machine. <see cref="VoucherManager"/> keeps them.</summary>
        VoucherRework,

        /// <summary>Pays for decorations.</summary>
        TicketsDecos,

        /// <summary>Time during which days cost no baskets.</summary>
        IngredientsUnlimit,

        /// <summary>Pays for the memory game.</summary>
        TokenMiniGameHall,

        /// <summary>Pays for the poker game.</summary>
        TokenMiniGameXmas,

        /// <summary>Pays for all other minigames at the stall.</summary>
        TokenMiniGame,

        /// <summary>The food truck's money.</summary>
        CoinsFTR,

        /// <summary>Pays for a day on the food truck.</summary>
        EnergyFTR,

        /// <summary>Won on the food truck, and used up in the race between the trucks.</summary>
        FuelFTR,

        /// <summary>The golden key, which opens a cafe during the Valentine event.</summary>
        KeyVal26,
    }

    /// <summary>
    /// Rewards for watching an advert or claiming a prize. A Fukubukuro is a lucky bag, and the Demand rewards are
    /// offered to a player who can't afford something.
    /// </summary>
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
