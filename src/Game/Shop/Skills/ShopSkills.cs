using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Shop;

/// <summary>
/// The page that sells levels of the cook's skills. The cook stands beside the list. ShopSkills.Boost.cs shows which
/// levels a boost adds.
/// </summary>
public sealed partial class ShopSkills : ShopSingleCategory
{
    const float Spacing = 12;

    ShopCook cook = null!;
    SceneObject cont_shop_item_skill = null!;
    SceneObject timer_boost_all = null!;
    SceneObject btn_boost_all = null!;
    Label txt_timer_boost_all = null!;

    /// <summary>The skills in the order of the list.</summary>
    List<ShopItemSkill> item_skills = [];

    ShopCategoryDTO cat = new(ShopCategoryId.Skills, []);

    /// <summary>The boost for watching an advert, or null if there is none.</summary>
    PrizeManager.PrizeDTO? prizeDTO;

    static StageId Cafe => LevelManager.instance.Stage;

    protected override void Created()
    {
        base.Created();
        cook = Object.AddChild("cook").Add(new ShopCook());
        var listX = (ShopCook.Width + Spacing) / 2;
        Object
            .Box()
            .Grid(2, ShopItemSkill.Width, ShopItemSkill.Height, static _ => { }, Spacing)
            .Get(out cont_shop_item_skill)
            .At(listX, 20)
            .Text("Outfit_special_fame_timed", 18)
            .Named("note")
            .At(listX, -195)
            .Countdown("", 150)
            .Get(out timer_boost_all)
            .Get(out txt_timer_boost_all)
            .At(CookX, 186)
            .Button("product_boostskills", BoostAll, icon: "lightning", height: 46, width: 200)
            .Named("boost-all")
            .Get(out btn_boost_all)
            .At(CookX, 186);
    }

    const float CookX = (ShopCook.Width - PopupShop.PageWidth) / 2;

    static void BoostAll()
    {
        if (PopupManager.instance.TryClick())
            ShopWindow.instance.OnClick("boost-all");
    }

    protected override void AfterInit()
    {
        cat = new(ShopCategoryId.Skills, ShopManager.Skills);
        prizeDTO = PrizeManager.instance.GetPrize(PrizeId.RewardBoostSkill);
    }

    protected override void Started()
    {
        SkillManager.instance.onTick += OnSkillTick;
        VipPassManager.onChangeState += OnVipChange;
    }

    protected override void Destroyed()
    {
        if (SkillManager.Exists)
            SkillManager.instance.onTick -= OnSkillTick;
        VipPassManager.onChangeState -= OnVipChange;
    }

    protected override void Open()
    {
        ClearItemsSkill();
        ShowSkills();
        OnSkillTick();
    }

    /// <summary>
    /// Rebuilds the page, because the number of levels depends on the VIP pass. If another page is open, this happens
    /// when the player comes back.
    /// </summary>
    void OnVipChange()
    {
        if (is_active)
            Open();
    }

    void ClearItemsSkill() => cont_shop_item_skill.DestroyChildren();

    public void ShowSkills()
    {
        if (GuideManager.instance.TryGuide(GuideManager.GuideId.ShopSkill))
            GuideManager.instance.ShowGuideNow();
        SkillManager.instance.RecalculateCostGems();
        var clothes = OutfitManager.instance.GetSkillValues(forPreview: false);
        item_skills = [];
        foreach (var skill in SkillManager.instance.GetItems(cat.filter_id, Cafe))
        {
            var next = skill.GetNextLevelData();
            // Things that cost nothing aren't for sale, because the player gets them as presents.
            if (next is { cost_coins: 0, cost_gems: 0 })
                continue;
            var item = cont_shop_item_skill
                .AddChild(skill.Id)
                .Add(SkillManager.instance.timed_upgrades ? new ShopItemSkillTimed() : new ShopItemSkill());
            item.SetData(
                this,
                skill.Id,
                skill.name_identifier,
                next?.cost_coins ?? 0,
                next?.cost_gems ?? 0,
                skill.GetLevel(),
                clothes.GetValueOrDefault(skill.id),
                skill.GetLevelBoosted(Cafe, include_vipPass: false),
                skill.levels.Count - 1
            );
            item_skills.Add(item);
        }
        cook.Dress();
    }

    public override void ShowPlayer() => cook.Reveal(is_active && !isSoftHide);

    public override void HidePlayer() => cook.Reveal(false);

    /// <inheritdoc cref="ShopCook.ShowLearned"/>
    public void SkillShop(int value) => cook.ShowLearned(value);

    /// <summary>Updates all skills. Called once a second, and after each purchase.</summary>
    public void OnSkillTick()
    {
        if (cat_parent.Opacity == 0)
            return;
        timer_boost_all.Active = SkillManager.instance.IsBoostSkillsActive();
        btn_boost_all.Active =
            !timer_boost_all.Active
            && !SkillManager.instance.IsSkillsMaxed()
            && MallerManager.instance.CanShowBoostSkillOffer();
        txt_timer_boost_all.Text = TimeUtils.GetNiceTimeHMS(SkillManager.instance.BoostSkillsTimeLeft());
        var canReward = prizeDTO is { CanClaim: true } && AdsManager.instance.CanReward("RewardBoostSkill");
        foreach (var item in item_skills)
            item.OnTick(canReward);
        cook.ShowSkills(forPreview: false);
    }
}
