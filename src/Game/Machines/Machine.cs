namespace Kettlorum.Game.Machines;

/// <summary>
/// A machine that makes dishes. It takes an ingredient from the cook, unless it needs none, works for a while, and then
/// holds the finished portions until cooks have taken them. Each time that it works is called a run.
/// </summary>
/// <remarks>
/// The states of the machine are those of its animator, which reports each state that it enters. The machine controls
/// the animator through parameters. A model may have additional states, which the machine ignores.
/// </remarks>
public partial class Machine : ObjectPoke, IMachine, HandledBehaviour.IHandlerBehaviour
{
    /// <summary>A cook who is waiting for a run to end.</summary>
    /// <param name="ignore_poke">
    /// If true, the cook is served even if a lesson has locked the machine in the meantime, because they have already
    /// handed over the ingredient.
    /// </param>
    public sealed record PlayerQueue(Player player, bool ignore_poke);

    /// <summary>
    /// The index in <see cref="Production"/> of the recipe that defines how many portions fit into the machine.
    /// </summary>
    public int prod_index;

    /// <summary>
    /// True if the cook can leave while the machine is working. If false, the cook stays until the run has ended.
    /// </summary>
    public bool automatic_prod = true;

    /// <summary>True if the machine is full at the start of the day. Such a machine never breaks.</summary>
    public bool restock_on_start;

    /// <summary>
    /// True if the machine starts by itself whenever it's empty. This only works if it has a recipe that needs no
    /// ingredient.
    /// </summary>
    public bool auto_trigger_prod;

    /// <summary>
    /// True if the animation for a run is repeated until the run ends. If false, it's stretched to the length of the
    /// run.
    /// </summary>
    public bool production_is_loop = true;

    /// <summary>Additional effects of the model, such as steam.</summary>
    public MachineModule[] modules = [];

    /// <summary>Position of the timer and the product tip, relative to the machine.</summary>
    public Vector2 timer_pos;

    /// <summary>Rotation of the timer, in degrees.</summary>
    public float timer_rot;

    /// <summary>
    /// The position of an additional object that can be attached to the machine, relative to the machine.
    /// </summary>
    public Vector2 special_offset;

    /// <summary>Rotation of what is attached at <see cref="special_offset"/>, in degrees.</summary>
    public float special_rot;

    /// <summary>True if the model shakes with each blow of a repair.</summary>
    public bool broken_punch_asset = true;

    /// <summary>
    /// True if the sign for a broken machine is at <see cref="broken_offset"/>. If false, it's at the position of the
    /// timer.
    /// </summary>
    public bool manualBroken;
    public Vector2 broken_offset;

    /// <summary>True if the ingredient is visible on the machine while it's working.</summary>
    public bool carry_on_input = true;

    /// <summary>True if the finished portions are visible on the machine.</summary>
    public bool carry_on_output = true;

    /// <summary>Additional animators, which get the same parameters as the model's own.</summary>
    public List<Animator> ani_slaves = [];

    readonly Dictionary<string, MachineSpotData.MachineProductionDTO> dict_production = [];
    readonly Dictionary<string, MachineSpotData.MachineProductionDTO> dict_grab_and_serve = [];
    readonly List<GenericMachineModifier> machine_modifiers = [];

    string spot_id = "";
    int level;
    MachineSpotData? data;
    ProductCarryManager? carry;

    Animator? modelsOwn;

    /// <summary>The model's animator. Some kinds of machines use a different one for each dish.</summary>
    protected Animator ani
    {
        get =>
            modelsOwn
            ?? throw new InvalidOperationException($"{this} has no animator yet, because it hasn't been created.");
        set => modelsOwn = value;
    }

    /// <summary>The child object that holds the model.</summary>
    protected SceneObject AniContent => Object.Children[0];

    /// <summary>The upgrade level of the machine's spot.</summary>
    public int Level => level;

    protected ObjectSpot Spot => Object.GetRequired<ObjectSpot.ObjectSpotChild>().spot;

    protected override void Created()
    {
        ani = Get<Animator>() ?? AniContent.GetRequired<Animator>();
        carry = Get<ProductCarryManager>();
        foreach (var module in modules)
            module.Init(ani);
        if (LevelManager.instance.Stage == StageId.VAL22 && Object.GetInChildren<AniMetadata>() is { } metadata)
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
        LoadRecipes();
        if (ChristmasOvens.ShowsTips(Spot.fab_data?.Name, Object.Name) is { } showsTips)
            flag_tip = showsTips;
        CreateSigns();
        ApplyBuffs();
        if (restock_on_start)
            Restock();
        carry?.Init(Owner);
        if (!Owner.HasModifier(ModifierIds.BurnedDishes))
            return;
        CheckModifiers();
        ignore_tips = true;
    }

    void LoadRecipes()
    {
        data =
            Spot.fab_data?.Get<MachineSpotData>()
            ?? throw new InvalidDataException(
                $"{this}: the spot '{spot_id}' has no MachineSpotData, so there is nothing to produce."
            );
        foreach (var production in Production)
            if (production.is_grab_and_serve)
                dict_grab_and_serve.Add(production.Input + production.buffet_requirement, production);
            else
                dict_production.Add(production.Input, production);
    }

    void ApplyBuffs()
    {
        Get<GlobalBuffPlacer>()?.Init(Owner, clean: false);
        var stats = Object.GetRequired<Stats>();
        CDR = Math.Clamp(stats.GetStat(StatId.ProductionCDR)?.Value ?? 0, 0, 1);
        stats.onStatChange += OnStatChanged;
        PrepareBreakdownDraws(stats);
    }

    public void CheckModifiers()
    {
        ModifiersManager.instance.AddMods(LevelManager.instance.Stage, this);
        foreach (var part in Object.Components)
            if (part is GenericMachineModifier { IsDestroyed: false } modifier)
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
