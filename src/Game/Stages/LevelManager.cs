namespace Kettlorum.Game.Stages;

/// <summary>
/// Manages all cafes, and knows which one the player is in. A cafe is a <see cref="StageDTO"/>, and its days are a
/// <see cref="LevelData"/>. Both come from the content folder: the cafes from stages.json, and their days from the
/// folder days.
/// </summary>
public sealed partial class LevelManager : OnePerGame<LevelManager>
{
    /// <summary>The price of a season, and of opening one of its cafes.</summary>
    public static readonly CurrencySTO SEASON_BUY_PRICE = new(CurrencyId.Gems, 10);

    readonly Dictionary<StageId, StageDTO> dict_stages = [];

    /// <summary>
    /// True after a cafe was opened. The level map may then ask the player to rate the game, and sets this to false.
    /// </summary>
    public static bool flag_openning
    {
        get => openning.Value;
        set => openning.Value = value;
    }
    static readonly PerGame<bool> openning = new(static () => false);

    /// <summary>All cafes, in the order of content/stages.json.</summary>
    public StageDTO[] stages { get; private set; } = [];

    /// <summary>The files with the days of each cafe.</summary>
    public IReadOnlyList<LevelStageDTO> list_stageData = [];

    public StageCalibracion stage_level_remote_calibracion { get; } = new();

    /// <summary>The cafe that the player is in, or None until one is chosen.</summary>
    public StageId stage { get; private set; }

    /// <summary>The cafe that the player visited last.</summary>
    readonly Saved<StageId> lastStage = new("lastStage", StageId.None);

    /// <summary>The page of the stage map that was shown last.</summary>
    readonly Saved<int> lastWorld = new("lastWorld", 0);

    /// <summary>The fee that <see cref="DayFee"/> may have to refund.</summary>
    internal readonly Saved<int> day_fee = new("day_fee", 0);

    /// <summary>The currency in which <see cref="day_fee"/> was paid.</summary>
    internal readonly Saved<CurrencyId> day_fee_currency = new("day_fee_currency", CurrencyId.Ingredients);

    /// <summary>
    /// How much of <see cref="day_fee_currency"/> the player had before paying <see cref="day_fee"/>.
    /// </summary>
    internal readonly Saved<int> day_fee_owned = new("day_fee_owned", 0);

    /// <summary>Raised once a second, and whenever the state of a cafe may have changed.</summary>
    public event Action? onTick;

    /// <summary>Raised when a cafe has received its highest decoration level without any waiting time.</summary>
    public event Action<StageId>? onWarpRefurbish;

    protected override void InstanceCreated()
    {
        var rows = StageTable.Read();
        var files = rows.SelectMany(static row => row.DayFiles)
            .Distinct()
            .ToDictionary(static file => file, static file => new TextAsset($"days/{file}.json"));
        list_stageData =
        [
            .. rows.Select(row => new LevelStageDTO(
                row.Stage,
                files[row.Days],
                [.. row.Variants.Select(file => files[file])]
            )),
        ];
        stages = [.. rows.Zip(list_stageData, static (row, files) => new StageDTO(row, files.stage_level))];
        for (var i = 0; i < stages.Length; i++)
        {
            stages[i].stage_index = i;
            dict_stages.Add(stages[i].stage_id, stages[i]);
        }
    }

    /// <summary>The cafe that the player is in. Set it to take the player to another cafe, or to none.</summary>
    public StageId Stage
    {
        get => stage;
        set
        {
            stage = value;
            if (value == StageId.None)
            {
                TrackingAnalManager.Instance.FlushEarnVC();
                TrackingAnalManager.Instance.FlushSpendVC();
            }
            else if (value == StageId.FTR)
            {
                TrackingAnalManager.Instance.SetUserProperty(
                    "current_foodtruck_reset",
                    FoodtruckProgressController.instance.getTotalPlays
                );
                TrackingAnalManager.Instance.SetCurentLevel(value, LevelManagerFoodtruck.instance.DayBest);
            }
            else
                Enter(value);
        }
    }

    void Enter(StageId cafe)
    {
        LastStage = cafe;
        TrackingAnalManager.Instance.SetCurrentStage($"{cafe}");
        if (GetStage(cafe) is not { } stage)
            return;
        stage.CompensateChivos();
        TrackingAnalManager.Instance.SetCurentLevel(cafe, stage.DayBest);
    }

    public StageId LastStage
    {
        get => lastStage.Value;
        set => lastStage.Value = value;
    }
    public int LastWorld
    {
        get => lastWorld.Value;
        set => lastWorld.Value = value;
    }

    /// <summary>
    /// Returns a cafe, or the one that the player is in if no id is given. Returns null if there's no such cafe, for
    /// example for the food truck.
    /// </summary>
    public StageDTO? GetStage(StageId stage_id = StageId.None) =>
        dict_stages.GetValueOrDefault(stage_id == StageId.None ? stage : stage_id);

    public StageDTO? GetStage(int stage_index) => stages.ElementAtOrDefault(stage_index);

    public LevelStageDTO? GetLevelStageDTO(StageId stage_id) =>
        list_stageData.FirstOrDefault(files => files.Stage == stage_id);

    public float GetCalibrationPercent(StageId stageId, int index) =>
        stage_level_remote_calibracion.GetPercentCalibration(stageId, index);
}
