using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Game.Store;

/// <summary>
/// Shows offers to the player at moments when they might want them. If they can't afford something,
/// MallerManager.Shortage.cs shows them where to get more. Bundles are in MallerManager.Packs.cs, and the offers of
/// events in MallerManager.Events.cs. Offers seldom open by themselves, see <see cref="OfferAutomatically"/>.
/// </summary>
public sealed partial class MallerManager : OnePerGame<MallerManager>
{
    /// <summary>The first word of each log entry about an offer that has opened by itself.</summary>
    public const string AutomaticOfferPrefix = "Mentioned: ";

    const int Day = 86_400;
    const int DaysBetweenOffers = 7;
    const int DaysToForget = 365;

    /// <summary>
    /// When the player first saw the map of the yearly event "The Long Table". The offer on that map lasts for a day
    /// after that.
    /// </summary>
    internal readonly Moment HeritageMapSeen = new(SAVE_HERITAGE_MAP_VISTO, Moment.LongAgo);

    /// <summary>
    /// When the player first saw the offer for the cafe on Vellmar's shore. It lasts for two days after that.
    /// </summary>
    internal readonly Moment VellmarMapSeen = new(SAVE_VELLMAR_MAP_VISTO, Moment.LongAgo);

    readonly Moment lastAutomaticOffer = new("offer_mentioned_at", Moment.LongAgo);

    /// <summary>The offers that have opened by themselves, and on which day: "vippass.v8 2026-11-02".</summary>
    readonly Saved<List<string>> automaticOffers = new("offers_mentioned", []);

    /// <summary>
    /// The date formats that <see cref="automaticOffers"/> can contain. Older saves have only the year.
    /// </summary>
    static readonly string[] dateFormats = ["O", "yyyy"];

    /// <summary>
    /// The number of times that a skill boost has been offered. It decides whether the next offer is for money or for
    /// watching an advert, because the two take turns.
    /// </summary>
    static readonly PerGame<int> smartBoosts = new(static () => 0);

    /// <summary>True until the player has first been offered the removal of adverts.</summary>
    public bool first_show_remove_ads = true;

    /// <summary>
    /// The number of interstitial adverts that the player has seen. It's reset to 0 when the removal of adverts is
    /// first offered.
    /// </summary>
    public int current_Interstitial_view;

    /// <summary>
    /// Opens an offer automatically, but only for players who have already played a day since the game started, and
    /// once a week at most. The rest of the time, the offer's bubble on the map is enough. Returns true if it was
    /// shown.
    /// </summary>
    bool OfferAutomatically(string pid, Func<bool> show)
    {
        if (
            !UnrequestedPopups.HasPlayedThisEvening
            || lastAutomaticOffer.SecondsLeft(DaysBetweenOffers * Day) > 0
            || !OfferAutomaticallyOnceAYear(pid, show)
        )
            return false;
        lastAutomaticOffer.SetToNow();
        return true;
    }

    /// <summary>
    /// Opens an offer automatically, unless the same one has opened by itself within the last year. Returns true if it
    /// was shown.
    /// </summary>
    bool OfferAutomaticallyOnceAYear(string pid, Func<bool> show)
    {
        var name = pid[(pid.LastIndexOf("kettlorum.", StringComparison.Ordinal) + 10)..];
        var today = DateOnly.FromDateTime(Clock.UtcNow);
        // Dates in the future are ignored. They were saved while the system clock was wrong.
        List<string> recent =
        [
            .. automaticOffers.Value.Where(entry =>
                DateOnly.TryParseExact(entry.Split(' ')[^1], dateFormats, out var day)
                && day <= today
                && day.AddDays(DaysToForget) > today
            ),
        ];
        if (recent.Exists(entry => entry.Split(' ')[0] == name) || !show())
            return false;
        automaticOffers.Value = [.. recent, $"{name} {today:O}"];
        Log.Info($"{AutomaticOfferPrefix}{name}");
        SaveManager.instance.Save(saveCloud: false, "offer");
        return true;
    }

    /// <summary>Offers the VIP pass. Returns true if there was something to show.</summary>
    public bool ShowVipPass()
    {
        if (!GameConfigVipPass.ThresholdShowVipPass())
            return false;
        OpenStore(static success =>
        {
            if (success || GameConfigVipPass.HasVipPass())
                PopupManager.instance.ShowPopup(PopupId.PopupVipPass);
        });
        return true;
    }

    /// <summary>
    /// Tells the player that their VIP pass has expired, and offers a new one. Returns true if there was something to
    /// show.
    /// </summary>
    public bool ShowLostVipPass()
    {
        // If a new pass isn't available yet, the player is told later, because this popup also offers one.
        if (!PurchaseManager.instance.HasStock(GameConfigVipPass.PID_VIP_PASS_V8) || !ShowVipPass())
            return false;
        VipPassManager.instance.ShowLostVipPass();
        return true;
    }

    /// <summary>Offers the VIP pass automatically. Returns true if it was shown.</summary>
    public bool AutoShowVipPass() =>
        OfferAutomatically(GameConfigVipPass.PID_VIP_PASS_V8, GameConfigVipPass.AutoShowVipPass);

    /// <summary>
    /// Offers supplies, which the player needs for a day. If they cost gems, they're available even when the store
    /// isn't. Always returns true.
    /// </summary>
    public bool ShowRefillSupplies()
    {
        if (ThresholdActivePurchaseSupplies())
            ShowOffer(PopupId.PopupSupplies);
        else
            PopupManager.instance.ShowPopup(PopupId.PopupSupplies);
        return true;
    }

    /// <summary>Offers energy for the food truck. Always returns true.</summary>
    public bool ShowRefillEnergy()
    {
        PopupManager.instance.ShowPopup(PopupId.EnergyPacksFoodtruck);
        return true;
    }

    /// <summary>
    /// Returns true if the player may be offered a boost of all skills for money. It's only for players who have bought
    /// the mega pack, but never a boost.
    /// </summary>
    public bool CanShowBoostSkillOffer() =>
        IsOn("offer_boost_skills_enabled2")
        && CanShowBoostSkillRewarded()
        && PurchaseDemandManager.instance.history.GetDaysSinceLastBoostSkillPurchase() < 0
        && PurchaseDemandManager.instance.history.GetDaysSinceLastMega() >= 0
        && !IsShowing(PID_IMEGAPACK_V6);

    /// <summary>Offers a boost of all skills for money. Returns true if there was something to show.</summary>
    public bool ShowBuyyBoostSkills() =>
        CanShowBoostSkillOffer()
        && !SkillManager.instance.IsBoostSkillsActive()
        && !SkillManager.instance.IsSkillsMaxed()
        && OfferSkillBoost();

    static bool OfferSkillBoost()
    {
        if (PurchaseManager.instance.FindSpecialItem(PID_BOOSTSKILLS) is not { offer: > 0 } item)
            return ShowSpecialItemMenu(PID_BOOSTSKILLS, PopupId.OfferBoostSkills);
        OpenStore(success =>
        {
            if (success)
                PopupManager.instance.ShowPopup(
                    root => root.Add(new PopupOfferBoostSkills2()).SetData(item, null),
                    "OfferBoostSkills2"
                );
        });
        return true;
    }

    /// <summary>
    /// Offers a boost of one skill for watching an advert. Returns true if there was something to show.
    /// </summary>
    public bool ShowAdBoostSkills(string skill_id)
    {
        if (
            SkillManager.instance.GetItem(skill_id) is not { } skill
            || skill.IsBoostedMaxed(LevelManager.instance.Stage)
        )
            return false;
        PopupManager.instance.ShowPopup<PopupRewardBoostSkill>(PopupId.RewardBoostSkill, popup => popup.Init(skill_id));
        return true;
    }

    /// <summary>
    /// Offers a skill boost for money every other time, if that's possible. Otherwise offers one for watching an
    /// advert. Returns true if there was something to show.
    /// </summary>
    public bool ShowSmartBoostSkills(string skill_id)
    {
        if (smartBoosts.Value++ % 2 == 0 && ShowBuyyBoostSkills())
            return true;
        return PrizeManager.instance.GetPrize(PrizeId.RewardBoostSkill) is { CanClaim: true }
            && AdsManager.instance.CanReward($"{PrizeId.RewardBoostSkill}", track: true)
            && !SkillManager.instance.IsBoostSkillsActive()
            && CanShowBoostSkillRewarded()
            && ShowAdBoostSkills(skill_id);
    }

    /// <summary>Returns true if the player can improve skills, and has seen the lesson about them.</summary>
    public bool CanShowBoostSkillRewarded() =>
        ThresholdCanOpenSkillShop() && GuideManager.instance.IsVisto(GuideManager.GuideId.ShopSkill);

    /// <summary>
    /// Counts an interstitial advert, and sometimes offers to remove these adverts. Returns true if the offer was
    /// shown.
    /// </summary>
    public bool TriggerRemoveAdsPack(bool view_Interstitial_ad)
    {
        if (IsShowing(PID_ISTARTERPACK_V6) || IsShowing(PID_IMEGAPACK_V6))
            return false;
        if (view_Interstitial_ad)
            current_Interstitial_view++;
        if (
            !Can_Show_RemoveAds(view_Interstitial_ad)
            || PurchaseManager.instance.FindOffer3(PID_LEVELMAP_REMOVE_ADS_GEMS) is not { CanClaim: true } offer
        )
            return false;
        offer.Tick();
        offer.duration.Show();
        ShowRemoveAdsPack();
        return true;
    }

    /// <summary>Offers to remove interstitial adverts.</summary>
    public void ShowRemoveAdsPack() =>
        ShowOffer(
            PopupId.PopupRemoveAds,
            popup =>
            {
                if (first_show_remove_ads)
                    current_Interstitial_view = 0;
                first_show_remove_ads = false;
            }
        );

    static bool IsShowing(string pid) =>
        PurchaseManager.instance.FindOffer3(pid) is { CanClaim: true } offer && offer.duration.IsShown();

    /// <summary>Offers a product that isn't a bundle, in a popup of its own.</summary>
    /// <param name="pid">The product's id in the store.</param>
    /// <param name="popup_id">The popup that presents it.</param>
    /// <param name="deal">The temporary deal that the product belongs to, or null.</param>
    static bool ShowSpecialItemMenu(string pid, PopupId popup_id, FlashDealManager.FlashDealDTO? deal = null)
    {
        if (PurchaseManager.instance.FindSpecialItem(pid) is not { } item)
            return false;
        ShowOffer(popup_id, popup => popup?.Get<PopupSpecialItem>()?.SetData(item, deal));
        return true;
    }

    /// <summary>
    /// Opens the store to get the prices, and then shows the offer. If the store can't be opened, nothing is shown.
    /// </summary>
    static void ShowOffer(PopupId id, Action<SceneObject?>? fill = null) =>
        OpenStore(success =>
        {
            if (success)
                PopupManager.instance.ShowPopup(id, fill);
        });

    static void OpenStore(Action<bool> callback)
    {
        LoadingManager.instance.ShowLoading();
        PurchaseManager.instance.OpenIAP(success =>
        {
            LoadingManager.instance.HideLoading();
            callback(success);
        });
    }
}
