namespace Kettlorum.Game.Day;

/// <summary>What happens to a player from the preparation of a day to its end.</summary>
public partial class OmniPlayer
{
    /// <summary>
    /// The money earned on the most recent day. Like the fields below, it is only set once the day has ended.
    /// </summary>
    protected int money_game;
    protected int money_gems_game;
    protected int money_supplies_game;

    /// <summary>The seconds that were played on the most recent day.</summary>
    protected float time_game;

    public int MoneyGame => money_game;
    public int MoneyGemsGame => money_gems_game;
    public int MoneySuppliesGame => money_supplies_game;
    public float TimeGame => time_game;

    /// <summary>
    /// Decides at random how many guests come at a time. This generator and those below each decide one thing about the
    /// guests, so that a recorded day can bring the same guests again. They're seeded when the day is prepared.
    /// </summary>
    public Random random_spawn = new(0);
    public Random random_patience = new(0);
    public Random random_menu = new(0);
    public Random random_menu_size = new(0);
    public Random random_tips = new(0);

    /// <summary>A factor for how quickly the guests lose patience. 1 is usual.</summary>
    public float CustomerPatienceDecayRate { get; set; } = 1;

    /// <summary>
    /// Prepares the player for a new day, with new random numbers, the day's modifiers and an empty recording.
    /// </summary>
    public virtual void PrepareData()
    {
        gameplayStorage = new();
        var seed = Chance.Shared.Next(0, int.MaxValue - 1);
        random_spawn = new(seed);
        random_patience = new(seed);
        random_menu = new(seed);
        random_menu_size = new(seed);
        random_tips = new(seed);
        GetActiveModifiers();
        AddActiveRulesToModifiers();
        if (DayKind.Today.MenuSeed is { } menu)
        {
            random_menu = new(menu);
            random_menu_size = new(menu);
        }
        if (CanWrite)
            gameplayStorage.StoreSeed(seed);
        ClearStats();
    }

    /// <summary>Returns the number of guests who come, and how they behave.</summary>
    public virtual LevelData.LevelGameplayConfigDTO GetLevelGameplayConfig() => DayKind.Today.GuestsOf(this);

    /// <summary>
    /// Sets how many guests this player has to serve, and resets the money earned on the previous day.
    /// </summary>
    public virtual void InitLogic()
    {
        var config = GetLevelGameplayConfig();
        var logic = GenericLogic.instance;
        logic.SetTrackTarget("attend-customers", config.qc);
        logic.SetTrackTarget("spawn-customers", config.qc);
        logic.SetTrackTarget("spawn-cinephilers", config.cinephilers_qc);
        money_game = money_gems_game = money_supplies_game = 0;
    }

    public virtual void InitConsumerCommander()
    {
        var seconds = GetLevelGameplayConfig().tpc;
        ObjectSpawner.instance.SetCooldown(GetSpawnerId(), 0, seconds, seconds);
    }

    public virtual void GameRun()
    {
        CustomerPatienceDecayRate = 1;
        gameplayStorage.OnGameRun();
    }

    /// <summary>
    /// Called in every fixed step. Bots and recordings override this to play. For the human player it does nothing,
    /// because they act by tapping.
    /// </summary>
    public virtual void GameUpdate(float dt) { }
}
