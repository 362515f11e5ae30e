namespace Kettlorum.Game.Core;

public static partial class EnumConfig
{
    /// <summary>Every popup. Number 76 was never used.</summary>
    /// <remarks>
    /// <see cref="PopupTemplates"/> says which window is behind a name. Some names mislead: LocalEvent is a cafe's birthday, GlobalEvent a season, TimeByGems more
    /// time for a day that was nearly won, Congrats the last day of a cafe, DideruChestPreview a lucky bag, Billboard the town's paper, BmTournament a season of
    /// duels. OfferPack and OfferPack2 sell two baskets, the second for some hours only, OfferPack3 one. No window is behind LoginFb, ClaimCurrency, SelectChar,
    /// Fake, Tweet, CrossPromotion, Event, FakeWithLogo, EventWelcome, OutfitSkillsUpgrade, ShareScreenshot and PopupEnergyFoodtruck.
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

    /// <summary>What may show itself between two screens.</summary>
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

    /// <summary>The tabs of the packs store.</summary>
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

    /// <summary>Moments worth a picture for friends.</summary>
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

    /// <summary>Our own games.</summary>
    public enum CrossPromotionId
    {
        Kettlorum,
        Marquelle,
    }
}
