namespace Kettlorum.Game.Appearance;

/// <summary>One thing to wear.</summary>
public sealed partial class OutfitLevelDTO : ItemCollectLevelDTO<OutfitManager.OutfitId>
{
    /// <param name="skillId">What it helps with.</param>
    /// <param name="skillvalue">By how many levels.</param>
    public sealed record SkillValue(SkillId skillId, int skillvalue);

    /// <summary>"NORMAL", "EVENT" or "PVP": where it comes from.</summary>
    public string Type = "NORMAL";

    /// <summary>0 for what is not sold.</summary>
    public CurrencySTO price;

    public OutfitManager.RarityId rarity;

    /// <summary>Still to be looked at.</summary>
    public bool is_new;

    public string included_in_version = "";
    public List<SkillValue> skill_values = [];

    /// <summary>Its name in the puppets' wardrobe.</summary>
    public string wear = "";

    /// <summary>What it adds to a skill; null for nothing.</summary>
    public SkillValue? FindSkillValue(SkillId id, out int upgrade_index)
    {
        upgrade_index = Math.Max(0, skill_values.FindIndex(value => value.skillId == id));
        return skill_values.Find(value => value.skillId == id);
    }
}
