/*
 * Names the currencies and the prizes of the game in two enums whose values are numbered by
 * position.
 */
namespace Kettlorum.Game;

public static partial class EnumConfig
{
    /// <summary>Everything the wallet can hold.</summary>
    public enum CurrencyId
    {
        /// <summary>
        /// Coins is 0 and GachaSpin 10; a name inserted earlier shifts all later numbers, so new
        /// ones go last.
        /// </summary>
        Coins, Gems, Ingredients, Nails, Tickets, TokenXmas20, TokenAprils20, TokenValentine20, TokenHall20, TokenAF22, GachaSpin,
        Spices, StageVoucher, Powerups, VoucherRework, TicketsDecos, IngredientsUnlimit, TokenMiniGameHall, TokenMiniGameXmas,
        TokenMiniGame, CoinsFTR, EnergyFTR, FuelFTR, KeyVal26,
    }

    /// <summary>What a rewarded advert or a claim hands out.</summary>
    public enum PrizeId
    {
        /// <summary>
        /// NotUsed holds number 4; without it, RewardMoreTime would drop from 5 to 4.
        /// </summary>
        LoginFb, RewardAdsGems, RewardAdsIngredients, RewardAdsDoubleChest, NotUsed, RewardMoreTime, RewardBoostSkill, RewardFukubukuro,
        RewardGachaSpin, RewardGachaX2, RewardDemandGems, RewardDemandIngredients, RewardMinigameMoreLives, RewardAdsCoins,
        RewardAdsNails, RewardFuelCoinsFTR,
    }
}
