using static Kettlorum.Game.Core.ModifierIds;

namespace Kettlorum.Game.Day;

/// <summary>
/// Decides which modifiers take effect on a day. If a modifier would go unnoticed on that day, or would leave the cook
/// stuck, it waits for another day. Until then, it's neither shown nor used up.
/// </summary>
static class DayModifiers
{
    /// <summary>The modifiers that work during a day. The others work on maps, in shops and on the carousel.</summary>
    internal static IReadOnlyList<string> All { get; } =
    [
        AllAngry,
        CustomersAngry,
        MachineBreak,
        BurnedDishes,
        RecipeHide,
        Trashless,
        EverybodyServed,
        GiantDishes,
        OneHand,
        TinyPlayer,
        Zombify,
        Storm,
        Balloons,
    ];

    /// <summary>
    /// Pairs of modifiers that never take effect on the same day. If both are active, the strict one waits. For
    /// example, the cook must be able to throw away a burnt dish and, with only one hand, also a wrong one.
    /// </summary>
    static readonly (string Strict, string Other)[] conflicts =
    [
        (Trashless, BurnedDishes),
        (Trashless, OneHand),
        (EverybodyServed, OneHand),
    ];

    /// <summary>Returns true if a modifier has to wait for another day.</summary>
    /// <param name="activeIds">The ids of all active modifiers.</param>
    /// <param name="day">
    /// The day to check. If the day's own rules conflict with the modifier, the modifier waits.
    /// </param>
    internal static bool IsSuppressed(string id, IReadOnlyCollection<string> activeIds, DayKind day) =>
        day.Rules.Contains(id)
        || !day.IsAffectedBy(id)
        || conflicts.Any(pair =>
            pair.Strict == id && (activeIds.Contains(pair.Other) || day.Rules.Contains(pair.Other))
            || pair.Other == id && day.Rules.Contains(pair.Strict)
        );
}
