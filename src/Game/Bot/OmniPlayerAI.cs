namespace Kettlorum.Game.Bot;

/// <summary>
/// Start here for the bot: a cook who thinks for himself, at the second seat of a duel or alone in a cafe. All that stands on his side of the
/// floor reports to him as it would to a human, and he answers with things and skills of his own (OmniPlayerAI.Things.cs), which are drawn for
/// each match by how good he is (OmniPlayerAI.Data.cs). What he does with them is decided by his <see cref="AiBrain"/>.
/// </summary>
public partial class OmniPlayerAI : OmniPlayer
{
    /// <summary>Each match gets a new <see cref="seed"/>.</summary>
    public bool randomizeSeed = true;

    /// <summary>The seed of all his luck.</summary>
    public int seed = 50;

    internal Random random_reaction = new(0);

    /// <summary>The skills that he may have, from the weakest on.</summary>
    public IReadOnlyList<AiDifficulty> difficultyOptions = AiDifficulty.All;

    public AiDifficulty difficulty = AiDifficulty.All[0];

    /// <summary>What matters to him when there is much to do: guests who will go, short ways, dishes with spices.</summary>
    public float urgencyWeight = 2;
    public float proximityWeight = 1;
    public float empowerWeight = 1;

    /// <summary>How long he thinks that a tap takes, in seconds.</summary>
    public float averageActionDuration = 1;

    /// <summary>Gets his results when the day is over. Null when nobody wants to know.</summary>
    public OmniPlayerVS? omniPlayerVS;

    AiBrain? aiBrain;

    static readonly PerGame<OmniPlayerAI> rival = new(static () => new() { omniPlayerVS = OmniPlayerVS.Usual });

    /// <summary>Whoever sits in the second seat of a duel.</summary>
    public static OmniPlayerAI Rival => rival.Value;

    public OmniPlayerAI()
    {
        name = "Bot";
        outfit_pool_id = "player_p2";
        consumer_tag_id = "Customer_Consumer_P2";
        spot_suffix = "_p2";
    }

    /// <summary>He has a cafe to himself.</summary>
    bool IsAlone => spot_suffix.Length == 0;

    /// <summary>How good he is in this match, with his habits.</summary>
    internal AiDifficulty Skill { get; private set; } = AiDifficulty.All[0];

    /// <summary>Null until he has come.</summary>
    internal Player? Cook =>
        PlayerManager.Current is not { } seats ? null
        : seats.Player1?.omniPlayer == this ? seats.Player1
        : seats.Player2?.omniPlayer == this ? seats.Player2
        : null;

    /// <summary>Something on his side of the floor. Null where there is none.</summary>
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

    /// <summary>Forgets what he owned. The next day brings him something new.</summary>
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

    public override void GameUpdate(float dt) => Ask(brain => brain.Update(dt));

    /// <summary>A slip of his stops nobody else, and in the next moment he goes on.</summary>
    void Ask(Action<AiBrain> what)
    {
        if (aiBrain is not { } brain)
            return;
        try
        {
            what(brain);
        }
        catch (Exception fault)
        {
            Log.Error($"The bot '{Skill.name}' is confused", fault);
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

    // What he is told.

    public override void SpawnCustomer() => GenericLogic.instance.AddTrackCurrent($"spawn-customers{spot_suffix}", 1);

    public override void AttendCustomer() => GenericLogic.instance.AddTrackCurrent($"attend-customers{spot_suffix}", 1);

    /// <summary>A guest of his raises a hand, which nobody else can tap.</summary>
    public override void FlipTakeOrder(TakeOrder o)
    {
        foreach (var collider in o.Object.All<Collider>())
            collider.IsOn = false;
        if (o.Customer is { } guest)
            Ask(brain => brain.OnOrderRequest(guest));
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
        Ask(brain => brain.OnOrderReceived(customer));
    }

    public override void OnGrabProduct(string product, ObjectPoke spot) => Ask(brain => brain.OnGrabProduct(product));

    public override void OnUngrabProduct(string product, ObjectPoke spot)
    {
        base.OnUngrabProduct(product, spot);
        Ask(brain => brain.OnUngrabProduct(product, spot));
    }

    public override void OnCustomerRageLeft(CustomerConsumer customer)
    {
        base.OnCustomerRageLeft(customer);
        Ask(brain => brain.OnCustomerRageLeft(customer));
    }

    public override void OnCoinAvailable(SlotDesk desk)
    {
        base.OnCoinAvailable(desk);
        Ask(brain => brain.OnCoinAvailable(desk));
    }

    public override void OnTrackComplete(TrackerLogic tracker)
    {
        if (IsAlone)
            base.OnTrackComplete(tracker);
        else if (tracker.trigger_id is "stop-game-timeout" or "stop-game-complete" or "stop-spawn_p2")
            ObjectSpawner.Current?.Close(ObjectSpawnerId.Consumer_P2);
    }
}
