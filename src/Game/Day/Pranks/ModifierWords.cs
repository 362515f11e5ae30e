namespace Kettlorum.Game.Day;

/// <summary>Texts about a modifier: its name, what it does, and how long it lasts.</summary>
static class ModifierWords
{
    internal static Words Name(string id) => new($"mod_{ModifierIconObject.SlotOf(id)}");

    internal static Words Description(string id) => new($"mod_{ModifierIconObject.SlotOf(id)}_desc");

    /// <summary>
    /// How long the modifier lasts when it has just been won. Empty if the id isn't a modifier, or if the modifier is
    /// used up immediately.
    /// </summary>
    internal static string FormatDuration(string id) =>
        ModifiersManager.instance.modifiers.FirstOrDefault(modifier => modifier.id == id) switch
        {
            null => "",
            { timer: > 0 and var seconds } => LocalizationManager.instance.GetTimeLength(seconds),
            { count: var uses } => FormatUses(id, $"{uses}"),
        };

    /// <summary>How much is left of an active modifier.</summary>
    internal static string FormatRemaining(ActiveModifierDTO mod) =>
        mod.IsStocked
            ? FormatUses(mod.dto.id, $"{mod.RemainingStock}/{mod.dto.count}")
            : LocalizationManager.instance.GetTimeShort(mod.GetETA());

    /// <summary>Returns a text that says for how many more days the modifier lasts after the current one.</summary>
    internal static string LeftAfterToday(int days) => new Words("mod_days_after", ("[0]", $"{days}")).ToString();

    static string FormatUses(string id, string uses) =>
        DayModifiers.All.Contains(id) ? new Words("mod_days", ("[0]", $"{uses}")).ToString()
        : id == "MINI" ? ""
        : new Words("mod_turns", ("[0]", $"{uses}")).ToString();
}
