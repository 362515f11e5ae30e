namespace Kettlorum.Game.Economy;

static class CurrencyIcons
{
    internal static readonly (CurrencyId Id, string Icon)[] All =
    [
        (CurrencyId.Coins, "coin"),
        (CurrencyId.Gems, "gem"),
        (CurrencyId.Ingredients, "ingredients"),
        (CurrencyId.Nails, "nail"),
        (CurrencyId.Tickets, "ticket"),
        (CurrencyId.TicketsDecos, "decoration-ticket"),
        (CurrencyId.StageVoucher, "stage-voucher"),
        (CurrencyId.VoucherRework, "rework-voucher"),
        (CurrencyId.GachaSpin, "capsule"),
        (CurrencyId.Spices, "spice-jar"),
        (CurrencyId.IngredientsUnlimit, "ingredients-endless"),
        (CurrencyId.Powerups, "power-any"),
        (CurrencyId.TokenXmas20, "event-token"),
        (CurrencyId.TokenAprils20, "event-token"),
        (CurrencyId.TokenValentine20, "event-token"),
        (CurrencyId.TokenHall20, "event-token"),
        (CurrencyId.TokenAF22, "event-token"),
        (CurrencyId.TokenMiniGame, "minigame-token"),
        (CurrencyId.TokenMiniGameHall, "cat-token"),
        (CurrencyId.TokenMiniGameXmas, "poker-chip"),
        (CurrencyId.CoinsFTR, "truck-coin"),
        (CurrencyId.EnergyFTR, "truck-energy"),
        (CurrencyId.FuelFTR, "truck-fuel"),
        (CurrencyId.KeyVal26, "golden-key"),
    ];

    /// <summary>Returns the picture of a currency. If it has none, it's shown as a gift.</summary>
    internal static string Of(CurrencyId id) =>
        id == CurrencyId.TokenAF22 ? SeasonLook.Token : Array.Find(All, currency => currency.Id == id).Icon ?? "gift";
}
