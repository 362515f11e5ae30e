namespace Kettlorum.Game.Machines;

/// <summary>What one has to know of a day before it begins, in one line and one mark.</summary>
/// <param name="Text">For the brief.</param>
/// <param name="Mark">For the map of days.</param>
sealed record CafeIdea(string Text, string Mark)
{
    static readonly CafeIdea rush = new("brief_rush", "mark/hurry");
    static readonly CafeIdea oneHand = new("brief_one_hand", "mark/one-hand");
    static readonly CafeIdea masks = new("brief_masks", "mark/mask");
    static readonly CafeIdea shelf = new("brief_shelf", "mark/shelf");

    /// <summary>What is special on one day.</summary>
    internal static CafeIdea? Of(LevelData.LevelDTO? day) => day?.game_mode == GameModeId.Fast ? rush : null;

    /// <summary>What is special there on all days.</summary>
    internal static CafeIdea? Of(StageId stage) =>
        CafeTable.Of(stage) switch
        {
            { Rules: { } rules } when rules.Contains(DayRules.OneHand) => oneHand,
            { Rules: { } rules } when rules.Contains(DayRules.Masked) => masks,
            { Furniture: var furniture } when Array.Exists(furniture, static piece => piece.Slots > 0) => shelf,
            _ => null,
        };
}
