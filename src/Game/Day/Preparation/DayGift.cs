namespace Kettlorum.Game.Day;

/// <summary>What a day brings: a machine, a recipe, or neither.</summary>
/// <param name="Spot">"MacNone" for none.</param>
/// <param name="Product">"None" for none.</param>
readonly record struct DayGift(string Spot, string Product)
{
    internal static readonly DayGift Nothing = new("MacNone", "None");

    internal static IEnumerable<DayGift> OfAllDays => DayKind.Today.Gifts.Skip(1);

    internal static IEnumerable<DayGift> OfEarlierDays => DayKind.Today.Gifts.Take(DayKind.Today.Day).Skip(1);

    internal static DayGift OfToday => DayKind.Today.Gift;
}
