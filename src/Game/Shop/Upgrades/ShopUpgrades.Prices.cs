namespace Kettlorum.Game.Shop;

/// <remarks>This file calculates the prices in the current cafe, including discounts and vouchers.</remarks>
public sealed partial class ShopUpgrades
{
    /// <summary>The fraction by which all prices in gems are reduced.</summary>
    public float less_gems_offers;

    /// <summary>The price that is shown beside the button.</summary>
    SpotPrice shown_price;

    public float GetGemPrice(SpotLevelDTO spot_upgrade)
    {
        var gems = spot_upgrade.GetCostGems(Cafe);
        return MathF.Round(gems - gems * less_gems_offers);
    }

    SpotPrice PriceOf(SpotDTO spot, SpotLevelDTO level, int toll = 0)
    {
        var coins = level.GetCostCoins(Cafe);
        var gems = GetGemPrice(level) + toll;
        var isRoad = GameConfigFoodtruck.Modifier_Prices_Machines(
            spot.Id,
            (int)coins,
            (int)gems,
            out var roadCoins,
            out var roadGems
        );
        return isRoad ? new(roadCoins, roadGems) : new(coins, gems);
    }

    /// <summary>
    /// The price that the player sees and pays. If they have a voucher for this cafe, it pays for any machine, and is
    /// used before money.
    /// </summary>
    SpotPrice FullPriceOf(SpotDTO spot, SpotLevelDTO level) =>
        CanPayWithVoucher(spot.Id) ? new(0, 0, Vouchers: 1) : PriceOf(spot, level, GameConfig.Toll_machines(spot));

    static bool CanPayWithVoucher(string id) =>
        !SpotDTO.IsWifiOrWarranty(id) && VoucherManager.instance.GetVoucher(Cafe) >= 1;
}
