namespace Kettlorum.Game;

/// <summary>What a season's prize looks like on a shelf, and how much of it there is.</summary>
static class GiftPicture
{
    static readonly Dictionary<string, string> powers = new()
    {
        ["happy_bomb"] = "power-bomb", ["fast_forward"] = "power-fast", ["combo_freeze"] = "power-freeze", ["deus_ex_machina"] = "power-drone",
    };

    internal static (string Art, string Amount) Of(SeasonGift gift) => gift switch
    {
        { freeSpins: [var spins, ..] } => ("capsule", $"{spins}"),
        { outfits.Count: > 0 } => ("interface/prize/outfit", ""),
        { species: [var spices, ..] } => ("spice-jars", $"{spices}"),
        { dances.Count: > 0 } => ("music", ""),
        { unlimitedRefills: [var refill, ..] } => ("ingredients-endless", BalanceManager.instance.GetUnlimitedRefill(refill)?.titleUnit ?? ""),
        { currencies: [var sum, ..] } => (CurrencyIcons.Of(sum.currency_id), Goods.GetNiceQuantity(MathF.Round(sum.value))),
        { powerups: [var power, ..] } => (powers.GetValueOrDefault(power.id, "gift"), $"{power.quantity}"),
        { fukus.Count: > 0 } => ("interface/prize/bag-paper-closed", ""),
        { keychains.Count: > 0 } => ("interface/prize/keychain", ""),
        _ => ("gift", ""),
    };
}
