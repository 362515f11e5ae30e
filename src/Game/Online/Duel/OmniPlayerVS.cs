namespace Kettlorum.Game.Online;

/// <summary>
/// A rival whose recorded day is replayed. Equipment, taps and payments come from the recording. Deviations are
/// counted, and corrected where possible (OmniPlayerVS.Replay.cs).
/// </summary>
/// <remarks>In a duel against a bot, this object only holds the bot's results.</remarks>
public sealed partial class OmniPlayerVS : OmniPlayer
{
    /// <summary>
    /// How many errors a replay may have. With more, the recording is useless and the duel ends. A replay that has
    /// reached this number is logged as out of sync.
    /// </summary>
    internal const int MaxReplayErrors = 10;

    static readonly PerGame<int> faults = new(static () => 0);
    static readonly PerGame<OmniPlayerVS> rival = new(static () => new());

    /// <summary>How many times the replay has deviated from the recording.</summary>
    public static int FAULTS
    {
        get => faults.Value;
        set => faults.Value = value;
    }

    /// <summary>
    /// The rival of the next duel. Until one has been found, this is still the rival of the last duel.
    /// </summary>
    public static OmniPlayerVS Rival => rival.Value;

    /// <summary>The server's record of the rival. Null until a rival has been found.</summary>
    public VS_SaveSystem.MatchDTO? loadedMatch;

    /// <summary>Seed of a bot's random numbers.</summary>
    public int seed;

    /// <summary>First letter of the bot's difficulty, or "0" for a recording.</summary>
    public string bot_difficulty = "0";

    // In the recorded order, because guests choose dishes from the menu by index.
    readonly OrderedDictionary<string, SpotDTO> clonedSpots = [];
    readonly OrderedDictionary<string, ProductDTO> clonedProducts = [];
    readonly Dictionary<string, int> clonedSkills = [];
    readonly Dictionary<SkillId, int> clonedOutfitSkills = [];
    readonly Dictionary<string, string> clonedOutfitSelection = [];
    string[] powerup_selection = ["none", "none", "none"];

    public OmniPlayerVS()
    {
        name = "Rival";
        outfit_pool_id = "player_p2";
        consumer_tag_id = "Customer_Consumer_P2";
        spot_suffix = "_p2";
        storage_mode = StorageMode.None;
    }

    bool IsReading => storage_mode == StorageMode.Read;

    /// <summary>Takes over the results of a bot that played in this rival's place.</summary>
    public void TransferScore(int seed, string botDifficulty, int money, int gems, int supplies)
    {
        this.seed = seed;
        bot_difficulty = botDifficulty;
        money_game = money;
        money_gems_game = gems;
        money_supplies_game = supplies;
    }

    public void TransferStats(Dictionary<string, int> stats) => dict_stats = stats;

    public override void PrepareData()
    {
        var record = loadedMatch is { } match ? GameplayStorage.Deserialize(match.datax) : null;
        storage_mode = record is null ? StorageMode.None : StorageMode.Read;
        gameplayStorage = record ?? new();
        var recordedSeed = record?.GetSeed() ?? 50;
        if (record is not null)
            RestoreEquipment(record);
        random_spawn = new(recordedSeed);
        random_patience = new(recordedSeed);
        random_menu = new(recordedSeed);
        random_menu_size = new(recordedSeed);
        random_tips = new(recordedSeed);
        ClearStats();
        FAULTS = 0;
    }

    /// <summary>
    /// Restores everything the rival owned. Leaves out anything that this version of the game doesn't have.
    /// </summary>
    void RestoreEquipment(GameplayStorage record)
    {
        var stage = LevelManager.instance.Stage;
        clonedSpots.Clear();
        foreach (var (id, level) in record.GetSpots())
            if (SpotManager.instance.GetItem(id)?.Clone() is { } spot && clonedSpots.TryAdd(id, spot))
                spot.SetLevel(Math.Clamp(level, 0, spot.levels.Count - 1), stage);
        clonedProducts.Clear();
        foreach (var (id, level, portions) in record.GetProducts())
            if (ProductManager.instance.GetItem(id)?.Clone() is { } dish && clonedProducts.TryAdd(id, dish))
            {
                dish.SetLevel(Math.Clamp(level, 0, dish.levels.Count - 1), stage);
                dish.empower?.status.stock = Math.Max(0, portions);
            }
        Fill(clonedSkills, record.GetSkills());
        clonedOutfitSkills.Clear();
        foreach (var (id, value) in record.GetOutfitSkills())
            if (Parser.StringToEnum<SkillId>(id, out var isKnown) is var skill && isKnown)
                clonedOutfitSkills.TryAdd(skill, value);
        Fill(clonedOutfitSelection, record.GetOutfitSelection());
        powerup_selection = record.GetPowerUpsSelection();
        active_modifiers = record.GetActiveModifiers();
    }

    static void Fill<T>(Dictionary<string, T> target, List<(string Id, T Value)> recorded)
    {
        target.Clear();
        foreach (var (id, value) in recorded)
            target.TryAdd(id, value);
    }

    public override SpotDTO? GetSpot(string id) => IsReading ? clonedSpots.GetValueOrDefault(id) : base.GetSpot(id);

    public override List<SpotDTO> GetSpots(StageId stage_id) =>
        IsReading ? [.. clonedSpots.Values] : base.GetSpots(stage_id);

    public override ProductDTO? GetProduct(string id) =>
        IsReading ? clonedProducts.GetValueOrDefault(id) : base.GetProduct(id);

    public override List<ProductDTO> GetProducts(StageId stage_id) =>
        IsReading ? [.. clonedProducts.Values] : base.GetProducts(stage_id);

    public override int ConsumeEmpower(string product) =>
        clonedProducts.GetValueOrDefault(product)?.empower?.Consume() ?? 0;

    /// <summary>Returns the level of a skill, or -1 if the skill isn't in the recording.</summary>
    public override int GetSkillLevel(StageId stageId, SkillDTO skill, out int fashion_bonus)
    {
        if (!IsReading)
            return base.GetSkillLevel(stageId, skill, out fashion_bonus);
        fashion_bonus = 0;
        return clonedSkills.GetValueOrDefault(skill.Id, -1);
    }

    public override Dictionary<SkillId, int> GetOutfitSkillValues() => clonedOutfitSkills;

    public override string GetOutfitSelection(OutfitManager.OutfitId outfitId) =>
        IsReading ? clonedOutfitSelection.GetValueOrDefault($"{outfitId}", "") : base.GetOutfitSelection(outfitId);

    public override string[] GetPowerUpSelection() => powerup_selection;

    public override GenderId GetGender() => IsReading ? gameplayStorage.GetGender() : base.GetGender();

    public override LevelData.LevelDTO? GetLevel() =>
        IsReading && loadedMatch is { } match
            ? LevelManager.instance.GetStage()?.GetLevel(match.level)
            : base.GetLevel();

    public override Player GetPlayer() =>
        PlayerManager.instance.Player2
        ?? throw new InvalidOperationException("There is no second cook, so the rival can't play.");

    public override ObjectSpawnerId GetSpawnerId() => ObjectSpawnerId.Consumer_P2;

    public override ComboId GetComboId() => ComboId.AttendCustomer_P2;

    public override CustomerPoint[] GetCustomerPoints() => PointsOf("desk-slot0_p2", "desk-slot1_p2", "desk-slot2_p2");

    public override void FlipSpot(SceneObject o, bool flip_docks) => SecondSeat.Flip(o, flip_docks);

    public override void FlipTakeOrder(TakeOrder o)
    {
        foreach (var collider in o.Object.All<Collider>())
            collider.IsOn = false;
        o.Object.Active = false;
    }

    public override void FlipCustomerPanel(CustomerPanel p) => p.Object.Active = false;

    public override void InitLogic()
    {
        var guests = GetLevelGameplayConfig().qc;
        GenericLogic.instance.SetTrackTarget("attend-customers_p2", guests);
        GenericLogic.instance.SetTrackTarget("spawn-customers_p2", guests);
        money_game = money_gems_game = money_supplies_game = 0;
    }

    public override void SpawnCustomer() => GenericLogic.instance.AddTrackCurrent("spawn-customers_p2", 1);

    public override void AttendCustomer() => GenericLogic.instance.AddTrackCurrent("attend-customers_p2", 1);

    public override void OnTrackComplete(TrackerLogic tracker)
    {
        if (tracker.trigger_id is "stop-game-timeout" or "stop-game-complete" or "stop-spawn_p2")
            ObjectSpawner.Current?.Close(ObjectSpawnerId.Consumer_P2);
    }

    public override void CoinCollect(SceneObject coin, Sprite coin_sr) => SecondSeat.CoinCollect(this, coin, coin_sr);

    public override void SetMoney(int money_game) { }

    public override void UpdateMoney(int money_game) =>
        (HudManager.Current as HudManagerVS)?.SetLeadScore(money_game, this);

    public override void UpdateCustomers() { }

    public override void UpdateCombo(int combo, Vector2 poke_position) { }

    public override void UpdateComboTime(float ntime) { }

    protected override bool CountsForMissions => false;

    public override bool CanShowTip() => false;

    public override bool CanMainSounds() => false;

    public override bool CanChivos() => false;

    public override bool CanShowDeskCoin() => false;
}
