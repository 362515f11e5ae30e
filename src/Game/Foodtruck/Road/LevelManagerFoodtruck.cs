using System.Text.Json;

namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// The thirty days of the truck's road, and how far the player has come on it. Each road has a new random kitchen, and
/// its days have new random rules. The days' targets depend on the player's stars, and on how many roads they have
/// started during the current race.
/// </summary>
public sealed class LevelManagerFoodtruck : OnePerGame<LevelManagerFoodtruck>
{
    /// <summary>How many machines and how many dishes are available from the first day on.</summary>
    const int AtStart = 3;

    internal const int LastDay = 30;

    /// <summary>
    /// The days that all players get, unless there are several sets of days for players with different numbers of
    /// stars.
    /// </summary>
    public TextAsset foodtruck_level = new("foodtruck/levels_3.json");

    /// <summary>The days for players with few, more and many stars.</summary>
    public IReadOnlyList<TextAsset> foodtruck_levels =
    [
        new("foodtruck/levels_3.json"),
        new("foodtruck/levels_5.json"),
        new("foodtruck/levels_7.json"),
    ];

    public LevelDataFoodtruck level_data { get; private set; } = new();

    /// <summary>The selected day.</summary>
    public int day = 1;

    readonly Saved<int> bestDay = new("dayFoodtruckMod", 1);
    readonly Saved<string> tutos_vistos = new("_Tuto_vistos_data_FOODTRUCK", "");

    /// <summary>True once the player has seen the chains fall off the truck on the map of cafes.</summary>
    internal readonly Saved<bool> hasSeenUnlock = new("ftr_unlock_seen", false);

    internal IEnumerable<string> SaveIds => [bestDay.Id, tutos_vistos.Id];

    bool hasBestDay;

    /// <summary>True once the machines and dishes of this road's kitchen have been distributed over its days.</summary>
    bool isLevelConfig;

    int variant_version = -1;

    protected override void InstanceCreated()
    {
        if (CreateLevels(GetStageLevel(0)) is not { } data)
            return;
        level_data = data;
        foreach (var level in data.Days)
            level.PrepareForPlay();
    }

    internal void OnLoadData(bool isNewVersion)
    {
        day = DayBest;
        isLevelConfig = false;
        if (isNewVersion)
            ResetData();
    }

    /// <summary>The selected day. Selecting a later day than ever before also raises <see cref="DayBest"/>.</summary>
    public int Day
    {
        get => day;
        set
        {
            day = value;
            if (DayBest >= value)
                return;
            hasBestDay = true;
            TrackingAnalManager.Instance.SetCurentLevel(StageId.FTR, value);
            TrackingAnalManager.Instance.SetUserProperty(
                "current_foodtruck_reset",
                FoodtruckProgressController.instance.getCurrentPlays
            );
            bestDay.Value = value;
        }
    }

    /// <summary>The latest day that the player may play.</summary>
    public int DayBest => bestDay.Value;

    /// <summary>True once the last day of the road has been won.</summary>
    public bool isComplete => day >= level_data.levels.Length;

    public bool IsInfinityModeActive() => day > LastDay;

    /// <summary>
    /// True if the player has reached a new day since this was last read. Reading this clears it, even in a debugger.
    /// </summary>
    public bool HasBestDay
    {
        get
        {
            var result = hasBestDay;
            hasBestDay = false;
            return result;
        }
    }

    /// <summary>
    /// Returns a day by number, or the selected day for -1. Beyond the end of the road, returns the last day.
    /// </summary>
    public LevelDTOFoodtruck? GetLevel(int level) =>
        level_data.GetLevel(Math.Min(level == -1 ? day : level, level_data.levels.Length - 1));

    internal LevelDTOFoodtruck Today =>
        GetLevel(-1) ?? throw new InvalidOperationException($"The truck's road has no day {day}.");

    public LevelData.LevelGameplayConfigDTO GetLevelGameplayConfig() => Today.GetLevelGameplayConfig();

    public int GetVariantVersion() => variant_version;

    /// <summary>Returns the file with a set of days. The index -1 stands for the set that all players get.</summary>
    public TextAsset GetStageLevel(int calibration_index) =>
        calibration_index < 0 ? foodtruck_level : foodtruck_levels[calibration_index];

    /// <summary>Reads a table of days. Returns null if it can't be read.</summary>
    public static LevelDataFoodtruck? CreateLevels(TextAsset textAsset)
    {
        try
        {
            var data = JsonHelper.ParseTable<LevelDataFoodtruck>(textAsset.text);
            data.CheckData();
            return data;
        }
        catch (JsonException fault)
        {
            Log.Error($"Error at parsing levels: {fault.Message}");
            return null;
        }
    }

    /// <summary>
    /// Returns the index of the set of days for players with as many stars as this one, or -1 if all players get the
    /// same set.
    /// </summary>
    public int GetCalibrationIndex() =>
        new LevelManager.LevelStageDTO(StageId.FTR, foodtruck_level, foodtruck_levels).GetCalibrationIndex();

    /// <summary>
    /// Loads the set of days that matches the player's stars. Called each time the player comes to the road.
    /// </summary>
    public void RefreshLevels()
    {
        var index = GetCalibrationIndex();
        if (CreateLevels(GetStageLevel(index)) is not { } data)
            return;
        variant_version = index;
        level_data.CreateLevels(data);
        Recalibrate(GameConfigFoodtruck.Clalibration_Ids[Math.Clamp(index, 0, 2)]);
        level_data.CheckData();
        if (!isLevelConfig)
            DistributeKitchen();
    }

    public void Recalibrate(string cal_id) =>
        Recalibrate(LevelFTRCalibration.FromJSON(Tracking.instance.GetRemoteValue(cal_id)).calibration);

    public void Recalibrate(List<LevelRTFCalibrationDTO> calibration_rtf)
    {
        foreach (var row in calibration_rtf)
            level_data.levels.ElementAtOrDefault(row.level)?.Calibrate(row);
    }

    internal bool IsThereFromTheStart(string dish) =>
        FoodtruckManager.instance.selector_machines.GetSelectionsProducts.Take(AtStart).Contains(dish);

    /// <summary>
    /// Distributes the kitchen's machines and dishes over the days of the road. The player has the first ones from the
    /// start, and gets the others as gifts.
    /// </summary>
    void DistributeKitchen()
    {
        FoodtruckManager.instance.CheckData();
        var kitchen = FoodtruckManager.instance.selector_machines;
        var dishes = kitchen.GetSelectionsProducts;
        var machines = kitchen.GetSelectionsMachines;
        SetPrices(dishes, machines);
        GiveStartingItems(dishes.Take(AtStart), machines.Take(AtStart));
        var giftDishes = new Queue<string>(dishes.Skip(AtStart));
        var giftMachines = new Queue<string>(machines.Skip(AtStart));
        foreach (var level in level_data.Days)
            level.AssignGifts(giftDishes, giftMachines);
        isLevelConfig = true;
    }

    static void SetPrices(List<string> dishes, List<string> machines)
    {
        var prices = FoodtruckPriceMachinesController.instance;
        foreach (var (dish, price) in dishes.Zip(prices.ProductsLevelPrices()))
            ProductManager.instance.GetItem(dish)?.levels[1].price = price;
        foreach (var (machine, row) in machines.Zip(prices.SpotsLevelPrices()))
            if (SpotManager.instance.GetItem(machine) is { } spot)
                SetSpotPrice(row, spot);
    }

    /// <summary>
    /// Gives the player the first dishes and machines. Those they already own, from an earlier session on this road,
    /// keep their level.
    /// </summary>
    static void GiveStartingItems(IEnumerable<string> dishes, IEnumerable<string> machines)
    {
        foreach (var id in dishes)
            if (ProductManager.instance.GetItem(id) is { } dish && dish.GetLevel(StageId.FTR) == 0)
                dish.Upgrade(StageId.FTR, saveOnDisk: true);
        foreach (var id in machines)
            if (SpotManager.instance.GetItem(id) is { } machine && machine.GetLevel(StageId.FTR) == 0)
                machine.Upgrade(StageId.FTR, saveOnDisk: true);
    }

    /// <summary>
    /// Sets the prices of a machine's upgrades. Machines of the truck have only one price for each level, because no
    /// other cafe sells them.
    /// </summary>
    public static void SetSpotPrice(FoodtruckPriceMachinesController.SpotPriceListWrapper priceDTO, SpotDTO spotDTO)
    {
        foreach (var level in (ReadOnlySpan<int>)[2, 3])
            if (spotDTO.GetLevelData(level) is { prices: [var first, ..] } data)
                data.prices[0] = first with
                {
                    cost_coins = priceDTO.pricesInRow[level].coins,
                    cost_gems = priceDTO.pricesInRow[level].gems,
                };
    }

    /// <summary>Adjusts the selected day to the road's current difficulty.</summary>
    public void SoftRefreshLevels() => GetLevel(-1)?.SoftRefreshLevels();

    /// <summary>Returns to the beginning of the road, with nothing bought and nothing learned.</summary>
    public void ResetData()
    {
        day = 1;
        isLevelConfig = false;
        hasBestDay = false;
        foreach (var spot in SpotManager.instance.GetItems(StageId.FTR))
            spot.Reset(StageId.FTR);
        foreach (var dish in ProductManager.instance.GetItems(StageId.FTR))
            dish.Reset(StageId.FTR);
        level_data.ResetData();
        ResetTutosVistos();
        bestDay.Value = 1;
    }

    public bool CheckTutoVisto(string id) => tutos_vistos.Value.Contains(id, StringComparison.Ordinal);

    public void SetTutoVisto(string id)
    {
        if (!CheckTutoVisto(id))
            tutos_vistos.Value += $",{id}";
    }

    public void ResetTutosVistos() => tutos_vistos.Value = "";
}
