using static Kettlorum.Game.Core.DayRules;

namespace Kettlorum.Game.Day;

/// <summary>
/// Which pranks come along into a day. One that could not be felt there, or would leave the cook stuck, waits for another day: it is neither shown nor used up.
/// </summary>
static class DayPranks
{
    /// <summary>What is felt in a day. The other modifiers work on maps, in shops and on the carousel.</summary>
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

    /// <summary>Never on one day. A burnt dish has to go somewhere, and so has the wrong one when there is no second hand.</summary>
    static readonly (string Strict, string Other)[] quarrels =
    [
        (Trashless, BurnedDishes),
        (Trashless, OneHand),
        (EverybodyServed, OneHand),
    ];

    /// <param name="on">All modifiers that are on.</param>
    /// <param name="day">Its own rules come first.</param>
    internal static bool Waits(string id, IReadOnlyCollection<string> on, DayKind day) =>
        day.Rules.Contains(id)
        || !day.Feels(id)
        || quarrels.Any(pair =>
            pair.Strict == id && (on.Contains(pair.Other) || day.Rules.Contains(pair.Other))
            || pair.Other == id && day.Rules.Contains(pair.Strict)
        );
}
