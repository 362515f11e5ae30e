namespace Kettlorum.Game.Bot;

/// <summary>
/// A piece of work as a row of taps: ask a guest, cook and serve one dish, refill a tray, clear something away. The brain decides which one
/// goes on; each tap that is made leaves the row.
/// </summary>
public class AiOperation
{
    /// <summary>Why the next tap is not needed after all.</summary>
    internal enum DiscardReason
    {
        None,
        BuffetIsAlreadyDone,
        NextAlreadyHasOutput,
    }

    internal List<AiAction> pendingActions { get; private set; } = [];

    /// <summary>Machines that work for this while the cook is elsewhere, and what set them going.</summary>
    internal readonly Dictionary<ObjectPoke, AiMachineAction> longTermActions = [];

    /// <summary>Found in this step: one machine for each kind that is needed.</summary>
    readonly Dictionary<string, ObjectPoke> flagFixedMachines = [];

    internal DiscardReason flagDiscardTopAction;

    /// <summary>Begins only with empty hands.</summary>
    internal bool usesTwoHands;

    float timeLeft = 20;

    public AiOperation() => hands = new();

    private protected AiOperation(AiOperationHands hands) => this.hands = hands;

    /// <summary>Null where nobody waits for it.</summary>
    internal CustomerConsumer? customer;

    internal readonly AiOperationHands hands;

    internal AiAction? LastAction { get; private protected set; }
    internal AiAction? TopAction => pendingActions.Count > 0 ? pendingActions[0] : null;

    /// <summary>The dish that it is all about.</summary>
    internal string? FinalProduct => LastAction?.input;

    /// <summary>The last tap, and all that was to be done when it was made.</summary>
    (AiAction Action, List<AiAction> All)? last;

    internal bool IsActive => pendingActions.Count > 0 || hands.IsActive;

    /// <summary>Seconds for which the guest will still wait.</summary>
    public virtual float TimeLeft =>
        customer is { IsGone: false } guest ? timeLeft = guest.TakeOrderTimeout + guest.CompleteOrderTimeout : timeLeft;

    public void Add(AiAction action)
    {
        pendingActions.Add(action);
        LastAction = action;
    }

    /// <summary>Ends at a guest's desk.</summary>
    internal void AddCustomerAction(string product, CustomerConsumer guest, Parameters? parameters = null)
    {
        customer = guest;
        Add(new(product, guest.Slot, parameters));
    }

    /// <summary>Works for somebody else's guest from now on.</summary>
    internal void SwitchTarget(AiOperation other)
    {
        customer = other.customer;
        if (LastAction is not null)
            LastAction.targetPoke = other.LastAction?.targetPoke;
    }

    internal void ClearFlags()
    {
        flagDiscardTopAction = DiscardReason.None;
        flagFixedMachines.Clear();
    }

    internal void SetFixedMachineFlag(string machineId, ObjectPoke machine) => flagFixedMachines[machineId] = machine;

    internal ObjectPoke? TargetOf(AiAction? action) =>
        action is null
            ? null
            : action.targetPoke
                ?? (action is AiMachineAction step ? flagFixedMachines.GetValueOrDefault(step.machineId) : null);

    /// <summary>A machine of this kind is still needed.</summary>
    internal bool Uses(string machineId) => MachineActions.Any(step => step.machineId == machineId);

    /// <summary>Whether a dish that he holds is for a later step, or for a guest.</summary>
    internal bool Needs(string product) =>
        pendingActions.Exists(action =>
            action.HandsHas(product)
            || action is AiMachineAction step && (step.output == product || step.buffet == product)
        );

    /// <summary>The bin takes what was taken up last, so of all that is to be thrown away that goes first. False when it is not among them.</summary>
    internal bool ThrowsAwayNow(string latest)
    {
        var at = pendingActions
            .TakeWhile(static action => action.targetPoke is TrashCan)
            .ToList()
            .FindIndex(action => action.input == latest);
        if (at < 0)
            return false;
        (pendingActions[0], pendingActions[at]) = (pendingActions[at], pendingActions[0]);
        return true;
    }

    internal IEnumerable<AiMachineAction> MachineActions => pendingActions.OfType<AiMachineAction>();

    /// <summary>Makes the next tap, or leaves out what is not needed. False when the tap came to nothing: then it is still to be made.</summary>
    /// <param name="tap">Says whether the cook sets out.</param>
    internal bool ExecuteTopAction(Func<ObjectPoke, Parameters?, bool> tap)
    {
        if (TopAction is not { } action)
            return false;
        FixAllMachines();
        var comesBack = WillGenerateAction();
        if (flagDiscardTopAction == DiscardReason.None)
        {
            if (action.targetPoke is not { IsGone: false } target)
                return false;
            // How the machine is now, before he is there.
            var (state, isAutomatic) = target is IMachine machine
                ? (machine.State, machine.Automatic_prod)
                : ("", false);
            if (!tap(target, action.parameters))
                return false;
            last = (action, [.. pendingActions]);
            Expect(action, target, target is Dispenser || AiUtils.IsIdle(state) && !isAutomatic || state == "done");
        }
        else if (flagDiscardTopAction == DiscardReason.NextAlreadyHasOutput)
            pendingActions[1].input = "None";
        NoteWhatWorks(action);
        pendingActions.RemoveAt(0);
        if (comesBack && flagDiscardTopAction == DiscardReason.None)
            pendingActions.Insert(0, ((AiMachineAction)action).PickUp(action.targetPoke!));
        return true;
    }

    /// <summary>The cook stands free: what was expected of the last tap and has not come will never come. So that tap is still to be made.</summary>
    internal void CheckUnsuccessfulAction()
    {
        if (last is not var (tapped, all) || hands.addedProducts.Count + hands.removedProducts.Count == 0)
            return;
        var isLoaded = tapped.input != "None" && hands.removedProducts.Count == 0;
        hands.addedProducts.Clear();
        hands.removedProducts.Clear();
        if (isLoaded && tapped is AiMachineAction step)
            pendingActions.Insert(0, step.PickUp(tapped.targetPoke!));
        else
        {
            pendingActions = all;
            last = null;
        }
    }

    /// <summary>From now on, each step has its own machine.</summary>
    void FixAllMachines()
    {
        foreach (var step in MachineActions)
            step.targetPoke ??= flagFixedMachines.GetValueOrDefault(step.machineId);
    }

    void Expect(AiAction action, ObjectPoke target, bool givesAtOnce)
    {
        hands.ExpectGone(action.input);
        if (action is AiMachineAction step && target is IMachine && givesAtOnce)
            hands.ExpectHere(step.output);
    }

    void NoteWhatWorks(AiAction action)
    {
        if (action is not AiMachineAction step || step.targetPoke is not IMachine machine)
            return;
        if (AiUtils.IsIdle(machine.State) && machine.Automatic_prod)
            longTermActions[step.targetPoke] = step;
        else if (machine.State == "done")
            longTermActions.Remove(step.targetPoke);
    }

    /// <summary>The next tap only loads a machine: the cook has to come back for the dish.</summary>
    internal bool WillGenerateAction() =>
        TopAction is AiMachineAction { generated: false } step
        && TargetOf(step) is IMachine { Automatic_prod: true } and not Dispenser and var machine
        && AiUtils.IsIdle(machine.State)
        && pendingActions.Skip(1).FirstOrDefault(static later => later.NeedsHands)?.HandsHas(step.output) == true;

    /// <summary>What the machine should have ready for a later step, it has.</summary>
    internal bool TopIsBuffetAndIsAlreadyDone() =>
        TopAction is AiMachineAction step
        && (
            hands.inHandProducts.ContainsKey(step.output)
            || !pendingActions.Skip(1).Any(later => later.HandsHas(step.output))
        )
        && TargetOf(step) is IMachine machine
        && AiUtils.Has(machine, step.output);

    /// <summary>The next machine has already made what this step was to be brought there for.</summary>
    internal bool NextActionAlreadyHasOutput() =>
        pendingActions is [AiMachineAction step, AiMachineAction next, ..]
        && step.output == next.input
        && TargetOf(next) is IMachine { Automatic_prod: true, State: "done" } machine
        && machine.FindProduction(next.input)?.Output == next.output
        && machine.Product?.Output == next.output;
}
