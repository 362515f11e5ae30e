using static Kettlorum.Game.MallerManager;

namespace Kettlorum.Game;

/// <remarks>The till. It takes all of a price or nothing; who is short of something is shown where to get it.</remarks>
public sealed partial class ShopWindow
{
    /// <summary>What a coin of the road is worth in gems.</summary>
    const float GemsPerRoadCoin = .002f;

    /// <param name="itemId">What is bought.</param>
    /// <param name="contentType">What for, in the words of the books: <see cref="TrackingAnalManager.SINK_UPGRADES"/>.</param>
    /// <param name="cost_coins">On the foodtruck, in coins of the road.</param>
    /// <param name="cost_gems">In gems, as the next two are in tokens and nails.</param>
    /// <param name="cost_tokens">See above.</param>
    /// <param name="cost_nails">See above.</param>
    /// <param name="txt_cost_coins">The price that blushes when it cannot be paid.</param>
    /// <param name="txt_cost_gems">The same for everything but coins.</param>
    public bool Afford(
        string itemId, string contentType, float cost_coins, float cost_gems, float cost_tokens, float cost_nails, Label? txt_cost_coins, Label? txt_cost_gems)
    {
        var coins = new CurrencySTO(DayKind.Today.Coins, cost_coins);
        if (coins.currency_id == CurrencyId.CoinsFTR && !BalanceManager.instance.CanAffordCurrency(coins)) OfferRoadCoins(cost_coins);
        return Pay(itemId, contentType,
            new(new(CurrencyId.Gems, cost_gems), txt_cost_gems), new(coins, txt_cost_coins),
            new(new(CurrencyId.TokenAF22, cost_tokens), txt_cost_gems), new(new(CurrencyId.Nails, cost_nails), txt_cost_gems));
    }

    /// <summary>Skills cost the same coins everywhere.</summary>
    public bool AffordSkill(string itemId, string contentType, float cost_coins, float cost_gems, Label? txt_cost_coins, Label? txt_cost_gems) =>
        Pay(itemId, contentType, new(new(CurrencyId.Gems, cost_gems), txt_cost_gems), new(new(CurrencyId.Coins, cost_coins), txt_cost_coins));

    /// <summary>Pays with vouchers of this cafe. They are good for its machines alone; who has none pays otherwise, so nobody is told.</summary>
    public bool Afford(string itemId, float cost_voucher)
    {
        if (SpotDTO.IsComfort(itemId) || !BalanceManager.instance.CanAffordCurrency(CurrencyId.VoucherRework, cost_voucher)) return false;
        BalanceManager.instance.SubstractCurrency(CurrencyId.VoucherRework, cost_voucher);
        return true;
    }

    static bool Pay(string itemId, string contentType, params AffordDTO[] price)
    {
        var missing = Array.FindAll(price, static part => !BalanceManager.instance.CanAffordCurrency(part.curr));
        if (missing.Length > 0)
        {
            MallerManager.instance.ShowMallerMenu(itemId, contentType, missing);
            return false;
        }
        foreach (var (part, _) in price)
            if (part.value > 0) BalanceManager.instance.SubstractCurrency(part);
        return true;
    }

    void OfferRoadCoins(float cost) => PopupManager.instance.ShowPopup(PopupId.PopupExchangeGems, popup => popup?.Get<PopupExchangeBuy>()?.SetData(
        cost, GemsPerRoadCoin, CurrencyId.CoinsFTR, "no_coins_ftr", "UpgradeMachineFoodtruck",
        () => GetCategory<ShopUpgrades>()?.ForceUpgrade(), forceUpdateBalance: false, TrackingAnalManager.SINK_UPGRADES));

    /// <summary>Something was paid: what of it can be thrown about bursts out, and the till rings.</summary>
    public void Chachin(Vector2 p, params CurrencySTO[] currencies) => EffectsManager.instance.Chachin(p, Array.FindAll(currencies, static paid =>
        paid.currency_id is CurrencyId.Coins or CurrencyId.Gems or CurrencyId.Nails or CurrencyId.TokenXmas20 or CurrencyId.TokenValentine20 or CurrencyId.VoucherRework));
}
