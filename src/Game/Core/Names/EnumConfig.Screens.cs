namespace Kettlorum.Game.Core;

public static partial class EnumConfig
{
    /// <summary>Every popup. The number 76 has never been used.</summary>
    /// <remarks>
    /// <see cref="PopupTemplates"/> lists the window of each id. Some names are misleading: LocalEvent is the birthday
    /// of a cafe, GlobalEvent a season, TimeByGems more time for a day that was nearly won, Congrats the last day of a
    /// cafe, DideruChestPreview a lucky bag, Billboard the town's newspaper, and BmTournament a season of duels.
    /// OfferPack and OfferPack2 sell two packs each, the latter only for some hours, and OfferPack3 sells one. These
    /// ids have no window: LoginFb, ClaimCurrency, SelectChar, Fake, Tweet, CrossPromotion, Event, FakeWithLogo,
    /// EventWelcome, OutfitSkillsUpgrade, ShareScreenshot and PopupEnergyFoodtruck.
    /// </remarks>
    public enum PopupId
    {
        DayFailed,
        LoginFb,
        Shop,
        ClaimCurrency,
        DayCompleted,
        SettingsGame,
        Settings,
        SelectChar,
        RateApp,
        Brief,
        Loading,
        Fake,
        OfferPack,
        Congrats,
        RewardSupplies,
        TryApp,
        ExitApp,
        Tweet,
        Recipes,
        RewardLife,
        CrossPromotion,
        ConfirmSpend,
        Event,
        RewardDoubleChest,
        RewardMoreTime,
        OfferItem,
        OfferOutfit,
        OfferBoostSkills,
        OfferMaxBeauty,
        ClaimPrize,
        FakeWithLogo,
        RestartApp,
        ConfirmAction,
        EventWelcome,
        TOS,
        NewVersion,
        GlobalEventWelcome,
        RewardBoostSkill,
        OfferPack2,
        SettingsGameVS,
        Cupboard,
        CloudLogin,
        MemoryGame,
        ItemDescription,
        OutfitDescription,
        ClaimSpecies,
        BmTournamentWinners,
        ClaimPrizeWithMessage,
        OutfitSkillsPreview,
        OutfitSkillsUpgrade,
        Message,
        ReferalInvite,
        BmTournamentChestPreview,
        ClaimPrizePack,
        DideruChestPreview,
        GachaDailyBonus,
        GachaGame,
        PopupRewardGems,
        OfferPack3,
        LoginChoose,
        LocalEvent,
        BlackFridayPack,
        ShareScreenshot,
        Billboard,
        GlobalEventPack,
        ClaimGacha,
        ExtraOfferPack,
        BriefRTF,
        DayCompletedRTF,
        DayFailedRTF,
        ReworkUpdate,
        PopupRemoveAds,
        SpecialBrief,
        GlobalEventOffer,
        TimeByGems,
        PopupExchangeGems,
        PokerMiniGame = 77,
        PopupSupplies,
        PopupStarterPack,
        ShopPacks,
        PopupGenericPacks,
        PopupVipPass,
        BriefFoodtruck,
        DayCompletedFoodtruck,
        DayFailedFoodtruck,
        PopupEnergyFoodtruck,
        PopupLoseEnergyConfirm,
        EndEventFoodtruck,
        GoldenRoadFoodtruck,
        WinnersFoodtruck,
        EnergyPacksFoodtruck,
        RulesNormalFoodtruck,
        RulesRoadFoodtruck,
        ResetProgress,
        FoodtruckTrophyRoom,
    }

    /// <summary>What can open by itself between two screens.</summary>
    public enum InterstitialId
    {
        RateApp,
        InterstitialAd,
        TryApp,
        Tweet,
        CrossPromotion,
        OfferMaxBeauty,
        OfferBoostSkills,
        OfferOutfit,
        InterstitialAdBM,
    }

    /// <summary>The tabs of the corner shop.</summary>
    public enum ShopPacksCategory
    {
        None,
        Main,
        Packs,
        Coins,
    }

    /// <summary>The tabs of the achievements book.</summary>
    public enum BookCategory
    {
        None,
        Main,
        Achievements,
        Stages,
    }

    /// <summary>Moments that the player can share with friends as a picture.</summary>
    public enum ShareId
    {
        DayComplete,
        CompleteStage,
        CompleteStars,
        NewRecipe,
        BmWin,
        BmPodium,
        DecoScene,
    }

    /// <summary>Our own games, which advertise each other.</summary>
    public enum CrossPromotionId
    {
        Kettlorum,
        Marquelle,
    }
}
