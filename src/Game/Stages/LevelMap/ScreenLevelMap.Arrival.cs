using static Kettlorum.Game.GuideManager;
using static Kettlorum.Game.ShopWindow;

namespace Kettlorum.Game;

/// <remarks>
/// Who speaks to the player when he arrives: the notice of a rebuilt cafe, else a guide, else one of the <see cref="Visitors"/>. Whoever wants to try
/// the same day again is not spoken to.
/// </remarks>
public sealed partial class ScreenLevelMap
{
    static readonly GuideId[] guides =
    [
        GuideId.Decos_P1, GuideId.Decos_Reminder, GuideId.LevelNewSeason, GuideId.LevelBack, GuideId.CupboardRecipes, GuideId.BmUnlock,
        GuideId.RTFLevelMap, GuideId.RTFLevelMap_Short,
    ];

    /// <summary>Until the last new star has been counted. Before that, a popup would hide where it flies to.</summary>
    const float StarSeconds = 1.8f;

    bool has_guide, has_reset;

    public bool HasGuideOrReset => has_guide || has_reset;

    static SaveManager Saves => SaveManager.instance;
    static LevelManager.StageDTO Cafe => LevelManager.instance.GetStage() ?? throw new InvalidOperationException("The player is in no cafe.");

    void ChooseWhoSpeaks()
    {
        has_reset = Cafe.IsNewRework();
        has_guide = !has_reset && guides.Any(GuideManager.instance.TryGuide);
    }

    void OnCurtainOpen()
    {
        CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
        DayFee.GiveBack();
        if (has_reset)
        {
            PopupManager.instance.ShowPopup(PopupId.ReworkUpdate);
            LoadingManager.instance.HideFake();
        }
        else if (has_guide)
        {
            ResetFlags();
            GuideManager.instance.ShowGuideNow();
            MissionTrackerInGame.Report();
        }
        else if (LevelMapContent.instance.HasNewStars) After(StarSeconds, GreetWithoutGuide);
        else GreetWithoutGuide();
    }

    void GreetWithoutGuide()
    {
        if (InterstitialManager.instance.CanCall(InterstitialId.InterstitialAd) && AdsManager.instance.ShowInterstitial("LevelMap")) GameConfig.Interstitial_ads_view = true;
        else OnEndInterstitial();
    }

    /// <summary>The most important first. The shop has news after most days, so it comes last; an offer that is mentioned is not heard again for days.</summary>
    static Func<bool>[] Callers =>
    [
        PurchaseDemandManager.instance.CheckForFailedeRedeems, CheckCongrats, CheckShopLesson, CheckLocalEvent, MallerManager.instance.AutoShowStarterPack, AutoShowVipPass,
        MallerManager.instance.AutoShowGenericPack, MallerManager.instance.AutoShowInterPacks, MallerManager.instance.ShowGlobalEventPack, CheckBuyBoostSkills, CheckRateApp,
        CheckTryApp, CheckShop, CheckRecomendedUpgrade,
    ];

    void OnEndInterstitial()
    {
        Object.Below<BmEnterButton>()?.TempUnlock();
        if (!CheckRetryLevel()) Visitors.LetOneIn(Callers);
        LoadingManager.instance.HideFake();
        ResetFlags();
        MissionTrackerInGame.Report();
    }

    public static void ResetFlags()
    {
        Saves.IsRetryLevel = Saves.IsNextLevel = false;
        TrackingAnalManager.Instance.lastUpgrade = "";
    }

    /// <summary>The cafe's party begins with an invitation.</summary>
    static bool CheckLocalEvent() => LocalEventManager.instance.CanUnlock() && GuideManager.instance.IsVisto(GuideId.ShopSkill) && MallerManager.instance.ShowLocalEvent();

    static bool AutoShowVipPass() => Cafe.TempDayPlay >= 11 && MallerManager.instance.AutoShowVipPass();

    static bool CheckBuyBoostSkills() => InterstitialManager.instance.CanCall(InterstitialId.OfferBoostSkills) && MallerManager.instance.ShowSmartBoostSkills("MoveSpeed");

    /// <summary>The player wants to try the same day again.</summary>
    bool CheckRetryLevel()
    {
        if (!Saves.IsRetryLevel) return false;
        if (RTFLevelManager.instance.GetStage(StageId.None)?.GetLevel(Cafe.Day) is null) map_world.SelectLevel(Cafe.Day);
        else map_world.SelectRTFLevel(Cafe.Day);
        return true;
    }

    static bool CheckRateApp()
    {
        if (InterstitialManager.instance.IsFinish(InterstitialId.RateApp) || !NavigationManager.instance.CanRateApp || !Saves.IsNextLevel) return false;
        var isMilestone = Cafe is { stage_id: StageId.Usa, DayBest: 9 };
        if (!isMilestone)
        {
            if (!LevelManager.flag_openning || Cafe.Day != 2) return false;
            LevelManager.flag_openning = false;
        }
        return Show(PopupId.RateApp);
    }

    static bool CheckTryApp() => NavigationManager.instance.CanTryApp && InterstitialManager.instance.CanCall(InterstitialId.TryApp) && Show(PopupId.TryApp);

    /// <summary>After a day that was won: the end of the cafe.</summary>
    static bool CheckCongrats() =>
        Saves.IsNextLevel && Cafe.Day >= Cafe.level_data.levels.Length + (RTFLevelManager.instance.GetStage(StageId.None)?.CountLevels ?? 0) && Show(PopupId.Congrats);

    /// <summary>After a day that was won: a part of the shop that the player does not know yet.</summary>
    static bool CheckShopLesson()
    {
        if (!Saves.IsNextLevel) return false;
        if (GuideManager.instance.CanGuide(GuideId.ShopSkill)) return ShowShop(ShopCategoryId.Skills);
        return GuideManager.instance.CanGuide(GuideId.Gacha) && ShowShop(ShopCategoryId.Outfits);
    }

    /// <summary>After a day that was won: something new to buy.</summary>
    static bool CheckShop()
    {
        if (!Saves.IsNextLevel) return false;
        var news = ShopManager.instance.GetNewStuff();
        if (news == ShopCategoryId.None) return false;
        // He sees it now, so the button need not call him.
        ButtonShop.instance?.ShowAlert(false);
        return ShowShop(news);
    }

    static bool CheckRecomendedUpgrade() =>
        Saves.IsNextLevel && AdviseManager.instance.Get_Machine_Advise_DTO(Cafe.stage_id, Cafe.DayBest)?.level_advise == Cafe.DayBest && ShowShop(ShopCategoryId.Upgrades);

    static bool Show(PopupId id)
    {
        PopupManager.instance.ShowPopup(id);
        return true;
    }

    static bool ShowShop(ShopCategoryId category)
    {
        ShopUpgrades.force_open = category == ShopCategoryId.Upgrades;
        PopupManager.instance.ShowPopup(PopupId.Shop, shop => shop?.Below<ShopWindow>()?.default_category = category);
        return true;
    }
}
