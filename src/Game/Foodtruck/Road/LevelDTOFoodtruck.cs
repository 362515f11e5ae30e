using System.Text.Json.Serialization;

namespace Kettlorum.Game.Foodtruck;

/// <summary>A day on the truck's road.</summary>
public sealed class LevelDTOFoodtruck : RTFLevelData.RTFLevelDTO
{
    const string NoRules = "NONE";

    /// <summary>
    /// The fixed part of the day's money target. On later roads, a fraction of the expected sales is added to it.
    /// </summary>
    public int sub_t_coins;

    /// <summary>What a dish earns on average.</summary>
    public int avr_coins_prod;

    /// <summary>The fraction of the expected sales that is added to the target.</summary>
    public float rate_sale;

    /// <summary>If this is greater than 0, the player can double the day's earnings by watching an advert.</summary>
    public int adsCoin;

    /// <summary>
    /// The machine that the player gets as a gift on this day, or "MacNone". Any other value in the table is replaced
    /// by the next machine of the road's random kitchen.
    /// </summary>
    public string gift_spot = "MacNone";

    /// <summary>
    /// The dish whose recipe the player gets as a gift on this day, or "None". Any other value in the table is replaced
    /// by the next dish of the road's random kitchen.
    /// </summary>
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

    /// <summary>How many rules are chosen at random for the day.</summary>
    public int n_rules;

    /// <summary>Seconds that the day lasts on the player's first road of a race. On later roads it's shorter.</summary>
    [JsonIgnore]
    public int base_time;

    /// <summary>
    /// True if the table allows a machine as a gift on this day. Which machine it is depends on the road's random
    /// kitchen.
    /// </summary>
    [JsonIgnore]
    bool hasMachineGift;

    [JsonIgnore]
    bool hasDishGift;

    /// <summary>
    /// The rules that were chosen at random for this day on the current road. Null if the table is only read, not
    /// played.
    /// </summary>
    Saved<List<string>>? savedRules;

    /// <summary>
    /// Prepares the day for playing, so that it gets random rules and saves them. Days in tables that are only read
    /// don't need this.
    /// </summary>
    internal void PrepareForPlay()
    {
        savedRules = new($"RuleCreatedFTatLevel{level}", []);
        hasMachineGift = gift_spot is not ("" or "MacNone");
        hasDishGift = gift_product is not ("" or "None");
        base_time = time;
    }

    public CurrencySTO Consume => new(CurrencyId.EnergyFTR, consume);

    /// <summary>
    /// Returns the day's rules. If they haven't been chosen for the current road yet, chooses them at random first.
    /// The list is empty if "NONE" was chosen.
    /// </summary>
    public override IReadOnlyList<string> GetRules()
    {
        if (n_rules == 0 || savedRules is null)
            return [];
        if (!ValidRules())
            CreateRules();
        return savedRules.Value.Contains(NoRules) ? [] : savedRules.Value;
    }

    public bool ValidRules() => savedRules is { Value.Count: > 0 } && !savedRules.Value.Contains("");

    public void CreateRules()
    {
        var random = FoodtruckManager.instance.GetCurrentRandom("SelectorRules");
        savedRules!.Value = [.. rules.OrderBy(_ => random.Next()).Take(n_rules).Where(static rule => rule.Length > 0)];
        SaveManager.instance.Save(saveCloud: false, "truck-rules");
    }

    /// <summary>The combo counts only on days with a combo target.</summary>
    public override bool ComputeVictory(GameLogicPlayer seat) =>
        seat.MoneyGame >= t_coins
        && (!GetRules().Contains(ModifierIds.ComboTarget) || seat.BestCombo >= t_combo)
        && seat.omniPlayer.failed_rule is null;

    public LevelData.LevelGameplayConfigDTO GetLevelGameplayConfig() => new(qc, qc, ppc, tpc, burst, patience_levels);

    /// <summary>Copies the values of the same day from another table.</summary>
    internal void CreateLevel(LevelDTOFoodtruck data)
    {
        qc = data.qc;
        time = data.time;
        base_time = data.time;
        ppc = data.ppc;
        tpc = data.tpc;
        burst = data.burst;
        patience_levels = data.patience_levels;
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
        sub_t_coins = Round(row.sub_t1);
        t_coins = Round(row.t1);
        rate_sale = row.rate_sales;
        t_combo = row.combo;
        SetRules(row.rules);

        static int Round(float value) => (int)MathF.Round(value);
    }

    /// <summary>
    /// Makes the next dish and the next machine of the road's kitchen the gifts for this day, if the table of days
    /// allows such gifts on it. There are none on the first two days, because players already have enough to learn.
    /// </summary>
    internal void AssignGifts(Queue<string> products, Queue<string> spots)
    {
        const int lastDayWithoutGifts = 2;
        var mayHaveGifts = level > lastDayWithoutGifts;
        gift_product = mayHaveGifts && hasDishGift && products.TryDequeue(out var product) ? product : "None";
        gift_spot = mayHaveGifts && hasMachineGift && spots.TryDequeue(out var spot) ? spot : "MacNone";
    }

    /// <summary>Adjusts the day to the road's current difficulty.</summary>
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

    /// <summary>Clears the day's rules, so that new ones are chosen for the next road.</summary>
    public void ResetData() => savedRules?.Value = [];
}
