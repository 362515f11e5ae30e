namespace Kettlorum.Game.Store;

/// <summary>Offers one more level of one skill, for the next day.</summary>
public sealed class PopupRewardBoostSkill : PopupReward
{
    string skill_id = "MoveSpeed";

    protected override Words Title => "reward_skill_title";
    protected override Words Hint => "reward_skill_desc";
    protected override PrizeId Id => PrizeId.RewardBoostSkill;

    static PrizeManager.PrizeDTO? Stock => PrizeManager.instance.GetPrize(PrizeId.RewardBoostSkill);

    protected override bool CanWatch => Stock?.CanClaim == true;

    public void Init(string skill_id) => this.skill_id = skill_id;

    protected override void DrawPrize(SceneObject root) => Draw(root, SkillTable.IconOf(skill_id), "+1");

    protected override void GivePrize()
    {
        Stock?.Claim();
        SkillManager.instance.GetItem(skill_id)?.AddTempBoost(1);
        SaveManager.instance.Save(saveCloud: false, "skill boost");
        SoundManager.instance.PlayFx("coin-cash");
    }

    protected override void Closed()
    {
        if (success)
            ShopSkills.ShowBoostSkill(skill_id);
    }
}
