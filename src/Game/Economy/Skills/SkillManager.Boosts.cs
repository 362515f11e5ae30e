namespace Kettlorum.Game;

/// <summary>For a while the cook can do more than was learned.</summary>
public sealed partial class SkillManager
{
    const string last_boost_save_id = "last_boost_skills";
    const string last_offer_boost_skills_cap_id = "_lobscp";

    /// <summary>A day.</summary>
    const int boost_time = 86400;

    /// <summary>When it began, in seconds since 1970.</summary>
    int last_boost = -1;

    /// <summary>Levels that a boost bought now would add; -1 for all.</summary>
    public int offer_boost_skills_cap = -1;

    /// <summary>The same for the one that runs.</summary>
    public int last_offer_boost_skills_cap = -1;

    /// <summary>Null when the boost goes up to the last level.</summary>
    internal int? BoostedLevels => last_offer_boost_skills_cap == -1 ? null : last_offer_boost_skills_cap;

    /// <summary>Boosts all skills for a day, or for a day more.</summary>
    public void BoostSkills()
    {
        last_boost = IsBoostSkillsActive() ? last_boost + boost_time : TimeUtils.GetTimerEpoch();
        last_offer_boost_skills_cap = offer_boost_skills_cap;
        SaveManager.instance.SetData(last_boost_save_id, last_boost);
        SaveManager.instance.SetData(last_offer_boost_skills_cap_id, last_offer_boost_skills_cap);
    }

    /// <summary>In seconds.</summary>
    public int BoostSkillsTimeLeft() => boost_time + last_boost - RealTimer.instance.CurrTime;

    public bool IsBoostSkillsActive() => BoostSkillsTimeLeft() > 0;

    /// <summary>The day for which single skills were boosted has begun.</summary>
    public void BustTempBoost() => items.ForEach(static skill => skill.BustTempBoost());
}
