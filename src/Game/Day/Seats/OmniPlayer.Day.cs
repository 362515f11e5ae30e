namespace Kettlorum.Game.Day;

/// <summary>From the preparation of a day to its end.</summary>
public partial class OmniPlayer
{
    /// <summary>Money, gems, supplies and seconds of the last day, known when it has ended.</summary>
    protected int money_game;
    protected int money_gems_game;
    protected int money_supplies_game;

    /// <inheritdoc cref="money_game"/>
    protected float time_game;

    public int MoneyGame => money_game;
    public int MoneyGemsGame => money_gems_game;
    public int MoneySuppliesGame => money_supplies_game;
    public float TimeGame => time_game;

    /// <summary>Each decides one thing about the guests, so that a recorded day brings the same ones. Prepared with each day.</summary>
    public Random random_spawn = new(0);
    public Random random_patience = new(0);
    public Random random_menu = new(0);
    public Random random_menu_size = new(0);
    public Random random_tips = new(0);

    /// <summary>How fast the guests lose patience, against the usual.</summary>
    public float CustomerPatienceDecayRate { get; set; } = 1;

    /// <summary>Makes ready for a new day: new luck, new rules, an empty record.</summary>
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

    /// <summary>How many guests the day brings, and how they are.</summary>
    public virtual LevelData.LevelGameplayConfigDTO GetLevelGameplayConfig() => DayKind.Today.GuestsOf(this);

    /// <summary>Tells the level what this player has to do.</summary>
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

    /// <summary>Every fixed step. The human acts by himself; a bot and a recording do it here.</summary>
    public virtual void GameUpdate(float dt) { }
}
