namespace Kettlorum.Game.Bot;

/// <summary>
/// A player controlled by the computer, either as the rival in a duel or alone in a cafe. Start here to read how the
/// bots work. Everything on the bot's side of the floor reports to this class as it would to the human player.
/// OmniPlayerAI.Data.cs chooses its upgrades and clothes for each match, OmniPlayerAI.Things.cs gives them to the game,
/// and <see cref="AiBrain"/> decides what the bot does.
/// </summary>
public partial class OmniPlayerAI : OmniPlayer
{
    /// <summary>If true, each match gets a new <see cref="seed"/>.</summary>
    public bool randomizeSeed = true;

    /// <summary>The seed for everything that is random about the bot and its guests.</summary>
    public int seed = 50;

    internal Random random_reaction = new(0);

    /// <summary>The difficulties that the bot can have, from the weakest to the strongest.</summary>
    public IReadOnlyList<AiDifficulty> difficultyOptions = AiDifficulty.All;

    public AiDifficulty difficulty = AiDifficulty.All[0];

    /// <summary>The neighbour whose clothes and habits the bot has. Null if it has its own.</summary>
    public Neighbours.Cook? neighbour;

    /// <summary>When the bot ranks its work, how much weight it gives to guests who will leave soon.</summary>
    public float urgencyWeight = 2;

    /// <summary>When the bot ranks its work, how much weight it gives to machines that are near.</summary>
    public float proximityWeight = 1;

    /// <summary>
    /// When the bot ranks its work, how much weight it gives to dishes that were cooked ahead with spices.
    /// </summary>
    public float empowerWeight = 1;

    /// <summary>The bot's estimate of how long a tap takes, in seconds.</summary>
    public float averageActionDuration = 1;

    /// <summary>Receives the bot's results at the end of the day. Null if they aren't needed.</summary>
    public OmniPlayerVS? omniPlayerVS;

    AiBrain? aiBrain;

    static readonly PerGame<OmniPlayerAI> rival = new(static () => new() { omniPlayerVS = OmniPlayerVS.Rival });

    /// <summary>The bot that plays the rival in duels.</summary>
    public static OmniPlayerAI Rival => rival.Value;

    public OmniPlayerAI()
    {
        name = "Bot";
        outfit_pool_id = "player_p2";
        consumer_tag_id = "Customer_Consumer_P2";
        spot_suffix = "_p2";
    }

    /// <summary>True if the bot plays a cafe's day alone, and not a duel.</summary>
    bool IsAlone => spot_suffix.Length == 0;

    /// <summary>The difficulty in this match, including the effects of the neighbour's habit.</summary>
    internal AiDifficulty Skill { get; private set; } = AiDifficulty.All[0];

    /// <summary>The bot's cook, or null until it exists.</summary>
    internal Player? Cook =>
        PlayerManager.Current is not { } seats ? null
        : seats.Player1?.omniPlayer == this ? seats.Player1
        : seats.Player2?.omniPlayer == this ? seats.Player2
        : null;

    /// <summary>Finds something on the bot's side of the floor, or returns null if it isn't there.</summary>
    internal ObjectPoke? Find(string name) => WorldIso.instance.GetPoke(name + spot_suffix);

    public override void PrepareData()
    {
        storage_mode = StorageMode.AI;
        aiBrain = null;
        if (!isBuilt)
            BuildDatax();
        random_spawn = new(seed);
        random_patience = new(seed);
        random_menu = new(seed);
        random_menu_size = new(seed);
        random_tips = new(seed);
        random_reaction = new(seed);
        ClearStats();
    }

    /// <summary>Discards what the bot owns, so that it's chosen again for the next day.</summary>
    public virtual void AIReset()
    {
        isBuilt = false;
        aiBrain = null;
    }

    public override void InitLogic()
    {
        var guests = GetLevelGameplayConfig().qc;
        GenericLogic.instance.SetTrackTarget($"attend-customers{spot_suffix}", guests);
        GenericLogic.instance.SetTrackTarget($"spawn-customers{spot_suffix}", guests);
        money_game = money_gems_game = money_supplies_game = 0;
    }

    public override void GameRun()
    {
        CustomerPatienceDecayRate = 1;
        aiBrain = new(this);
    }

    public override void GameUpdate(float dt) => CallBrain(brain => brain.Update(dt));

    /// <summary>
    /// Calls the brain, if there is one. Errors are logged, so that they stop neither the game nor the bot.
    /// </summary>
    void CallBrain(Action<AiBrain> action)
    {
        if (aiBrain is not { } brain)
            return;
        try
        {
            action(brain);
        }
        catch (Exception fault)
        {
            Log.Error($"The bot '{Skill.name}' failed to react, and continues with its next step", fault);
        }
    }

    public override void GameClose(
        StageId stage_id,
        int _money_game,
        int _money_gems_game,
        int _money_supplies_game,
        float _time_game
    )
    {
        money_game = _money_game;
        money_gems_game = _money_gems_game;
        money_supplies_game = _money_supplies_game;
        omniPlayerVS?.TransferScore(
            seed,
            difficulty.name is [var letter, ..] ? $"{letter}" : "0",
            money_game,
            money_gems_game,
            money_supplies_game
        );
        omniPlayerVS?.TransferStats(dict_stats);
        AIReset();
    }

    public override void OnP1Surrender() => GenericLogic.instance.GetLogicPlayer(this)?.GameClose(forfeit: false);

    public override void OnP2Surrender() => GenericLogic.instance.GetLogicPlayer(this)?.GameClose(forfeit: true);

    // The level calls the methods below when something happens to the bot's cook or guests.

    public override void SpawnCustomer() => GenericLogic.instance.AddTrackCurrent($"spawn-customers{spot_suffix}", 1);

    public override void AttendCustomer() => GenericLogic.instance.AddTrackCurrent($"attend-customers{spot_suffix}", 1);

    /// <summary>
    /// Called when one of the bot's guests is ready to order. The player can't tap that guest's order bubble, and only
    /// sees it if the bot plays alone.
    /// </summary>
    public override void FlipTakeOrder(TakeOrder o)
    {
        foreach (var collider in o.Object.All<Collider>())
            collider.IsOn = false;
        if (o.Customer is { } guest)
            CallBrain(brain => brain.OnOrderRequest(guest));
        if (!IsAlone)
            o.Object.Active = false;
    }

    public override void FlipCustomerPanel(CustomerPanel p)
    {
        if (!IsAlone)
            p.Object.Active = false;
    }

    public override void OnOrderTaken(CustomerConsumer customer)
    {
        base.OnOrderTaken(customer);
        CallBrain(brain => brain.OnOrderReceived(customer));
    }

    public override void OnGrabProduct(string product, ObjectPoke spot) =>
        CallBrain(brain => brain.OnGrabProduct(product));

    public override void OnUngrabProduct(string product, ObjectPoke spot)
    {
        base.OnUngrabProduct(product, spot);
        CallBrain(brain => brain.OnUngrabProduct(product, spot));
    }

    public override void OnCustomerRageLeft(CustomerConsumer customer)
    {
        base.OnCustomerRageLeft(customer);
        CallBrain(brain => brain.OnCustomerRageLeft(customer));
    }

    public override void OnCoinAvailable(SlotDesk desk)
    {
        base.OnCoinAvailable(desk);
        CallBrain(brain => brain.OnCoinAvailable(desk));
    }

    public override void OnTrackComplete(TrackerLogic tracker)
    {
        if (IsAlone)
            base.OnTrackComplete(tracker);
        else if (tracker.trigger_id is "stop-game-timeout" or "stop-game-complete" or "stop-spawn_p2")
            ObjectSpawner.Current?.Close(ObjectSpawnerId.Consumer_P2);
    }
}
