namespace Kettlorum.Game.Start;

/// <summary>Maps each id to its popup, and lists the popups that are kept loaded. To add a popup, add a row.</summary>
public static class PopupTemplates
{
    /// <summary>
    /// Creates new objects on each call, because each of them caches its loaded template, and several games can run in
    /// one process.
    /// </summary>
    public static IReadOnlyList<PopupManager.PopupDTO> All =>
        [
            Of<PopupDayFailed>(PopupId.DayFailed),
            Of<PopupDayCompleted>(PopupId.DayCompleted),
            Of<PopupSettingsGame>(PopupId.SettingsGame),
            Of<PopupSettings>(PopupId.Settings),
            Of<PopupTryApp>(PopupId.TryApp),
            Of<PopupExitApp>(PopupId.ExitApp),
            Of<PopupRestartApp>(PopupId.RestartApp),
            Of<PopupTos>(PopupId.TOS),
            Of<PopupNewVersion>(PopupId.NewVersion),
            Of<PopupSettingsGameVS>(PopupId.SettingsGameVS),
            Of<PopupMessage>(PopupId.Message),
            Of<PopupReworkUpdate>(PopupId.ReworkUpdate),
            Of<PopupConfirmAction>(PopupId.ConfirmAction),
            Of<PopupConfirmSpend>(PopupId.ConfirmSpend),
            Of<PopupDayTimeByGems>(PopupId.TimeByGems),
            Of<PopupCloudLogin>(PopupId.CloudLogin),
            Of<PopupLoginChoose>(PopupId.LoginChoose),
            Of<PopupResetProgress>(PopupId.ResetProgress),
            Of<PopupClaimPrize>(PopupId.ClaimPrize),
            new(PopupId.GlobalEventWelcome, SeasonWelcomes.Build),
            Of<PopupOfferOutfitEvent>(PopupId.LocalEvent),
            Of<PopupGachaDailyBonus>(PopupId.GachaDailyBonus),
            Of<PopupGachaGame>(PopupId.GachaGame),
            Of<PopupGachaClaimPrize>(PopupId.ClaimGacha),
            Of<PopupCongrats>(PopupId.Congrats),
            Of<PopupSupplies>(PopupId.PopupSupplies),
            Of<PopupClaimPrizePack>(PopupId.ClaimPrizePack),
            Of<PopupClaimPrizeMessage>(PopupId.ClaimPrizeWithMessage),
            Of<PopupClaimSpecies>(PopupId.ClaimSpecies),
            Of<PopupShop>(PopupId.Shop),
            Of<PopupShopPacks>(PopupId.ShopPacks),
            Of<PopupVipPass>(PopupId.PopupVipPass),
            Of<PopupRemoveAds>(PopupId.PopupRemoveAds),
            Of<PopupRewardGems>(PopupId.PopupRewardGems),
            Of<PopupRewardSupplies>(PopupId.RewardSupplies),
            Of<PopupRewardDoubleChest>(PopupId.RewardDoubleChest),
            Of<PopupRewardMoreLives>(PopupId.RewardLife),
            Of<PopupRewardMoreTime>(PopupId.RewardMoreTime),
            Of<PopupRewardBoostSkill>(PopupId.RewardBoostSkill),
            Of<PopupStarterPack>(PopupId.PopupStarterPack),
            Of<PopupGenericPack>(PopupId.PopupGenericPacks),
            Of<PopupBonusPack>(PopupId.OfferPack3),
            Of<PopupGlobalEventPack>(PopupId.GlobalEventPack),
            Of<PopupGlobalEventOffer>(PopupId.GlobalEventOffer),
            Of<PopupOfferBoostSkills>(PopupId.OfferBoostSkills),
            Of<PopupBlackFriday>(PopupId.BlackFridayPack),
            Of<PopupExtraOffer>(PopupId.ExtraOfferPack),
            Of<PopupDideruChestPreview>(PopupId.DideruChestPreview),
            Of<PopupOfferItem>(PopupId.OfferItem),
            Of<PopupOfferPack>(PopupId.OfferPack),
            Of<PopupOfferPack2>(PopupId.OfferPack2),
            Of<PopupOfferOutfit>(PopupId.OfferOutfit),
            Of<PopupOfferMaxBeauty>(PopupId.OfferMaxBeauty),
            Of<PopupCupboard>(PopupId.Cupboard),
            Of<PopupItemDescription>(PopupId.ItemDescription),
            Of<PopupOutfitDescription>(PopupId.OutfitDescription),
            Of<PopupOutfitSkillsDescription>(PopupId.OutfitSkillsPreview),
            Of<PopupRecipes>(PopupId.Recipes),
            Of<PopupBrief>(PopupId.Brief),
            Of<PopupMemoryGame>(PopupId.MemoryGame),
            Of<PopupBrief>(PopupId.SpecialBrief),
            Of<PopupBmWinners>(PopupId.BmTournamentWinners),
            Of<PopupBmChestPreview>(PopupId.BmTournamentChestPreview),
            Of<PopupExchangeBuy>(PopupId.PopupExchangeGems),
            Of<PopupBriefRTF>(PopupId.BriefRTF),
            Of<PopupDayCompletedRTF>(PopupId.DayCompletedRTF),
            Of<PopupDayFailedRTF>(PopupId.DayFailedRTF),
            Of<PopupBriefFoodtruck>(PopupId.BriefFoodtruck),
            Of<PopupRulesFTR>(PopupId.RulesNormalFoodtruck),
            Of<PopupRulesFTR>(PopupId.RulesRoadFoodtruck),
            Of<PopupDayCompletedFoodtruck>(PopupId.DayCompletedFoodtruck),
            Of<PopupDayFailedFoodtruck>(PopupId.DayFailedFoodtruck),
            Of<PopupGoldenPassFoodtruck>(PopupId.GoldenRoadFoodtruck),
            Of<PopupEnergyFTR>(PopupId.EnergyPacksFoodtruck),
            Of<PopupLoseEnergyConfirm>(PopupId.PopupLoseEnergyConfirm),
            Of<PopupEndEventFoodtruck>(PopupId.EndEventFoodtruck),
            Of<PopupFoodtruckWinners>(PopupId.WinnersFoodtruck),
            Of<PopupTrophyRoom>(PopupId.FoodtruckTrophyRoom),
            Of<PopupBillboard>(PopupId.Billboard),
            Of<PopupRateApp2>(PopupId.RateApp),
            Of<PopupReferalInvite>(PopupId.ReferalInvite),
        ];

    public static IReadOnlyList<PopupId> OnMaps { get; } =
    [PopupId.Settings, PopupId.Message, PopupId.Brief, PopupId.ClaimPrize, PopupId.Shop];
    public static IReadOnlyList<PopupId> InDays { get; } =
    [
        PopupId.DayCompleted,
        PopupId.DayFailed,
        PopupId.TimeByGems,
        PopupId.SettingsGame,
        PopupId.SettingsGameVS,
        PopupId.Recipes,
        PopupId.Message,
    ];

    /// <summary>
    /// Returns the row for a popup that builds its contents when it starts. By then, the code that opened it has set
    /// its data.
    /// </summary>
    static PopupManager.PopupDTO Of<T>(PopupId id)
        where T : UiPopup, new() => new(id, root => root.Add(new T { id = id }));
}
