namespace Kettlorum.Game.Machines;

/// <summary>
/// Makes dishes: takes something out of the cook's hands, or nothing, works for a while, and holds what it has made until it is taken.
/// </summary>
/// <remarks>
/// Its states are those of its animator, which tells of each that it enters; the machine leads it on by the animator's parameters. So a
/// model may do more between two states than the machine knows.
/// </remarks>
public partial class Machine : ObjectPoke, IMachine, HandledBehaviour.IHandlerBehaviour
{
    /// <summary>A cook who waits for the end of the run.</summary>
    /// <param name="player">Who.</param>
    /// <param name="ignore_poke">Served also when the machine has been locked meanwhile: he has given something for it.</param>
    public sealed record PlayerQueue(Player player, bool ignore_poke);

    /// <summary>The production whose portions a run and a restock put there.</summary>
    public int prod_index;

    /// <summary>The cook goes on while it works. False: he stays until it is done.</summary>
    public bool automatic_prod = true;

    /// <summary>Begins the day full, and never breaks.</summary>
    public bool restock_on_start;

    /// <summary>Starts what it makes out of nothing by itself.</summary>
    public bool auto_trigger_prod;

    /// <summary>False: the animation of a run is stretched to the run's time.</summary>
    public bool production_is_loop = true;

    /// <summary>What else the model does.</summary>
    public MachineModule[] modules = [];

    /// <summary>Where the clock and the tip are, seen from its place, and how the clock leans.</summary>
    public Vector2 timer_pos;
    public float timer_rot;

    /// <summary>Where something may be hung that belongs to it.</summary>
    public Vector2 special_offset;
    public float special_rot;

    /// <summary>Whether it shakes when it is hit.</summary>
    public bool broken_punch_asset = true;

    /// <summary>Its broken sign hangs at <see cref="broken_offset"/>, not with the clock.</summary>
    public bool manualBroken;
    public Vector2 broken_offset;

    /// <summary>Its own display shows what went in while it works, and what came out when it is done.</summary>
    public bool carry_on_input = true;
    public bool carry_on_output = true;

    /// <summary>Animators beside the model's own, moved as it is.</summary>
    public List<Animator> ani_slaves = [];

    readonly Dictionary<string, MachineSpotData.MachineProductionDTO> dict_production = [];
    readonly Dictionary<string, MachineSpotData.MachineProductionDTO> dict_grab_and_serve = [];
    readonly List<GenericMachineModifier> machine_modifiers = [];

    string spot_id = "";
    int level;
    MachineSpotData? data;
    ProductCarryManager? carry;

    Animator? modelsOwn;

    /// <summary>The model's own; some kinds of machines change it with the dish.</summary>
    protected Animator ani
    {
        get => modelsOwn ?? throw new InvalidOperationException($"{this} is not created yet.");
        set => modelsOwn = value;
    }

    /// <summary>The model.</summary>
    protected SceneObject AniContent => Object.Children[0];

    /// <summary>The upgrade level of its spot.</summary>
    public int Level => level;

    protected ObjectSpot Spot => Object.Need<ObjectSpot.ObjectSpotChild>().spot;

    protected override void Created()
    {
        ani = Get<Animator>() ?? AniContent.Need<Animator>();
        carry = Get<ProductCarryManager>();
        foreach (var module in modules)
            module.Init(ani);
        if (LevelManager.instance.Stage == StageId.VAL22 && Object.Below<AniMetadata>() is { } metadata)
            TakePlacesFrom(metadata);
        if (IsTray)
            TrackerEventManager.OnTrackerEvent += CheckTrackEvent;
        base.Created();
    }

    void TakePlacesFrom(AniMetadata metadata)
    {
        center_offset = metadata.center_pos;
        timer_pos = metadata.timer_pos;
        timer_rot = metadata.timer_rot;
    }

    public override void Init()
    {
        base.Init();
        spot_id = Spot.Id;
        level = Owner.GetSpot(spot_id)?.GetLevel() ?? 0;
        WorldIso.instance.AddMachine(Object.Name, this);
    }

    protected override void Started()
    {
        base.Started();
        GenericLogic.onGameRun += OnGameRun;
        LearnProductions();
        if (ChristmasOvens.TellsTips(Spot.fab_data?.Name, Object.Name) is { } tells)
            flag_tip = tells;
        HangSigns();
        TakeBuffs();
        if (restock_on_start)
            Restock();
        carry?.Init(Owner);
        if (!Owner.HasModifier(DayRules.BurnedDishes))
            return;
        CheckModifiers();
        ignore_tips = true;
    }

    void LearnProductions()
    {
        data =
            Spot.fab_data?.Get<MachineSpotData>()
            ?? throw new InvalidDataException($"{this}: the spot '{spot_id}' does not say what its machine makes.");
        foreach (var made in Production)
            if (made.is_grab_and_serve)
                dict_grab_and_serve.Add(made.Input + made.buffet_requirement, made);
            else
                dict_production.Add(made.Input, made);
    }

    void TakeBuffs()
    {
        Get<GlobalBuffPlacer>()?.Init(Owner, clean: false);
        var stats = Object.Need<Stats>();
        CDR = Math.Clamp(stats.GetStat(StatId.ProductionCDR)?.Value ?? 0, 0, 1);
        stats.onStatChange += OnStatChanged;
        TakeChanceOfBreaking(stats);
    }

    public void CheckModifiers()
    {
        ModifiersManager.instance.AddMods(LevelManager.instance.Stage, this);
        foreach (var part in Object.Components)
            if (part is GenericMachineModifier { IsGone: false } modifier)
                machine_modifiers.Add(modifier);
        foreach (var modifier in machine_modifiers)
            modifier.Init(Owner, this);
    }

    void OnGameRun()
    {
        if (TutorialManager.Current is { is_active: true } lesson)
            lesson.onEndTutorial += OnEndTutorial;
        else
            BeginDay();
    }

    void OnEndTutorial()
    {
        TutorialManager.Current?.onEndTutorial -= OnEndTutorial;
        BeginDay();
    }

    void BeginDay()
    {
        AutoTriggerProd(false);
        InitForceBreak();
    }

    protected override void Destroyed()
    {
        GenericLogic.onGameRun -= OnGameRun;
        TrackerEventManager.OnTrackerEvent -= CheckTrackEvent;
        TutorialManager.Current?.onEndTutorial -= OnEndTutorial;
        Get<Stats>()?.onStatChange -= OnStatChanged;
        StopProductionSound();
    }
}
