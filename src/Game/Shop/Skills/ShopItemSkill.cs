namespace Kettlorum.Game.Shop;

/// <summary>
/// A card with a skill of the cook: what it does (ShopItemSkill.Effect.cs), its level, and the price of the next level
/// (ShopItemSkill.Purchase.cs).
/// </summary>
public partial class ShopItemSkill : Component
{
    internal const float Width = 384;
    internal const float Height = 186;
    const float Left = 18 - Width / 2;

    /// <summary>The width of the bar with the levels.</summary>
    const float BarWidth = 350;

    /// <summary>How much shorter the bar is if the icon of the VIP pass is beside it.</summary>
    const float RoomForVip = 32;

    protected ShopSkills shop { get; private set; } = null!;
    protected Label txt_coins { get; private set; } = null!;
    protected Label txt_gems { get; private set; } = null!;
    protected Button btn_upgrade { get; private set; } = null!;
    protected SceneObject price_box { get; private set; } = null!;

    Label txt_level_plus = null!;
    Label txt_ugprade = null!;
    SceneObject x5 = null!;
    SceneObject btn_reward_boost = null!;
    SceneObject txt_free = null!;
    SceneObject cont_prices = null!;
    ShopSkillItemBar bar = null!;

    /// <summary>The number of levels that a boost adds.</summary>
    float levelTotalTempOffset;

    /// <summary>The number of levels that a boost and the VIP pass add together.</summary>
    float levelViewTempOffset;

    /// <summary>True if the player can get a boost for watching an advert.</summary>
    bool canReward;

    protected bool is_free { get; private set; }

    public string Id { get; private set; } = "";

    protected SkillDTO? Skill => SkillManager.instance.GetItem(Id);
    protected static StageId Cafe => LevelManager.instance.Stage;

    /// <param name="shop">The page that lists the skill.</param>
    /// <param name="name">The text id of the skill's name.</param>
    /// <param name="cost_coins">The price of the next level in coins.</param>
    /// <param name="cost_gems">The price of the next level in gems, in addition to the coins.</param>
    /// <param name="level">The level without a boost.</param>
    /// <param name="levelPlus">The number of levels that the cook's clothes add.</param>
    /// <param name="level_temp">The level including a boost.</param>
    /// <param name="level_max">The highest level that the player can buy.</param>
    public virtual void SetData(
        ShopSkills shop,
        string id,
        string name,
        float cost_coins,
        float cost_gems,
        float level,
        int levelPlus,
        float level_temp,
        float level_max
    )
    {
        this.shop = shop;
        Id = id;
        Build(name);
        bar.Init(level, level_temp, level_max, isUpgrading: IsBusy);
        txt_level_plus.Text = levelPlus >= 1 ? $"+{Numbers.Format(levelPlus)}" : "";
        UpdateData(cost_coins, cost_gems, level, level_temp, level_max, IsBusy);
    }

    bool IsBusy => Skill?.GetStatus() == SkillDTO.UpgradeStatus.Busy;

    protected virtual void Build(string name)
    {
        var card = Object.Nine("row", Width, Height).Object;
        card.Picture(SkillTable.IconOf(Id), 62, Left + 31, 50);
        card.Read(new(name), 20, Left + 74, 66, align: 0).Fit(210);
        BuildEffect(card, Left + 74, 38);
        BuildBar(card);
        BuildPrice(card);
    }

    void BuildBar(SceneObject card)
    {
        var barContent = card.AddChild("levels");
        barContent.Pivot = new(0, .5f);
        barContent.Position = new(Left, -4);
        var hasPass = GameConfigVipPass.HasVipPass();
        bar = barContent.Add(new ShopSkillItemBar(hasPass ? BarWidth - RoomForVip : BarWidth));
        txt_level_plus = card.Display("", 20, Left + 60, 28);
        txt_level_plus.Tint = Palette.Butter;
        x5 = card.Picture("lightning", 30, Left + 8, 74);
        x5.Active = false;
        if (hasPass)
            card.Picture("regulars", 28, Width / 2 - 30, -4);
    }

    void BuildPrice(SceneObject card)
    {
        price_box = card.Line(0);
        price_box.Pivot = new(0, .5f);
        price_box.Position = new(Left, -56);
        cont_prices = price_box.Line(12);
        txt_coins = Amount("coin");
        txt_gems = Amount("gem");
        txt_free = price_box.Read("shop_free", 20).Object;
        txt_free.Active = false;
        new Box(card)
            .Button("btn_upgrade", () => OnClick("upgrade"), height: 54, width: 158)
            .Named("upgrade")
            .Get(out Button buy)
            .Get(out Label caption)
            .At(Width / 2 - 94, -56)
            .Round("gift", () => OnClick("reward-boost"), size: 48)
            .Named("reward-boost")
            .Get(out btn_reward_boost)
            .At(Width / 2 - 90, 54);
        btn_upgrade = buy;
        txt_ugprade = caption;
        btn_reward_boost.Active = false;

        Label Amount(string icon)
        {
            var amount = cont_prices.Line(4);
            amount.Picture(icon, 26);
            return amount.Read("", 20);
        }
    }

    /// <inheritdoc cref="SetData"/>
    /// <param name="level_boost">The level including a boost.</param>
    /// <param name="test">If true, the next level is being learned.</param>
    public virtual void UpdateData(
        float cost_coins,
        float cost_gems,
        float level,
        float level_boost,
        float level_max,
        bool test
    )
    {
        txt_coins.Text = Numbers.Format(cost_coins);
        txt_gems.Text = Numbers.Format(cost_gems);
        txt_coins.Object.Parent!.Active = cost_coins > 0;
        txt_gems.Object.Parent!.Active = cost_gems > 0;
        levelTotalTempOffset = level_boost - level;
        levelViewTempOffset = levelTotalTempOffset + GameConfigVipPass.GetAditionLevelSkills();
        bar.SetLevel(level, level_boost, test);
        EvalUpdateMax(level_boost, level_max);
        EvalBoostMax();
        SetSkillInfo();
        SetSkillsPercentage();
    }

    public void UpdateSkill()
    {
        if (Skill is not { } skill)
            return;
        var next = skill.GetNextLevelData();
        if (next is { cost_coins: 0, cost_gems: 0 })
            return;
        UpdateData(
            next?.cost_coins ?? 0,
            next?.cost_gems ?? 0,
            skill.GetLevel(),
            skill.GetLevelBoosted(Cafe, include_vipPass: false),
            skill.levels.Count - 1,
            IsBusy
        );
        if (IsBusy)
            bar.SetUpgradingFill(skill.ElapsedTimeProgress);
    }

    /// <summary>
    /// Shows whether the player can buy a level. They can't while a boost raises the skill to its highest level.
    /// </summary>
    protected virtual void EvalUpdateMax(float level, float level_max)
    {
        var isMaxed = level >= level_max;
        price_box.Active = !isMaxed;
        btn_upgrade.Interactable = !isMaxed;
        LocalizationManager.instance.LocalizeText(txt_ugprade, isMaxed ? "max_buy" : "btn_upgrade");
    }

    void EvalBoostMax()
    {
        if (Skill is not { } skill)
            return;
        var isBoosted = SkillManager.instance.IsBoostSkillsActive();
        var isLevelMaxed = skill.GetLevelBoosted(Cafe, include_vipPass: false) >= skill.levels.Count - 1;
        btn_reward_boost.Active =
            !isLevelMaxed && canReward && !isBoosted && MallerManager.instance.CanShowBoostSkillRewarded();
        x5.Active = isBoosted;
    }

    /// <summary>Called once a second, and after each purchase.</summary>
    public virtual void OnTick(bool canReward)
    {
        this.canReward = canReward;
        // When a boost begins, the method Boost lights up its levels. Here, the skill is only updated when a boost has
        // ended.
        if (
            Skill is { } skill
            && skill.GetLevelBoosted(Cafe, include_vipPass: false) - skill.GetLevel() < levelTotalTempOffset
        )
            UpdateSkill();
        EvalBoostMax();
    }

    /// <summary>Lights up the levels that a boost adds, one after another.</summary>
    /// <param name="level">The level including the boost.</param>
    /// <param name="dur">Seconds between one light and the next.</param>
    /// <param name="delay">Seconds until the first light.</param>
    public void Boost(float level, float dur, float delay)
    {
        bar.Boost(level, dur, delay);
        EvalBoostMax();
    }

    public void Blink()
    {
        UpdateSkill();
        bar.Blink();
    }

    public void SetFree(bool is_free)
    {
        this.is_free = is_free;
        txt_free.Active = is_free;
        cont_prices.Active = !is_free;
    }
}
