namespace Kettlorum.Game;

/// <summary>
/// Decides what follows when the player could use an offer. Who is short of something is shown where to get it (MallerManager.Shortage.cs).
/// Baskets stand in MallerManager.Packs.cs.
/// </summary>
public sealed partial class MallerManager : OnePerGame<MallerManager>
{
    /// <summary>When the player first saw the map of an event: for a while after that it has an offer for him.</summary>
    internal readonly Moment HeritageMapSeen = new(GameConfig.SAVE_HERITAGE_MAP_VISTO, Moment.LongAgo), VellmarMapSeen = new(GameConfig.SAVE_VELLMAR_MAP_VISTO, Moment.LongAgo);

    /// <summary>The offer to be rid of adverts has not been shown yet.</summary>
    public bool first_show_remove_ads = true;

    /// <summary>Adverts seen between two screens.</summary>
    public int current_Interstitial_view;

    /// <summary>Offers that show themselves. Each tells whether there was something to show.</summary>
    public bool ShowVipPass()
    {
        if (!GameConfigVipPass.ThresholdShowVipPass()) return false;
        ShowOffer(PopupId.PopupVipPass);
        return true;
    }

    /// <inheritdoc cref="ShowVipPass"/>
    public bool ShowLostVipPass()
    {
        if (!ShowVipPass()) return false;
        VipPassManager.instance.ShowLostVipPass();
        return true;
    }

    public bool ShowLocalEvent() => false;
    public bool ShowGlobalEventPack() => false;
    public bool ShowSmartBoostSkills(string skill) => false;

    /// <summary>Offers what a day takes. It is paid in gems, so the store may be closed. Tells whether there was something to show.</summary>
    public bool ShowRefillSupplies()
    {
        PopupManager.instance.ShowPopup(PopupId.PopupSupplies);
        return true;
    }

    /// <summary>Offers energy for the foodtruck. Tells whether there was something to show.</summary>
    public bool ShowRefillEnergy()
    {
        PopupManager.instance.ShowPopup(PopupId.EnergyPacksFoodtruck);
        return true;
    }

    /// <summary>Offers to boost all skills for money, or one for an advert. Each tells whether there was something to show.</summary>
    public bool ShowBuyyBoostSkills() => false;
    public bool ShowAdBoostSkills(string skill_id)
    {
        if (SkillManager.instance.GetItem(skill_id) is not { } skill || skill.IsBoostedMaxed(LevelManager.instance.Stage)) return false;
        PopupManager.instance.ShowPopup(PopupId.RewardBoostSkill, popup => popup?.Need<PopupRewardBoostSkill>().Init(skill_id));
        return true;
    }

    /// <summary>Offers to be rid of adverts between screens.</summary>
    public void ShowRemoveAdsPack() => ShowOffer(PopupId.PopupRemoveAds, popup =>
    {
        if (first_show_remove_ads) current_Interstitial_view = 0;
        first_show_remove_ads = false;
    });

    /// <summary>The player knows skills well enough to have one boosted.</summary>
    public bool CanShowBoostSkillRewarded() => GameConfig.ThresholdCanOpenSkillShop() && GuideManager.instance.IsVisto(GuideManager.GuideId.ShopSkill);

    /// <summary>An offer has prices, so the store opens first. Where it stays closed, nothing is offered.</summary>
    static void ShowOffer(PopupId id, Action<SceneObject?>? fill = null)
    {
        LoadingManager.instance.ShowLoading();
        PurchaseManager.instance.OpenIAP(success =>
        {
            LoadingManager.instance.HideLoading();
            if (success) PopupManager.instance.ShowPopup(id, fill);
        });
    }

    public void ShowTimedPromo(TimedPromoManager.PromoId id) { }
}
