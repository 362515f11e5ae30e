namespace Kettlorum.Game.Events;

/// <summary>Finds the icon for a season's prize, and the amount to show with it.</summary>
static class GiftPicture
{
    const string EndlessIngredients = "ingredients-endless";

    internal static (string Art, string Amount) Of(SeasonGift gift)
    {
        var (art, count) = Count(gift);
        return (art, FormatAmount(art, count));
    }

    /// <summary>Combines several gifts, so that each kind is shown only once.</summary>
    internal static IReadOnlyList<(string Art, string Amount)> Of(IEnumerable<SeasonGift> gifts) =>
        [
            .. gifts
                .Select(Count)
                .GroupBy(static gift => gift.Art, static gift => gift.Count)
                .Select(static kind => (kind.Key, FormatAmount(kind.Key, kind.Sum()))),
        ];

    /// <summary>Returns the amount as text. It is empty for a single item.</summary>
    static string FormatAmount(string art, float count) =>
        art == EndlessIngredients ? LocalizationManager.instance.GetTimeLength(TimeSpan.FromSeconds(count))
        : count > 1 ? Numbers.Format(count)
        : "";

    static (string Art, float Count) Count(SeasonGift gift) =>
        gift switch
        {
            { freeSpins: [var spins, ..] } => ("capsule", spins),
            { outfits.Count: > 0 } => ("interface/prize/outfit", 1),
            { species: [var spices, ..] } => ("spice-jars", spices),
            { dances.Count: > 0 } => ("music", 1),
            { unlimitedRefills: [var refill, ..] } => (
                EndlessIngredients,
                BalanceManager.instance.GetUnlimitedRefill(refill)?.duration ?? 0
            ),
            { currencies: [var amount, ..] } => (CurrencyIcons.Of(amount.currency_id), MathF.Round(amount.value)),
            { powerups: [var power, ..] } => (PowerUpTable.IconOf(power.id), power.quantity),
            { fukus.Count: > 0 } => ("interface/prize/bag-paper-closed", 1),
            { keychains.Count: > 0 } => ("interface/prize/keychain", 1),
            _ => ("gift", 1),
        };
}
