namespace Kettlorum.Game;

/// <summary>Decides what brings the waiting guests nearer to their dishes.</summary>
/// <param name="cook">Who does it.</param>
/// <param name="cooksAhead">Idle machines make what somebody may order next.</param>
sealed class Kitchen(Player cook, bool cooksAhead)
{
    readonly Foresight then = new(cook);

    /// <summary>Null while all that can be done is to wait.</summary>
    internal ObjectPoke? Choose()
    {
        var serving = then.Orders.Find(order => order.Missing.Exists(then.Held.Contains)).Desk;
        if (serving is not null && !then.HasFreeHand) return serving;
        var step = Missing().Select(NextStep).OfType<Machine>().MinBy(then.Reach);
        if (serving is not null) return step is not null && IsOnTheWay(step, serving) ? step : serving;
        return step ?? (then.HasFreeHand ? cooksAhead ? IdleMachine() : null : WorldIso.instance.GetPoke("deco-trash"));
    }

    /// <summary>What guests wait for and the cook does not hold.</summary>
    List<string> Missing()
    {
        List<string> missing = [.. then.Orders.SelectMany(static order => order.Missing)];
        foreach (var dish in then.Held) missing.Remove(dish);
        return missing;
    }

    /// <summary>Two dishes are carried as fast as one.</summary>
    bool IsOnTheWay(Machine machine, SlotDesk desk) => then.IsReady(machine) && then.Reach(machine) < then.Reach(desk);

    /// <summary>The machine that brings a dish nearer; null while nothing can be done for it.</summary>
    Machine? NextStep(string dish)
    {
        if (ProductChartManager.instance.GetBranchByProduct(dish) is not { } recipe) return null;
        for (var i = recipe.products.Count - 1; i >= 0; i--)
        {
            if (then.Find(recipe.machines[i]) is not { } machine) return null;
            var (batch, hasInput) = (then.At(machine), recipe.inputs[i] == "None" || then.Held.Contains(recipe.inputs[i]));
            if (recipe.grab_serve[i])
            {
                if (hasInput) return batch.IsNone || then.IsReady(machine) ? machine : null;
                continue;
            }
            if (!batch.IsNone) return then.IsReady(machine) && then.HasFreeHand ? machine : null;
            if (hasInput) return machine;
        }
        return null;
    }

    Machine? IdleMachine() => then.Machines.Where(machine => then.At(machine).IsNone && machine.FindProduction("None") is not null).MinBy(then.Reach);
}
