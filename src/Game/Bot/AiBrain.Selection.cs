namespace Kettlorum.Game.Bot;

/// <remarks>What can go on now: with these hands, and with machines as they are.</remarks>
sealed partial class AiBrain
{
    /// <summary>The cook stands free. What he should hold by now, but does not, is lost.</summary>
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
                BeginAgain(operation);
            else
                operation.pendingActions.RemoveAt(0);
            UpdateActiveOperations(operation);
        }
    }

    void Gather(Player cook)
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
            puzzledSince = null;
        if (Chance.Shared.NextFloat() <= Skill.chanceToRestock)
            AddRestockOperations();
    }

    /// <summary>Of two pieces of work, each may wait for what the other claims. Then what he holds goes on, or with empty hands the oldest that is begun.</summary>
    void BreakTie(Player cook, int held)
    {
        isTied = true;
        if (held > 0)
            AddOperationInHand(cook, held);
        var first =
            availableOperations.Count == 0 && held < 2 ? pendingOperations.Find(held == 0 ? GoesOn : FreesStove) : null;
        if (first is not null)
            availableOperations.Add(first);
        isTied = false;

        bool GoesOn(AiOperation operation) => activeOperations.Contains(operation) && CanBegin(operation);
        bool FreesStove(AiOperation operation) =>
            !operation.usesTwoHands && CanBegin(operation) && EmptiesMachineInDemand(operation);
        bool CanBegin(AiOperation operation) =>
            operation.TopAction?.input == "None"
            && MachinesAreFree(operation)
            && PokeIsOperationCompatible(operation, cook);
    }

    /// <summary>What he holds is for a machine with something else in it: his free hand takes that out.</summary>
    bool EmptiesMachineInDemand(AiOperation operation) =>
        handsManager
            .GetActiveHandOperations()
            .Exists(inHand =>
                inHand.TargetOf(inHand.TopAction) is { } wanted
                && operation.MachineActions.Any(step => step.input == "None" && operation.TargetOf(step) == wanted)
            );

    /// <summary>Nobody's claim counts for a moment.</summary>
    bool isTied;

    /// <summary>Both hands are full, and what they hold is of no use in any machine now or soon. After a moment he gives up what he took up last, and begins that dish again.</summary>
    void ThrowOneAway()
    {
        var inHand = handsManager.GetActiveHandOperations();
        if (inHand.Count == 0 || inHand.Exists(WaitsForMachine))
            return;
        if (puzzledSince is not { } since)
            puzzledSince = Time.Now;
        else if (Time.Now - since > PuzzledSeconds)
            BeginAgain(inHand[0]);
    }

    const float PuzzledSeconds = 2;

    /// <summary>Null while he knows what to do.</summary>
    double? puzzledSince;

    bool WaitsForMachine(AiOperation operation) =>
        AiUtils
            .GetMachines(omniPlayer)
            .Any(machine =>
                (machine.State == "production" || AiUtils.IsTeapotAndUnavailable(machine))
                && operation.Uses(machine.GetSpotId())
            );

    /// <summary>Whatever he took up last, he carries on with. When that has to wait, with what he held before.</summary>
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

    /// <summary>The next tap brings one thing more, and takes none.</summary>
    static bool FillsHand(AiOperation operation) =>
        operation.flagDiscardTopAction == AiOperation.DiscardReason.None
        && operation.TopAction is AiMachineAction { input: "None" }
        && operation.TargetOf(operation.TopAction) is IMachine machine
        && (
            machine is Dispenser || machine.State == "done" || AiUtils.IsIdle(machine.State) && !machine.Automatic_prod
        );

    /// <summary>With two things for one machine in his hands, he could not take out what is in it.</summary>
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

    /// <summary>Trays are filled while there is time for it. Such work is never remembered.</summary>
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

    /// <summary>Where several dishes come from one stove, what nobody wants is in the way of all others.</summary>
    void AddDiscardExcess()
    {
        foreach (var machine in AiUtils.GetMachines(omniPlayer))
        {
            if (machine is not ObjectPoke poke || AiUtils.IsStockOnly(machine, omniPlayer))
                continue;
            if (machine.State != "done" || machine.Product?.Output is not { } left)
                continue;
            var isInTheWay =
                pendingOperations.Exists(operation => operation.Uses(machine.GetSpotId()))
                && !pendingOperations.Exists(operation => operation.Needs(left));
            if (!isInTheWay)
                continue;
            var away = new AiOperation();
            away.Add(new AiMachineAction("None", "", machine.GetSpotId(), left, "", poke));
            away.Add(new(left, omniPlayer.Find("deco-trash")));
            pendingOperations.Add(away);
        }
    }

    /// <summary>What he holds for nobody any more would keep him from taking anything else out of the machine that it was meant for.</summary>
    void AddDiscardUnclaimed(Player cook)
    {
        foreach (var dish in cook.Carry.PeekProducts())
        {
            if (
                dish.Id == "None"
                || pendingOperations.Exists(operation => operation.hands.inHandProducts.ContainsKey(dish.Id))
            )
                continue;
            var away = new AiOperation();
            away.Add(new(dish.Id, omniPlayer.Find("deco-trash")));
            away.hands.inHandProducts[dish.Id] = Time.Now;
            pendingOperations.Add(away);
        }
    }

    /// <summary>Finds a free machine for each step, and keeps it in mind.</summary>
    bool MachinesAreFree(AiOperation operation)
    {
        var n = 0;
        foreach (var step in operation.MachineActions)
        {
            var at = n++;
            if (step.targetPoke is not null)
            {
                if (step.targetPoke is IMachine fixedMachine && !IsFree(fixedMachine, at, operation))
                    return false;
                continue;
            }
            var free = AiUtils
                .GetMachines(omniPlayer)
                .FirstOrDefault(machine => machine.GetSpotId() == step.machineId && IsFree(machine, at, operation));
            if (free is not ObjectPoke found)
                return false;
            operation.SetFixedMachineFlag(step.machineId, found);
        }
        return true;
    }

    /// <param name="n">Which machine of the operation it is. Only the first two matter now.</param>
    bool IsFree(IMachine machine, int n, AiOperation operation) =>
        (n > 1 || machine.State != "production" || n == 1 && operation.WillGenerateAction())
        && !ActiveOperationsUseMachineSlot(machine, operation);

    /// <summary>A tray serves as many as it has portions, any other machine one at a time.</summary>
    bool ActiveOperationsUseMachineSlot(IMachine machine, AiOperation? ignored)
    {
        if (isTied)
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

    /// <summary>Whoever waits for something else than what lies ready does not keep others from taking it.</summary>
    static bool CanUse(AiMachineAction step, IMachine machine) =>
        machine.State != "done"
        || machine.Product?.Output is not { } ready
        || step.output == ready
        || step.buffet == ready;

    /// <summary>Whether a tap now would bring what the next step is to bring.</summary>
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
        return (AiUtils.IsIdle(machine.State) || machine.State == "done") && BringsOutput(operation, machine, cook);
    }

    /// <summary>Whether a tap now would help him though his hands are full: he can only set something going.</summary>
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
