namespace Kettlorum.Game.Bot;

/// <summary>
/// A task as a sequence of taps: to take an order, to cook and serve one dish, to refill a machine, or to throw
/// something away. The brain decides which operation continues. Each tap is removed from the sequence when it's made.
/// </summary>
public class AiOperation
{
    /// <summary>Why the next tap can be skipped.</summary>
    internal enum DiscardReason
    {
        None,
        BuffetIsAlreadyDone,
        NextAlreadyHasOutput,
    }

    internal List<AiAction> pendingActions { get; private set; } = [];

    /// <summary>
    /// Machines that are working for this operation while the cook does something else, and the taps that started them.
    /// </summary>
    internal readonly Dictionary<ObjectPoke, AiMachineAction> longTermActions = [];

    /// <summary>The free machine of each kind that was found for this operation. Cleared on every update.</summary>
    readonly Dictionary<string, ObjectPoke> flagFixedMachines = [];

    internal DiscardReason flagDiscardTopAction;

    /// <summary>True if the cook must have both hands free to start.</summary>
    internal bool usesTwoHands;

    float timeLeft = 20;

    public AiOperation() => hands = new();

    private protected AiOperation(AiOperationHands hands) => this.hands = hands;

    /// <summary>The guest that the operation is for, or null if it isn't for a guest.</summary>
    internal CustomerConsumer? customer;

    internal readonly AiOperationHands hands;

    internal AiAction? LastAction { get; private protected set; }
    internal AiAction? TopAction => pendingActions.Count > 0 ? pendingActions[0] : null;

    /// <summary>The dish that the operation is meant to produce.</summary>
    internal string? FinalProduct => LastAction?.input;

    /// <summary>The last tap, and all the taps that were pending when it was made. Null if none was made.</summary>
    (AiAction Action, List<AiAction> All)? last;

    internal bool IsActive => pendingActions.Count > 0 || hands.IsActive;

    /// <summary>Seconds until the guest's patience runs out.</summary>
    public virtual float TimeLeft =>
        customer is { IsDestroyed: false } guest
            ? timeLeft = guest.TakeOrderTimeout + guest.CompleteOrderTimeout
            : timeLeft;

    public void Add(AiAction action)
    {
        pendingActions.Add(action);
        LastAction = action;
    }

    /// <summary>Adds the tap on the guest's desk that completes the operation.</summary>
    internal void AddCustomerAction(string product, CustomerConsumer guest, Parameters? parameters = null)
    {
        customer = guest;
        Add(new(product, guest.Slot, parameters));
    }

    /// <summary>Makes this operation serve the other operation's guest.</summary>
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

    /// <summary>Returns true if a pending tap needs this kind of machine.</summary>
    internal bool Uses(string machineId) => MachineActions.Any(step => step.machineId == machineId);

    /// <summary>Returns true if a pending tap needs the product, or is meant to produce it.</summary>
    internal bool Needs(string product) =>
        pendingActions.Exists(action =>
            action.HandsHas(product)
            || action is AiMachineAction step && (step.output == product || step.buffet == product)
        );

    /// <summary>
    /// The bin always takes the product that was picked up last, so the tap that throws away that product is moved to
    /// the front. Returns false if there is no such tap.
    /// </summary>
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

    /// <summary>
    /// Makes the next tap, or skips it if it isn't needed. Returns false if the tap had no effect and is still pending.
    /// </summary>
    /// <param name="tap">Taps something, and returns true if the cook starts to walk there.</param>
    internal bool ExecuteTopAction(Func<ObjectPoke, Parameters?, bool> tap)
    {
        if (TopAction is not { } action)
            return false;
        FixAllMachines();
        var needsPickUp = WillGenerateAction();
        if (flagDiscardTopAction == DiscardReason.None)
        {
            if (action.targetPoke is not { IsDestroyed: false } target)
                return false;
            // What the tap will bring depends on the machine's state now, not on its state when the cook gets there.
            var (state, isAutomatic) = target is IMachine machine
                ? (machine.State, machine.Automatic_prod)
                : ("", false);
            if (!tap(target, action.parameters))
                return false;
            last = (action, [.. pendingActions]);
            Expect(
                action,
                target,
                target is Dispenser || AiUtils.IsIdle(state) && !isAutomatic || state == MachineStates.Done
            );
        }
        else if (flagDiscardTopAction == DiscardReason.NextAlreadyHasOutput)
            pendingActions[1].input = "None";
        TrackRunningMachine(action);
        pendingActions.RemoveAt(0);
        if (needsPickUp && flagDiscardTopAction == DiscardReason.None)
            pendingActions.Insert(0, ((AiMachineAction)action).PickUp(action.targetPoke!));
        return true;
    }

    /// <summary>
    /// Called while the cook isn't walking. If the last tap should have changed what the cook holds, but hasn't, it has
    /// failed and becomes pending again. If the machine has at least taken its input, only its output remains to be
    /// collected.
    /// </summary>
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

    /// <summary>
    /// Assigns to each step the machine that was found for it. From now on, the step keeps that machine.
    /// </summary>
    void FixAllMachines()
    {
        foreach (var step in MachineActions)
            step.targetPoke ??= flagFixedMachines.GetValueOrDefault(step.machineId);
    }

    void Expect(AiAction action, ObjectPoke target, bool givesAtOnce)
    {
        hands.ExpectRemoved(action.input);
        if (action is AiMachineAction step && target is IMachine && givesAtOnce)
            hands.ExpectAdded(step.output);
    }

    void TrackRunningMachine(AiAction action)
    {
        if (action is not AiMachineAction step || step.targetPoke is not IMachine machine)
            return;
        if (AiUtils.IsIdle(machine.State) && machine.Automatic_prod)
            longTermActions[step.targetPoke] = step;
        else if (machine.State == MachineStates.Done)
            longTermActions.Remove(step.targetPoke);
    }

    /// <summary>
    /// Returns true if the next tap only starts a machine, so the cook has to come back to collect the dish.
    /// </summary>
    internal bool WillGenerateAction() =>
        TopAction is AiMachineAction { generated: false } step
        && TargetOf(step) is IMachine { Automatic_prod: true } and not Dispenser and var machine
        && AiUtils.IsIdle(machine.State)
        && pendingActions.Skip(1).FirstOrDefault(static later => later.NeedsHands)?.HandsHas(step.output) == true;

    /// <summary>
    /// Returns true if the next tap would only make something that the machine already has ready for a later step.
    /// </summary>
    internal bool TopIsBuffetAndIsAlreadyDone() =>
        TopAction is AiMachineAction step
        && (
            hands.inHandProducts.ContainsKey(step.output)
            || !pendingActions.Skip(1).Any(later => later.HandsHas(step.output))
        )
        && TargetOf(step) is IMachine machine
        && AiUtils.HasReady(machine, step.output);

    /// <summary>
    /// Returns true if the next machine has already made what it would make from this step's output, so this step isn't
    /// needed.
    /// </summary>
    internal bool NextActionAlreadyHasOutput() =>
        pendingActions is [AiMachineAction step, AiMachineAction next, ..]
        && step.output == next.input
        && TargetOf(next) is IMachine { Automatic_prod: true, State: MachineStates.Done } machine
        && machine.FindProduction(next.input)?.Output == next.output
        && machine.Product?.Output == next.output;
}
