namespace Kettlorum.Game.Day;

/// <summary>The gift of a day: a machine, a recipe, or neither.</summary>
/// <param name="Spot">The id of the machine, or "MacNone".</param>
/// <param name="Product">The id of the dish, or "None".</param>
readonly record struct DayGift(string Spot, string Product)
{
    internal static readonly DayGift Nothing = new("MacNone", "None");

    internal static IEnumerable<DayGift> OfAllDays => DayKind.Today.Gifts.Skip(1);

    internal static IEnumerable<DayGift> OfEarlierDays => DayKind.Today.Gifts.Take(DayKind.Today.Day).Skip(1);

    internal static DayGift OfToday => DayKind.Today.Gift;
}
