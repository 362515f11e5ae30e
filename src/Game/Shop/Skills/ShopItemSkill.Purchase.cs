namespace Kettlorum.Game.Shop;

/// <remarks>This file handles the purchase of the next level.</remarks>
public partial class ShopItemSkill
{
    /// <summary>At this level, a tip is certain. The next level adds the chance of a second one.</summary>
    const int CertainTipLevel = 10;

    private protected readonly DoubleClick purchase = new();

    public virtual void OnClick(string click_id)
    {
        if (!PopupManager.instance.TryClick())
            return;
        if (click_id == "upgrade" && !purchase.IsSecond())
            UpgradeSkill();
        else if (click_id == "reward-boost" && GuideManager.instance.CurrentGuide() is null)
            MallerManager.instance.ShowAdBoostSkills(Id);
    }

    void UpgradeSkill()
    {
        if (Skill is not { Id: not "None" } skill || skill.GetNextLevelData() is not { } next)
            return;
        var before = skill.GetLevel();
        if (!Sell(next.cost_coins, next.cost_gems, Learn))
            return;
        MissionCount.UpgradeOutfitOrChar.Add(1);
        if (before == 0 || before == CertainTipLevel && Id == "Negotiation")
            btn_info_ui.ShowBriefly();
        Present();
        shop.SkillShop(SkillValue());

        void Learn()
        {
            SkillManager.instance.Upgrade(next.id, Cafe);
            skill.RecalculateCostGems();
        }
    }

    /// <summary>
    /// Sells something for this skill. It costs nothing if <see cref="SetFree"/> was called since the last purchase.
    /// </summary>
    protected bool Sell(float coins, float gems, Action give)
    {
        if (is_free)
        {
            coins = 0;
            gems = 0;
        }
        var price = new Price([new(new(CurrencyId.Gems, gems), txt_gems), new(new(CurrencyId.Coins, coins), txt_coins)])
        {
            ParticleOrigin = btn_upgrade.Object.WorldPosition,
        };
        if (!Checkout.Sell($"{Id}_{Skill?.GetLevel() + 1}", TrackingAnalManager.SINK_SKILLS, price, give))
            return false;
        SetFree(false);
        return true;
    }

    /// <summary>Updates the page after a purchase.</summary>
    protected void Present()
    {
        UpdateSkill();
        shop.OnSkillTick();
        GuideManager.instance.HideGuide(GuideManager.GuideId.ShopSkill);
    }

    /// <summary>The number of the animation that the cook plays after learning this skill.</summary>
    public int SkillValue() =>
        Id switch
        {
            "MoveSpeed" => 1,
            "Charisma" => 2,
            "Negotiation" => 3,
            "CookSpeed" => 4,
            _ => 0,
        };
}
