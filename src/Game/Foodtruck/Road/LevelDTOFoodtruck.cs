using System.Text.Json.Serialization;

namespace Kettlorum.Game.Foodtruck;

/// <summary>One day on the truck's road.</summary>
public sealed class LevelDTOFoodtruck : RTFLevelData.RTFLevelDTO
{
    const string NoRules = "NONE";

    /// <summary>The part of the money that is asked for in any case.</summary>
    public int sub_t_coins;

    /// <summary>What a dish brings on the average.</summary>
    public int avr_coins_prod;

    /// <summary>The share of all possible sales that is asked for.</summary>
    public float rate_sale;

    /// <summary>An advert may double what the day brings, unless this is 0.</summary>
    public int adsCoin;

    /// <summary>The machine and the recipe that the day brings. In the table, anything but "MacNone" and "None" means the next of the road's draw.</summary>
    public string gift_spot = "MacNone";
    public string gift_product = "None";

    /// <inheritdoc cref="LevelData.LevelDTO.ppc"/>
    public float[] ppc = [1, 0];

    /// <inheritdoc cref="LevelData.LevelDTO.tpc"/>
    public float tpc;

    /// <inheritdoc cref="LevelData.LevelDTO.burst"/>
    public float[] burst = [1];

    /// <inheritdoc cref="LevelData.LevelDTO.patience_levels"/>
    public float[] patience_levels = [1];

    /// <summary>Energy that the day costs.</summary>
    public int consume;

    /// <summary>How many of the rules are drawn.</summary>
    public int n_rules;

    /// <summary>How long the day would last if the road were begun for the first time.</summary>
    [JsonIgnore]
    public int base_time;

    /// <summary>Whether the table lets the day bring something. The draw says what.</summary>
    [JsonIgnore]
    bool bringsSpot;

    [JsonIgnore]
    bool bringsProduct;

    /// <summary>Drawn once a road. Null in a table that is only read.</summary>
    Saved<List<string>>? drawn;

    /// <summary>Makes it the player's own.</summary>
    internal void Keep()
    {
        drawn = new($"RuleCreatedFTatLevel{level}", []);
        bringsSpot = gift_spot is not ("" or "MacNone");
        bringsProduct = gift_product is not ("" or "None");
        base_time = time;
    }

    public CurrencySTO Consume => new(CurrencyId.EnergyFTR, consume);

    /// <summary>None, on a day that draws "NONE".</summary>
    public override IReadOnlyList<string> GetRules()
    {
        if (n_rules == 0 || drawn is null)
            return [];
        if (!ValidRules())
            CreateRules();
        return drawn.Value.Contains(NoRules) ? [] : drawn.Value;
    }

    public bool ValidRules() => drawn is { Value.Count: > 0 } && !drawn.Value.Contains("");

    public void CreateRules()
    {
        var luck = FoodtruckManager.instance.GetCurrentRandom("SelectorRules");
        drawn!.Value = [.. rules.OrderBy(_ => luck.Next()).Take(n_rules).Where(static rule => rule.Length > 0)];
        SaveManager.instance.Save(saveCloud: false, "truck-rules");
    }

    /// <summary>The chain counts only on a day that asks for one.</summary>
    public override bool ComputeVictory(GameLogicPlayer seat) =>
        seat.MoneyGame >= t_coins
        && (!GetRules().Contains(DayRules.ComboTarget) || seat.BestCombo >= t_combo)
        && seat.omniPlayer.failed_rule is null;

    public LevelData.LevelGameplayConfigDTO GetLevelGameplayConfig() => new(qc, qc, ppc, tpc, burst, patience_levels);

    /// <summary>The numbers of the same day in another table.</summary>
    internal void CreateLevel(LevelDTOFoodtruck data)
    {
        (qc, time, base_time, ppc, tpc, burst, patience_levels) = (
            data.qc,
            data.time,
            data.time,
            data.ppc,
            data.tpc,
            data.burst,
            data.patience_levels
        );
        consume = data.consume;
        sub_t_coins = data.sub_t_coins;
        avr_coins_prod = data.avr_coins_prod;
        rate_sale = data.rate_sale;
        t_coins = data.t_coins;
        t_combo = data.t_combo;
        adsCoin = data.adsCoin;
    }

    internal void Calibrate(LevelRTFCalibrationDTO row)
    {
        time = base_time = Round(row.time);
        (sub_t_coins, t_coins, rate_sale, t_combo) = (Round(row.sub_t1), Round(row.t1), row.rate_sales, row.combo);
        SetRules(row.rules);

        static int Round(float value) => (int)MathF.Round(value);
    }

    /// <summary>The first two days bring nothing: there is enough to do.</summary>
    internal void TakeGifts(Queue<string> products, Queue<string> spots)
    {
        const int lastWithout = 2;
        var mayBring = level > lastWithout;
        gift_product = mayBring && bringsProduct && products.TryDequeue(out var product) ? product : "None";
        gift_spot = mayBring && bringsSpot && spots.TryDequeue(out var spot) ? spot : "MacNone";
    }

    /// <summary>Makes the days as hard as this road is by now.</summary>
    public void SoftRefreshLevels()
    {
        time = (int)GameConfigFoodtruck.ApplyLevelTimeDificult(level, base_time);
        ppc = GameConfigFoodtruck.ApplyPpcDificult(level);
        patience_levels = GameConfigFoodtruck.ApplyPatienceLevelDificult(level);
        t_coins = GameConfigFoodtruck.ApplyTargetCoinsDificult(
            sub_t_coins,
            t_coins,
            avr_coins_prod,
            qc,
            ppc[1],
            rate_sale
        );
    }

    /// <summary>The next road draws anew.</summary>
    public void ResetData() => drawn?.Value = [];
}
