namespace Kettlorum.Game.Day;

/// <summary>The lesson about a new dish. The player makes it machine by machine, and serves it.</summary>
public sealed partial class TutoLevelRecipe : TutoLevel
{
    const float ArrangingSeconds = .3f;

    /// <summary>The objects that are unlocked at the start of a step, by the index of the step.</summary>
    readonly Dictionary<int, string> dict_start_phase = [];

    /// <summary>The objects that are locked again at the end of a step, by the index of the step.</summary>
    readonly Dictionary<int, string> dict_end_phase = [];

    /// <summary>
    /// The machines that the lesson starts at the beginning of a step, by the index of the step. Outside lessons, these
    /// machines start by themselves.
    /// </summary>
    readonly Dictionary<int, string> dict_autopoke_start_phase = [];

    IEnumerable<Machine> AutoStartMachines =>
        dict_autopoke_start_phase.Values.Select(WorldIso.instance.GetMachine).OfType<Machine>();

    protected override void Started()
    {
        if (DayKind.Today.ArrangesKitchen)
            After(ArrangingSeconds, InitConfig);
        else
            InitConfig();
    }

    protected override void InitConfig()
    {
        Assemble();
        base.InitConfig();
    }

    public override void OnStartTutorial()
    {
        foreach (var machine in AutoStartMachines)
            machine.SetAutoTriggerProd(false);
        TakeOrder.AUTO_TAKE = true;
    }

    protected override void OnStartPhase()
    {
        base.OnStartPhase();
        if (curr_order == 0)
        {
            LeadToMiddle();
            SendGuest();
        }
        if (curr_order == 1)
            TakeOrder.IS_ENABLED = true;
        if (dict_start_phase.TryGetValue(curr_order, out var objectName))
            Unlock(objectName);
        if (dict_autopoke_start_phase.TryGetValue(curr_order, out var machineName))
            (WorldIso.instance.GetMachine(machineName) as Machine)?.AutoTriggerProd(force: true);
        TutorialManager.RefreshTips();
    }

    protected override void OnEndPhase()
    {
        if (dict_end_phase.TryGetValue(curr_order, out var objectName))
            Lock(objectName);
    }

    protected override void OnEndTutorial()
    {
        foreach (var machine in AutoStartMachines)
            machine.SetAutoTriggerProd(true);
        EndLesson();
    }
}
