namespace Kettlorum.Game.Economy;

/// <summary>
/// The skills that the cook can learn. Their prices come from remote configuration, and the effects of their levels are
/// buffs.
/// </summary>
static class SkillTable
{
    const int Levels = 15;

    static readonly Dictionary<string, string> icons = new()
    {
        ["MoveSpeed"] = "skill-walk",
        ["CookSpeed"] = "skill-cook",
        ["Charisma"] = "skill-charm",
        ["Negotiation"] = "skill-bargain",
    };

    internal static string IconOf(string skill) => icons.GetValueOrDefault(skill, "star");

    internal static List<SkillDTO> Read() =>
        [.. Enum.GetValues<SkillId>().Where(static skill => skill != SkillId.None).Select(Make)];

    static SkillDTO Make(SkillId id, int order)
    {
        var text = $"skill_{id}".ToLowerInvariant();
        return new(id)
        {
            name = $"{id}",
            order = order,
            name_identifier = text,
            levels =
            [
                .. Enumerable
                    .Range(0, Levels)
                    .Select(level => new SkillLevelDTO
                    {
                        skill_value = level,
                        Title = text,
                        desc_identifier = $"{text}_desc",
                    }),
            ],
        };
    }
}
