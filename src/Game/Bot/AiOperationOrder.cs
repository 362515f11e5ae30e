namespace Kettlorum.Game.Bot;

/// <summary>Cooks one dish and serves it.</summary>
sealed class AiOperationOrder : AiOperation
{
    /// <summary>
    /// How deeply dishes may be nested: a machine may first need another dish ready, which in turn may need one. No
    /// dish reaches this limit.
    /// </summary>
    const int MaxNesting = 5;

    internal AiOperationOrder(string product)
        : this(product, []) { }

    /// <param name="making">
    /// The dishes that this one is needed for. If a dish turns out to need itself, the operation stays empty, because
    /// it could never be finished.
    /// </param>
    AiOperationOrder(string product, string[] making)
    {
        if (AiProductBranch.Of(product) is not { } branch || making.Contains(product) || making.Length > MaxNesting)
            return;
        usesTwoHands = branch.UsesTwoHands;
        List<AiProductBranch.Step> steps = [.. branch.Steps];
        for (var i = 0; i < steps.Count && !branch.IsComplete; i++)
        {
            // A step that adds the machine's product to the cook's dish may not say which product that is. In that
            // case, it's what the machine makes without an input.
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

        // If an earlier step uses the same machine, the machine is busy before this step, so nothing can be made ready
        // on it.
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
