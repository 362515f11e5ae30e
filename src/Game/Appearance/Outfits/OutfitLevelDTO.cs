namespace Kettlorum.Game.Appearance;

/// <summary>An item of clothing.</summary>
public sealed partial class OutfitLevelDTO : ItemCollectLevelDTO<OutfitManager.OutfitId>
{
    /// <param name="skillId">The skill that the item improves.</param>
    /// <param name="skillvalue">How many levels the item adds to the skill.</param>
    public sealed record SkillValue(SkillId skillId, int skillvalue);

    /// <summary>Where the item comes from: "NORMAL", "EVENT" or "PVP".</summary>
    public string Type = "NORMAL";

    /// <summary>The value is 0 if the item isn't for sale.</summary>
    public CurrencySTO price;

    public OutfitManager.RarityId rarity;

    /// <summary>True until the player has looked at it.</summary>
    public bool is_new;

    public string included_in_version = "";
    public List<SkillValue> skill_values = [];

    /// <summary>The item's name in the puppets' wardrobe.</summary>
    public string wear = "";

    /// <summary>Returns how the item improves a skill, or null if it doesn't.</summary>
    public SkillValue? FindSkillValue(SkillId id, out int upgrade_index)
    {
        upgrade_index = Math.Max(0, skill_values.FindIndex(value => value.skillId == id));
        return skill_values.Find(value => value.skillId == id);
    }
}
