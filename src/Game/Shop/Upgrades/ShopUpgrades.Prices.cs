namespace Kettlorum.Game.Shop;

/// <remarks>What things cost.</remarks>
public sealed partial class ShopUpgrades
{
    /// <summary>The share that is taken off all prices in gems.</summary>
    public float less_gems_offers;

    /// <summary>What the player has read beside the button.</summary>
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

    /// <summary>As the player reads and pays it. A voucher of this cafe pays for any machine, and goes before money.</summary>
    SpotPrice FullPriceOf(SpotDTO spot, SpotLevelDTO level) =>
        CanPayWithVoucher(spot.Id) ? new(0, 0, Vouchers: 1) : PriceOf(spot, level, GameConfig.Toll_machines(spot));

    static bool CanPayWithVoucher(string id) => !SpotDTO.IsComfort(id) && VoucherManager.instance.GetVoucher(Cafe) >= 1;
}
