namespace Kettlorum.Game.Shop;

/// <remarks>
/// This file shows which levels a boost adds to the cook's skills. If the page is open, these levels light up
/// immediately. Otherwise, the boosted skills blink when the player opens the page.
/// </remarks>
public sealed partial class ShopSkills
{
    const float NextLight = .1f;
    const float NextSkill = .1f;
    const string AllSkills = "None";

    /// <summary>True if skills have to blink when the player opens the page.</summary>
    public bool pend_blink_skills;

    /// <summary>The skill that has to blink, or "None" for all skills.</summary>
    public string pend_blink_skill_id = AllSkills;

    public void BoostSkill(string skill_id)
    {
        foreach (var item in item_skills.Where(item => item.Id == skill_id))
            Boost(item, delay: 0);
        StartRoutine(BlinkSkill(skill_id, .3f));
    }

    public void BoostSkills()
    {
        for (var i = 0; i < item_skills.Count; i++)
            Boost(item_skills[i], i * NextSkill);
        After(item_skills.Count * NextSkill + .6f, BlinkSkills);
    }

    static void Boost(ShopItemSkill item, float delay)
    {
        if (SkillManager.instance.GetItem(item.Id) is { } skill)
            item.Boost(skill.GetLevelBoosted(Cafe, include_vipPass: false), NextLight, delay);
    }

    IEnumerator<object?> BlinkSkill(string skill_id, float delay)
    {
        yield return Wait.Seconds(delay);
        foreach (var item in item_skills.Where(item => item.Id == skill_id))
            item.Blink();
    }

    public void BlinkSkills() => item_skills.ForEach(static item => item.Blink());

    /// <summary>
    /// Called when the player sees the page. If skills were boosted while it was closed, they blink now.
    /// </summary>
    public void ForceBlink()
    {
        if (!pend_blink_skills)
            return;
        pend_blink_skills = false;
        if (pend_blink_skill_id == AllSkills)
            BlinkSkills();
        else
            StartRoutine(BlinkSkill(pend_blink_skill_id, 0));
    }

    /// <summary>Shows that all skills were boosted. Opens the shop for that if necessary.</summary>
    public static void ShowBoostSkills() => Show(static page => page.BoostSkills(), AllSkills);

    /// <summary>Shows that one skill was boosted. Opens the shop for that if necessary.</summary>
    public static void ShowBoostSkill(string skill_id) => Show(page => page.BoostSkill(skill_id), skill_id);

    static void Show(Action<ShopSkills> boost, string blinkingSkillId)
    {
        if (PopupManager.instance.GetShowPopup<PopupShop>() is { } shop)
        {
            if (shop.window.GetCategory<ShopSkills>() is { } open)
                boost(open);
            return;
        }
        PopupManager.instance.ShowPopup(
            PopupId.Shop,
            popup =>
            {
                if (popup?.GetInChildren<ShopWindow>() is not { } window)
                    return;
                window.default_category = ShopWindow.ShopCategoryId.Skills;
                if (window.GetCategory<ShopSkills>() is { } page)
                {
                    page.pend_blink_skills = true;
                    page.pend_blink_skill_id = blinkingSkillId;
                }
            }
        );
    }
}
