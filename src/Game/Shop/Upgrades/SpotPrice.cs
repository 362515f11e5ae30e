namespace Kettlorum.Game.Shop;

/// <summary>What a level of a spot costs here and now.</summary>
/// <param name="Coins">On the foodtruck, coins of the road.</param>
/// <param name="Gems">What it costs in gems besides.</param>
/// <param name="Vouchers">In place of both.</param>
readonly record struct SpotPrice(float Coins, float Gems, float Vouchers = 0)
{
    internal bool IsFree => Coins + Gems == 0;

    /// <summary>Whether the player has as much, in ordinary coins: it decides what is chosen for him first.</summary>
    internal bool IsAffordable =>
        BalanceManager.instance.CanAffordCurrency(CurrencyId.Coins, Coins)
        && BalanceManager.instance.CanAffordCurrency(CurrencyId.Gems, Gems);

    internal CurrencySTO[] Parts =>
        [new(CurrencyId.Gems, Gems), new(DayKind.Today.Coins, Coins), new(CurrencyId.VoucherRework, Vouchers)];
}

/// <summary>A price to be read: a picture and a number for each currency that it has.</summary>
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
