using static Kettlorum.Game.Shop.ShopBoxUpgradeStat;

namespace Kettlorum.Game.Shop;

/// <remarks>This file lists the properties that are shown for each kind of machine.</remarks>
public sealed partial class ShopUpgrades
{
    /// <summary>A machine that holds more portions than this counts as unlimited.</summary>
    internal const int UnlimitedCapacity = 900;

    public static List<ShopItemUpgradeStatDTO> GetSpotStats(SpotDTO spot)
    {
        List<ShopItemUpgradeStatDTO> stats = [];
        if (SpotDTO.IsMachine(spot.Id))
            GetMachineStats(spot, stats);
        else if (SpotDTO.IsArcade(spot.Id))
            GetArcadeStats(spot, stats);
        else if (spot.Id == "Wifi")
            GetWifiStats(spot, stats);
        else if (spot.Id == "Warranty")
            GetWarrantyStats(spot, stats);
        return stats;
    }

    /// <summary>
    /// Adds the speed and the capacity of the machine, but only if they improve: a value that is the same at the next
    /// level as at the first level is left out.
    /// </summary>
    static void GetMachineStats(SpotDTO spot, List<ShopItemUpgradeStatDTO> stats)
    {
        if (spot.fab_data?.Get<MachineSpotData>() is not { } data)
            return;
        if (data.production is [var dish, ..])
        {
            var seconds = dish.GetProdTime(1);
            if (seconds > 0)
                AddIfBetter(
                    "stat_prod_speed",
                    level => (seconds - dish.GetProdTime(level)) / seconds,
                    static saved => $"+{Percent(saved)}"
                );
            AddCapacity(level => dish.GetCapacity(level));
        }
        AddCapacity(level => data.GetQuantity(level));

        void AddCapacity(Func<int, float> capacity) =>
            AddIfBetter(
                "stat_capacity",
                capacity,
                now =>
                    now - capacity(1) > UnlimitedCapacity
                        ? LocalizationManager.instance.GetText("max_buy")
                        : Numbers.Format(now)
            );

        void AddIfBetter(string name, Func<int, float> valueAt, Func<float, string> format)
        {
            if (valueAt(NextLevel(spot)) != valueAt(1))
                Add(spot, stats, name, valueAt, format);
        }
    }

    static void GetArcadeStats(SpotDTO spot, List<ShopItemUpgradeStatDTO> stats)
    {
        if (spot.fab_data?.Get<ServicerSpotData>() is not { } data)
            return;
        Add(
            spot,
            stats,
            "stat_money_per_time",
            level => data.GetPrice(level) / 2,
            static money => Numbers.Format(money)
        );
        var name = data.prize.currency_id switch
        {
            CurrencyId.Gems => "stat_gem_chance",
            CurrencyId.Ingredients => "stat_supply_chance",
            _ => "",
        };
        if (name != "" && data.prize_chance >= .01f)
            Add(spot, stats, name, _ => data.prize_chance, Percent);
    }

    static void GetWifiStats(SpotDTO spot, List<ShopItemUpgradeStatDTO> stats)
    {
        if (spot.fab_data?.Get<WifiSpotData>() is not { properties: [_, ..] } data)
            return;
        Add(spot, stats, "stat_success_rate", level => 1 - data.GetProperties(level)!.fail_chance, Percent);
        Add(
            spot,
            stats,
            "stat_seats",
            level => data.GetProperties(level)!.capacity,
            static seats => Numbers.Format(seats)
        );
    }

    static void GetWarrantyStats(SpotDTO spot, List<ShopItemUpgradeStatDTO> stats)
    {
        if (spot.fab_data?.Get<SpotBuffData2>() is not { } data)
            return;
        Add(
            spot,
            stats,
            "stat_success_rate",
            level => Math.Abs(BuffManager.instance.GetStatBuff(data.GetBuffId(level))?.value_mult ?? 0),
            static more => $"+{Numbers.Percent(more)}"
        );
    }

    static int NextLevel(SpotDTO spot) => Math.Min(spot.GetLevel() + 1, spot.levels.Count - 1);

    /// <summary>Adds a property. If its current value is 0, only the next value is shown.</summary>
    static void Add(
        SpotDTO spot,
        List<ShopItemUpgradeStatDTO> stats,
        string name,
        Func<int, float> valueAt,
        Func<float, string> format
    )
    {
        float[] levels = [.. Enumerable.Range(0, spot.levels.Count).Select(valueAt)];
        var now = levels[spot.GetLevel()];
        var next = levels[NextLevel(spot)];
        stats.Add(new(name, spot, levels) { value_lit = format(next), value_lit_prev = now == 0 ? "" : format(now) });
    }

    /// <summary>Writes a whole percentage, rounded down. Inaccurate floats must not turn 15 % into 14 %.</summary>
    internal static string Percent(float share) => Numbers.Percent(MathF.Floor(MathF.Round(share * 100, 3)) / 100);
}
