using static Kettlorum.Game.Economy.SkillDTO;

namespace Kettlorum.Game.Shop;

/// <summary>
/// A skill that takes time to learn. The player pays coins to start, and can pay gems to finish immediately.
/// </summary>
public sealed class ShopItemSkillTimed : ShopItemSkill
{
    Label txt_upgrade_timer = null!;
    SceneObject btn_speedup = null!;
    SceneObject obj_timer = null!;

    protected override void Build(string name)
    {
        base.Build(name);
        new Box(Object)
            .Button("skill_speedup", () => OnClick("speedup"), icon: "fast-forward", height: 54, width: 146)
            .Named("speedup")
            .Get(out btn_speedup)
            .At(btn_upgrade.Object.X + 6, btn_upgrade.Object.Y)
            .Countdown("", 124)
            .Get(out obj_timer)
            .Get(out txt_upgrade_timer)
            .At(-37, -56);
    }

    public override void UpdateData(
        float cost_coins,
        float cost_gems,
        float level,
        float level_boost,
        float level_max,
        bool test
    )
    {
        base.UpdateData(cost_coins, cost_gems, level, level_boost, level_max, test);
        EvalState();
    }

    /// <summary>
    /// Shows the button and the price for the current status. Once the time is over, both are hidden until the next
    /// tick, which adds the level.
    /// </summary>
    void EvalState()
    {
        var status = Skill?.GetStatus() ?? UpgradeStatus.Free;
        btn_upgrade.Object.Active = status == UpgradeStatus.Free;
        btn_speedup.Active = obj_timer.Active = status == UpgradeStatus.Busy;
        txt_coins.Object.Parent!.Active = status == UpgradeStatus.Free;
        txt_gems.Object.Parent!.Active = status == UpgradeStatus.Busy;
        txt_upgrade_timer.Text =
            status == UpgradeStatus.Busy ? LocalizationManager.instance.GetTimeShort(Skill!.GetETA()) : "";
    }

    public override void OnTick(bool canReward)
    {
        base.OnTick(canReward);
        Skill?.RecalculateCostGems();
        UpdateSkill();
    }

    public override void OnClick(string click_id)
    {
        if (!PopupManager.instance.TryClick())
            return;
        if (click_id is "upgrade" or "speedup" && purchase.IsSecond())
            return; // Ignores a double click, because the button for gems appears where the one for coins was.
        if (click_id == "upgrade")
            PrepareUpgradeSkill();
        else if (click_id == "speedup")
            SpeedUpUpgradeSkill();
        else if (click_id == "reward-boost")
            MallerManager.instance.ShowAdBoostSkills(Id);
    }

    void PrepareUpgradeSkill()
    {
        if (
            Skill is not { Id: not "None" } skill
            || skill.GetStatus() != UpgradeStatus.Free
            || skill.GetNextLevelData() is not { } next
        )
            return;
        if (Sell(next.cost_coins, 0, Begin))
            Present();

        void Begin()
        {
            SkillManager.instance.PrepareUpgrade(Id);
            if (is_free)
                Finish(skill);
        }
    }

    void SpeedUpUpgradeSkill()
    {
        if (
            Skill is not { } skill
            || skill.GetStatus() != UpgradeStatus.Busy
            || skill.GetNextLevelData() is not { } next
        )
            return;
        if (Sell(0, next.cost_gems, () => Finish(skill)))
            Present();
    }

    static void Finish(SkillDTO skill)
    {
        SkillManager.instance.Upgrade(skill.Id, Cafe);
        skill.ResetTimer();
    }
}
