namespace Kettlorum.Game.Bot;

/// <remarks>
/// Finds the operations that can continue now, given what the cook holds and what state the machines are in.
/// </remarks>
sealed partial class AiBrain
{
    /// <summary>
    /// Called while the cook isn't walking. If the cook should be holding a product for an operation by now but isn't,
    /// the product counts as lost. An order is then started again, while any other operation skips the step.
    /// </summary>
    void CheckUnsuccessfulOperations(Player cook)
    {
        var held = Array.ConvertAll(cook.Carry.PeekProducts(), static dish => dish.Id);
        foreach (var operation in pendingOperations.ToList())
        {
            operation.CheckUnsuccessfulAction();
            if (operation.TopAction is not { input: not "None" } step || Array.Exists(held, step.HandsHas))
                continue;
            operation.hands.ForceRemove(step.input);
            if (operation is AiOperationOrder)
                RestartOrder(operation);
            else
                operation.pendingActions.RemoveAt(0);
            UpdateActiveOperations(operation);
        }
    }

    void FindAvailableOperations(Player cook)
    {
        AddDiscardExcess();
        AddDiscardUnclaimed(cook);
        var held = handsManager.OccupiedHands;
        if (held > 0)
            AddOperationInHand(cook, held);
        AddOperationsWithInputNone(cook, held);
        if (availableOperations.Count == 0)
            BreakTie(cook, held);
        if (availableOperations.Count == 0 && held > 1)
            ThrowOneAway();
        else
            stuckSince = null;
        if (Chance.Shared.NextFloat() <= Skill.chanceToRestock)
            AddRestockOperations();
    }

    /// <summary>
    /// Resolves a deadlock, in which two operations each wait for a machine that the other has reserved. An operation
    /// whose product the cook holds continues first. If the cook's hands are empty, the oldest operation that has been
    /// started continues.
    /// </summary>
    void BreakTie(Player cook, int held)
    {
        ignoresReservations = true;
        if (held > 0)
            AddOperationInHand(cook, held);
        var first =
            availableOperations.Count == 0 && held < 2 ? pendingOperations.Find(held == 0 ? GoesOn : FreesStove) : null;
        if (first is not null)
            availableOperations.Add(first);
        ignoresReservations = false;

        bool GoesOn(AiOperation operation) => activeOperations.Contains(operation) && CanBegin(operation);
        bool FreesStove(AiOperation operation) =>
            !operation.usesTwoHands && CanBegin(operation) && EmptiesMachineInDemand(operation);
        bool CanBegin(AiOperation operation) =>
            operation.TopAction?.input == "None"
            && MachinesAreFree(operation)
            && PokeIsOperationCompatible(operation, cook);
    }

    /// <summary>
    /// Returns true if the operation would use the cook's free hand to empty a machine that is needed for the product
    /// in the other hand.
    /// </summary>
    bool EmptiesMachineInDemand(AiOperation operation) =>
        handsManager
            .GetActiveHandOperations()
            .Exists(inHand =>
                inHand.TargetOf(inHand.TopAction) is { } wanted
                && operation.MachineActions.Any(step => step.input == "None" && operation.TargetOf(step) == wanted)
            );

    /// <summary>
    /// While true, machines that other operations have reserved count as free. This resolves a deadlock.
    /// </summary>
    bool ignoresReservations;

    /// <summary>
    /// Called when both hands are full and no operation can continue. After a while, the cook throws away what was
    /// picked up last, and that dish is started again. This doesn't happen while a machine that one of the dishes needs
    /// is still busy.
    /// </summary>
    void ThrowOneAway()
    {
        var inHand = handsManager.GetActiveHandOperations();
        if (inHand.Count == 0 || inHand.Exists(WaitsForMachine))
            return;
        if (stuckSince is not { } since)
            stuckSince = Time.Now;
        else if (Time.Now - since > StuckSeconds)
            RestartOrder(inHand[0]);
    }

    const float StuckSeconds = 2;

    /// <summary>
    /// When the cook got stuck with both hands full, in game time. Null while something can continue.
    /// </summary>
    double? stuckSince;

    bool WaitsForMachine(AiOperation operation) =>
        AiUtils
            .GetMachines(omniPlayer)
            .Any(machine =>
                (machine.State == MachineStates.Production || AiUtils.IsTeapotAndUnavailable(machine))
                && operation.Uses(machine.GetSpotId())
            );

    /// <summary>
    /// Continues the operation whose product the cook picked up last. If that operation has to wait, continues the one
    /// whose product was picked up before that.
    /// </summary>
    void AddOperationInHand(Player cook, int held)
    {
        foreach (var operation in handsManager.GetActiveHandOperations())
        {
            if (
                operation.TopAction is null
                || !MachinesAreFree(operation)
                || !PokeIsOperationCompatible(operation, cook)
            )
                continue;
            if (held > 1 && FillsHand(operation))
                continue;
            availableOperations.Add(operation);
            return;
        }
    }

    /// <summary>
    /// Returns true if the next tap puts another product into the cook's hands without taking one out of them.
    /// </summary>
    static bool FillsHand(AiOperation operation) =>
        operation.flagDiscardTopAction == AiOperation.DiscardReason.None
        && operation.TopAction is AiMachineAction { input: "None" }
        && operation.TargetOf(operation.TopAction) is IMachine machine
        && (
            machine is Dispenser
            || machine.State == MachineStates.Done
            || AiUtils.IsIdle(machine.State) && !machine.Automatic_prod
        );

    /// <summary>
    /// Returns true if the cook already holds something for the machine that the operation would use after this step.
    /// With both hands full, the cook couldn't take out what is in that machine.
    /// </summary>
    bool IsForSameMachine(AiOperation operation) =>
        operation.TargetOf(operation.MachineActions.ElementAtOrDefault(1)) is { } next
        && handsManager
            .GetActiveHandOperations()
            .Exists(held => held != operation && held.TargetOf(held.TopAction) == next);

    void AddOperationsWithInputNone(Player cook, int held)
    {
        foreach (var operation in pendingOperations)
        {
            if (held > 0 && operation.usesTwoHands || operation.TopAction?.input != "None")
                continue;
            if (availableOperations.Contains(operation) || !MachinesAreFree(operation))
                continue;
            if (operation.NextActionAlreadyHasOutput())
                operation.flagDiscardTopAction = AiOperation.DiscardReason.NextAlreadyHasOutput;
            else if (
                held > 0
                && FillsHand(operation)
                && !operation.TopIsBuffetAndIsAlreadyDone()
                && IsForSameMachine(operation)
            )
                continue;
            else if (
                !(
                    held > 1
                        ? PokeIsHandsFreeCompatible(operation, cook) && !FillsHand(operation)
                        : PokeIsOperationCompatible(operation, cook)
                )
            )
                continue;
            availableOperations.Add(operation);
        }
    }

    /// <summary>
    /// Adds operations that refill machines which only hand out an ingredient. An operation that isn't chosen in this
    /// update is dropped.
    /// </summary>
    void AddRestockOperations()
    {
        foreach (var machine in AiUtils.GetMachines(omniPlayer))
        {
            if (
                machine is not ObjectPoke poke
                || !AiUtils.IsIdle(machine.State)
                || !AiUtils.IsRestockable(machine, omniPlayer)
            )
                continue;
            if (ActiveOperationsUseMachineSlot(machine, null))
                continue;
            var restock = new AiOperation();
            restock.Add(new("None", poke));
            availableOperations.Add(restock);
        }
    }

    /// <summary>
    /// Plans to throw away dishes that no order needs, if they block a machine that an order does need. This happens on
    /// machines that can make several dishes.
    /// </summary>
    void AddDiscardExcess()
    {
        foreach (var machine in AiUtils.GetMachines(omniPlayer))
        {
            if (machine is not ObjectPoke poke || AiUtils.IsStockOnly(machine, omniPlayer))
                continue;
            if (machine.State != MachineStates.Done || machine.Product?.Output is not { } left)
                continue;
            var isInTheWay =
                pendingOperations.Exists(operation => operation.Uses(machine.GetSpotId()))
                && !pendingOperations.Exists(operation => operation.Needs(left));
            if (!isInTheWay)
                continue;
            var discard = new AiOperation();
            discard.Add(new AiMachineAction("None", "", machine.GetSpotId(), left, "", poke));
            discard.Add(new(left, omniPlayer.Find("deco-trash")));
            pendingOperations.Add(discard);
        }
    }

    /// <summary>
    /// Plans to throw away products in the cook's hands that no operation needs any more. Otherwise they could keep the
    /// cook from emptying the machine that they were meant for.
    /// </summary>
    void AddDiscardUnclaimed(Player cook)
    {
        foreach (var dish in cook.Carry.PeekProducts())
        {
            if (
                dish.Id == "None"
                || pendingOperations.Exists(operation => operation.hands.inHandProducts.ContainsKey(dish.Id))
            )
                continue;
            var discard = new AiOperation();
            discard.Add(new(dish.Id, omniPlayer.Find("deco-trash")));
            discard.hands.inHandProducts[dish.Id] = Time.Now;
            pendingOperations.Add(discard);
        }
    }

    /// <summary>
    /// Finds a free machine for each step of the operation, and stores it in the operation until the next update.
    /// Returns false if there's none for one of the steps.
    /// </summary>
    bool MachinesAreFree(AiOperation operation)
    {
        var count = 0;
        foreach (var step in operation.MachineActions)
        {
            var stepIndex = count++;
            if (step.targetPoke is not null)
            {
                if (step.targetPoke is IMachine fixedMachine && !IsFree(fixedMachine, stepIndex, operation))
                    return false;
                continue;
            }
            var free = AiUtils
                .GetMachines(omniPlayer)
                .FirstOrDefault(machine =>
                    machine.GetSpotId() == step.machineId && IsFree(machine, stepIndex, operation)
                );
            if (free is not ObjectPoke found)
                return false;
            operation.SetFixedMachineFlag(step.machineId, found);
        }
        return true;
    }

    /// <param name="n">
    /// The index of the step that needs the machine. From the third step on, the machine may still be busy, because it
    /// isn't needed soon.
    /// </param>
    bool IsFree(IMachine machine, int n, AiOperation operation) =>
        (n > 1 || machine.State != MachineStates.Production || n == 1 && operation.WillGenerateAction())
        && !ActiveOperationsUseMachineSlot(machine, operation);

    /// <summary>
    /// Returns true if other active operations have reserved the machine. A machine that only hands out an ingredient
    /// can serve one operation for each portion left, any other machine only one at a time.
    /// </summary>
    bool ActiveOperationsUseMachineSlot(IMachine machine, AiOperation? ignored)
    {
        if (ignoresReservations)
            return false;
        var users = 0;
        foreach (var operation in activeOperations)
            if (
                operation != ignored
                && operation.MachineActions.Any(step =>
                    step.targetPoke == machine as ObjectPoke && CanUse(step, machine)
                )
            )
                users++;
        return users > 0 && !(AiUtils.IsStockOnly(machine, omniPlayer) && machine.GetRemainingStock() > users);
    }

    /// <summary>
    /// Returns false if the machine has something ready that this step doesn't need. In that case, the step doesn't
    /// reserve the machine, so that another operation can empty it.
    /// </summary>
    static bool CanUse(AiMachineAction step, IMachine machine) =>
        machine.State != MachineStates.Done
        || machine.Product?.Output is not { } ready
        || step.output == ready
        || step.buffet == ready;

    /// <summary>Returns true if a tap now would give the cook what the next step is meant to produce.</summary>
    static bool PokeIsOperationCompatible(AiOperation operation, Player cook)
    {
        if (operation.TargetOf(operation.TopAction) is not { } target)
            return false;
        if (target is TrashCan)
            return operation.ThrowsAwayNow(cook.Carry.PeepProduct());
        if (target is not IMachine machine)
            return true;
        if (machine is MacBakerXmas oven && !oven.BakerIsAvailable())
            return false;
        if (AiUtils.IsTeapotAndUnavailable(machine))
            return operation.flagDiscardTopAction == AiOperation.DiscardReason.NextAlreadyHasOutput;
        if (operation.TopIsBuffetAndIsAlreadyDone())
        {
            operation.flagDiscardTopAction = AiOperation.DiscardReason.BuffetIsAlreadyDone;
            return true;
        }
        return (AiUtils.IsIdle(machine.State) || machine.State == MachineStates.Done)
            && BringsOutput(operation, machine, cook);
    }

    /// <summary>
    /// Returns true if a tap now makes sense even though both hands are full. The cook can then only start a machine or
    /// take an order.
    /// </summary>
    static bool PokeIsHandsFreeCompatible(AiOperation operation, Player cook) =>
        operation.TargetOf(operation.TopAction) switch
        {
            null => false,
            MacBakerXmas oven when !oven.BakerIsAvailable() => false,
            IMachine machine => AiUtils.IsIdle(machine.State) && BringsOutput(operation, machine, cook),
            _ => true,
        };

    static bool BringsOutput(AiOperation operation, IMachine machine, Player cook) =>
        AiUtils.GetMachineExpectedOutput(machine, cook) == (operation.TopAction as AiMachineAction)?.output;
}
