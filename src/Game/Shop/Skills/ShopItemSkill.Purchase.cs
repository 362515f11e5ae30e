namespace Kettlorum.Game;

/// <remarks>The purchase of a level. It is over before anything of it is shown.</remarks>
public partial class ShopItemSkill
{
    protected const string Sink = TrackingAnalManager.SINK_SKILLS;

    /// <summary>From this level on a bargain is sure, and the next one begins another.</summary>
    const int SureBargain = 10;

    readonly DoubleClick purchase = new();

    public virtual void OnClick(string click_id)
    {
        if (!PopupManager.instance.TryClick()) return;
        if (click_id == "upgrade" && !purchase.IsSecond()) UpgradeSkill();
        else if (click_id == "reward-boost" && GuideManager.instance.CurrentGuide() is null) MallerManager.instance.ShowAdBoostSkills(Id);
    }

    void UpgradeSkill()
    {
        if (Skill is not { Id: not "None" } skill || skill.GetNextLevelData() is not { } next) return;
        var (before, wasFree) = (skill.GetLevel(), is_free);
        CurrencySTO[] price = [new(CurrencyId.Coins, next.cost_coins), new(CurrencyId.Gems, next.cost_gems)];
        if (!wasFree && !shop.Window.AffordSkill(next.id, Sink, next.cost_coins, next.cost_gems, txt_coins, txt_gems)) return;
        SkillManager.instance.Upgrade(next.id, Cafe);
        skill.RecalculateCostGems();
        if (!wasFree) TrackingAnalManager.Instance.RegisterSpendVC($"{next.id}_{skill.GetLevel()}", price, Sink);
        LocalTracking.Register_AddValue(LocalTracking.GetChecksum("UpgradeOutfitOrChar"), 1);
        SaveManager.instance.Save(saveCloud: false, "");

        SetFree(false);
        if (before == 0 || before == SureBargain && Id == "Negotiation") btn_info_ui.JustShow();
        Present(price);
        shop.SkillShop(SkillValue());
    }

    /// <summary>What the player sees of any payment here.</summary>
    protected void Present(params CurrencySTO[] price)
    {
        UpdateSkill();
        shop.Window.Chachin(btn_upgrade.Object.WorldPosition, price);
        shop.OnSkillTick();
        GuideManager.instance.HideGuide(GuideManager.GuideId.ShopSkill);
    }

    /// <summary>Tells the cook which skill to show off with.</summary>
    public int SkillValue() => Id switch { "MoveSpeed" => 1, "Charisma" => 2, "Negotiation" => 3, "CookSpeed" => 4, _ => 0 };
}
