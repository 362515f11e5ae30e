namespace Kettlorum.Game.Bot;

/// <summary>Cooks one dish, and serves it.</summary>
sealed class AiOperationOrder : AiOperation
{
    /// <summary>What machines must have ready is made first, and for that the same. No dish goes deeper.</summary>
    const int Deepest = 5;

    internal AiOperationOrder(string product)
        : this(product, []) { }

    /// <param name="making">What all this is for: a dish that is made of itself would never be done.</param>
    AiOperationOrder(string product, string[] making)
    {
        if (AiProductBranch.Of(product) is not { } branch || making.Contains(product) || making.Length > Deepest)
            return;
        usesTwoHands = branch.UsesTwoHands;
        List<AiProductBranch.Step> steps = [.. branch.Steps];
        for (var i = 0; i < steps.Count && !branch.IsComplete; i++)
        {
            // What asks for nothing certain is added to what the machine gives by itself.
            if (steps[i].Buffet.Length == 0 && steps[i].Adds)
                steps[i] = steps[i] with { Buffet = DefaultProduction(steps[i].Machine) };
            if (steps[i].Buffet.Length > 0 && !IsBusyBefore(i))
                AddBuffs(steps[i].Buffet, [.. making, product]);
        }
        foreach (var (i, step) in steps.Index())
        {
            if (step.Buffet.Length > 0 && !branch.IsComplete && IsBusyBefore(i))
                AddBuffs(step.Buffet, [.. making, product]);
            Add(new AiMachineAction(step.Input, step.Backup, step.Machine, step.Output, step.Buffet));
        }

        // A machine that has another part in this dish can get nothing ready before that.
        bool IsBusyBefore(int i) => steps.Take(i).Any(step => step.Machine == steps[i].Machine);
    }

    void AddBuffs(string product, string[] making)
    {
        var order = new AiOperationOrder(product, making);
        order.pendingActions.ForEach(Add);
        usesTwoHands |= order.usesTwoHands;
    }

    static string DefaultProduction(string machine) =>
        AiUtils.GetExampleMachineById(machine)?.FindProduction("None")?.Output ?? "";
}
