namespace Kettlorum.Game.Shop;

/// <summary>The price of a level in the current cafe.</summary>
/// <param name="Coins">The price in coins. In the food truck, these are the truck's own coins.</param>
/// <param name="Gems">The price in gems, in addition to the coins.</param>
/// <param name="Vouchers">The price in vouchers, instead of coins and gems.</param>
readonly record struct SpotPrice(float Coins, float Gems, float Vouchers = 0)
{
    internal bool IsFree => Coins + Gems == 0;

    /// <summary>
    /// True if the player has enough gems and ordinary coins. In the food truck, that's not quite right, because the
    /// player pays with other coins there. But this only decides what is selected at first, not what can be bought.
    /// </summary>
    internal bool IsAffordable =>
        BalanceManager.instance.CanAffordCurrency(CurrencyId.Coins, Coins)
        && BalanceManager.instance.CanAffordCurrency(CurrencyId.Gems, Gems);

    internal CurrencySTO[] Parts =>
        [new(CurrencyId.Gems, Gems), new(DayKind.Today.Coins, Coins), new(CurrencyId.VoucherRework, Vouchers)];
}

/// <summary>Shows a price: an icon and a number for each of its currencies.</summary>
sealed class SpotPriceRow : Component
{
    readonly Dictionary<CurrencyId, Label> amounts = [];

    internal SpotPriceRow(SceneObject line, float letterSize)
    {
        foreach (
            var currency in new[] { CurrencyId.Coins, CurrencyId.CoinsFTR, CurrencyId.Gems, CurrencyId.VoucherRework }
        )
        {
            var amount = line.Line(letterSize / 4);
            amount.Picture(CurrencyIcons.Of(currency), letterSize * 1.3f);
            amounts.Add(currency, amount.Read("", letterSize));
        }
    }

    internal Label this[CurrencyId currency] => amounts[currency];

    internal void Show(SpotPrice price)
    {
        foreach (var label in amounts.Values)
            label.Object.Parent!.Active = false;
        foreach (var part in price.Parts)
        {
            if (part.value <= 0)
                continue;
            amounts[part.currency_id].Object.Parent!.Active = true;
            amounts[part.currency_id].Words = $"{part.value:N0}";
        }
    }
}
