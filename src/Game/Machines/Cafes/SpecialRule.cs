namespace Kettlorum.Game.Machines;

/// <summary>A special rule that the player should know before the day begins.</summary>
/// <param name="Text">Id of the text for the day's brief.</param>
/// <param name="Mark">The icon for the level map.</param>
sealed record SpecialRule(string Text, string Mark)
{
    static readonly SpecialRule rush = new("brief_rush", "mark/hurry");
    static readonly SpecialRule oneHand = new("brief_one_hand", "mark/one-hand");
    static readonly SpecialRule masks = new("brief_masks", "mark/mask");
    static readonly SpecialRule shelf = new("brief_shelf", "mark/shelf");

    /// <summary>The special rule of this day, or null if it has none.</summary>
    internal static SpecialRule? Of(LevelData.LevelDTO? day) => day?.game_mode == GameModeId.Fast ? rush : null;

    /// <summary>The special rule that applies on all days in this cafe, or null if it has none.</summary>
    internal static SpecialRule? Of(StageId stage) =>
        CafeTable.Of(stage) switch
        {
            { Rules: { } rules } when rules.Contains(DayRules.OneHand) => oneHand,
            { Rules: { } rules } when rules.Contains(DayRules.Masked) => masks,
            { Furniture: var furniture } when Array.Exists(furniture, static piece => piece.Slots > 0) => shelf,
            _ => null,
        };
}
