namespace Kettlorum.Game.Machines;

/// <summary>A special rule, which the player has to know before the day begins.</summary>
/// <param name="Text">The ID of the text that explains the rule in the briefing before the day.</param>
/// <param name="Mark">The path of the icon that marks the rule on the map of days.</param>
sealed record SpecialRule(string Text, string Mark)
{
    static readonly SpecialRule rush = new("brief_rush", "mark/hurry");
    static readonly SpecialRule oneHand = new("brief_one_hand", "mark/one-hand");
    static readonly SpecialRule masks = new("brief_masks", "mark/mask");
    static readonly SpecialRule shelf = new("brief_shelf", "mark/shelf");

    /// <summary>Returns the special rule of a single day, or null if it has none.</summary>
    internal static SpecialRule? Of(LevelData.LevelDTO? day) => day?.game_mode == GameModeId.Fast ? rush : null;

    /// <summary>Returns the special rule that applies in a cafe every day, or null if there's none.</summary>
    internal static SpecialRule? Of(StageId stage) =>
        CafeTable.Of(stage) switch
        {
            { Rules: { } rules } when rules.Contains(ModifierIds.OneHand) => oneHand,
            { Rules: { } rules } when rules.Contains(ModifierIds.Masked) => masks,
            { Furniture: var furniture } when Array.Exists(furniture, static piece => piece.Slots > 0) => shelf,
            _ => null,
        };
}
