using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Game.Store;

/// <summary>
/// Decides what follows when the player could use an offer. Who is short of something is shown where to get it (MallerManager.Shortage.cs).
/// Baskets stand in MallerManager.Packs.cs, and what an event sells in MallerManager.Events.cs. What opens by itself keeps the pace of a friendly shop:
/// <see cref="Mention"/>.
/// </summary>
public sealed partial class MallerManager : OnePerGame<MallerManager>
{
    /// <summary>The log names what was mentioned.</summary>
    public const string Mentioned = "Mentioned: ";

    const int Day = 86_400;
    const int DaysBetweenOffers = 7;
    const int DaysToForget = 365;

    /// <summary>When the player first saw the map of an event: for a while after that it has an offer for him.</summary>
    internal readonly Moment HeritageMapSeen = new(SAVE_HERITAGE_MAP_VISTO, Moment.LongAgo);
    internal readonly Moment VellmarMapSeen = new(SAVE_VELLMAR_MAP_VISTO, Moment.LongAgo);

    readonly Moment lastMention = new("offer_mentioned_at", Moment.LongAgo);

    /// <summary>What was mentioned, and on which day: "vippass.v8 2026-11-02".</summary>
    readonly Saved<List<string>> mentioned = new("offers_mentioned", []);

    /// <summary>Older saves have only the year.</summary>
    static readonly string[] noteDays = ["O", "yyyy"];

    /// <summary>Takes turns between skills for money and skills for an advert.</summary>
    static readonly PerGame<int> smartBoosts = new(static () => 0);

    /// <summary>The offer to be rid of adverts has not been shown yet.</summary>
    public bool first_show_remove_ads = true;

    /// <summary>Adverts seen between two screens.</summary>
    public int current_Interstitial_view;

    /// <summary>
    /// An offer opens by itself. A friendly shop does that to whoever has worked, not to whoever comes in, and once a week at most. The rest of the time its
    /// bubble on the map is enough. Tells whether it did.
    /// </summary>
    bool Mention(string pid, Func<bool> show)
    {
        if (!Visitors.HasWorked || lastMention.Left(DaysBetweenOffers * Day) > 0 || !MentionOnce(pid, show))
            return false;
        lastMention.Begin();
        return true;
    }

    /// <summary>Nobody hears the same thing again before a year has passed.</summary>
    bool MentionOnce(string pid, Func<bool> show)
    {
        var what = pid[(pid.LastIndexOf("kettlorum.", StringComparison.Ordinal) + 10)..];
        var today = DateOnly.FromDateTime(Clock.UtcNow);
        // A day that is still to come was noted by a clock that has been set back since.
        List<string> remembered =
        [
            .. mentioned.Value.Where(note =>
                DateOnly.TryParseExact(note.Split(' ')[^1], noteDays, out var day)
                && day <= today
                && day.AddDays(DaysToForget) > today
            ),
        ];
        if (remembered.Exists(note => note.Split(' ')[0] == what) || !show())
            return false;
        mentioned.Value = [.. remembered, $"{what} {today:O}"];
        Log.Info($"{Mentioned}{what}");
        SaveManager.instance.Save(saveCloud: false, "offer");
        return true;
    }

    /// <summary>Offers that show themselves. Each tells whether there was something to show.</summary>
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

    /// <inheritdoc cref="ShowVipPass"/>
    public bool ShowLostVipPass()
    {
        // Nobody is invited to a table that he cannot have yet.
        if (!PurchaseManager.instance.HasStock(GameConfigVipPass.PID_VIP_PASS_V8) || !ShowVipPass())
            return false;
        VipPassManager.instance.ShowLostVipPass();
        return true;
    }

    /// <inheritdoc cref="ShowVipPass"/>
    public bool AutoShowVipPass() => Mention(GameConfigVipPass.PID_VIP_PASS_V8, GameConfigVipPass.AutoShowVipPass);

    /// <summary>Offers what a day takes. As long as it is paid in gems, the store may be closed. Tells whether there was something to show.</summary>
    public bool ShowRefillSupplies()
    {
        if (ThresholdActivePurchaseSupplies())
            ShowOffer(PopupId.PopupSupplies);
        else
            PopupManager.instance.ShowPopup(PopupId.PopupSupplies);
        return true;
    }

    /// <summary>Offers energy for the foodtruck. Tells whether there was something to show.</summary>
    public bool ShowRefillEnergy()
    {
        PopupManager.instance.ShowPopup(PopupId.EnergyPacksFoodtruck);
        return true;
    }

    /// <summary>Whether skills are offered: once in a lifetime, to who knows what the cake was worth.</summary>
    public bool CanShowBoostSkillOffer() =>
        IsOn("offer_boost_skills_enabled2")
        && CanShowBoostSkillRewarded()
        && PurchaseDemandManager.instance.history.GetDaysSinceLastBoostSkillPurchase() < 0
        && PurchaseDemandManager.instance.history.GetDaysSinceLastMega() >= 0
        && !IsShowing(PID_IMEGAPACK_V6);

    /// <summary>Offers to boost all skills for money, or one for an advert. Each tells whether there was something to show.</summary>
    public bool ShowBuyyBoostSkills() =>
        CanShowBoostSkillOffer()
        && !SkillManager.instance.IsBoostSkillsActive()
        && !SkillManager.instance.IsSkillsMaxed()
        && ShowEspresso();

    static bool ShowEspresso()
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

    /// <inheritdoc cref="ShowBuyyBoostSkills"/>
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

    /// <summary>Every other time for money, if he may; else for an advert.</summary>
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

    /// <summary>The player knows skills well enough to have one boosted.</summary>
    public bool CanShowBoostSkillRewarded() =>
        ThresholdCanOpenSkillShop() && GuideManager.instance.IsVisto(GuideManager.GuideId.ShopSkill);

    /// <summary>Counts an advert between two screens, and now and then offers to be rid of them. Tells whether it did.</summary>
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

    /// <summary>Offers to be rid of adverts between screens.</summary>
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

    /// <summary>Offers something that is no basket, in a window of its own.</summary>
    /// <param name="pid">What.</param>
    /// <param name="popup_id">Which window.</param>
    /// <param name="deal">Why it is cheap just now.</param>
    static bool ShowSpecialItemMenu(string pid, PopupId popup_id, FlashDealManager.FlashDealDTO? deal = null)
    {
        if (PurchaseManager.instance.FindSpecialItem(pid) is not { } item)
            return false;
        ShowOffer(popup_id, popup => popup?.Get<PopupSpecialItem>()?.SetData(item, deal));
        return true;
    }

    /// <summary>An offer has prices, so the store opens first. Where it stays closed, nothing is offered.</summary>
    static void ShowOffer(PopupId id, Action<SceneObject?>? fill = null) =>
        OpenStore(success =>
        {
            if (success)
                PopupManager.instance.ShowPopup(id, fill);
        });

    static void OpenStore(Action<bool> answer)
    {
        LoadingManager.instance.ShowLoading();
        PurchaseManager.instance.OpenIAP(success =>
        {
            LoadingManager.instance.HideLoading();
            answer(success);
        });
    }
}
