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
        if (ProductChartManager.instance.GetBranchByProduct(dish) is not { } recipe || then.Find(recipe.LastMachine) is not { } machine) return null;
        var (input, batch) = (recipe.inputs[^1], then.At(machine));
        var hasInput = input == "None" || then.Held.Contains(input);
        if (!recipe.grab_serve[^1])
        {
            if (!batch.IsNone) return then.IsReady(machine) && then.HasFreeHand ? machine : null;
            return hasInput ? machine : NextStep(input);
        }
        if (!hasInput) return NextStep(input);
        // Some dishes are finished with one thing only of those that the machine makes.
        if (recipe.buffet_req[^1] is { Length: > 0 } needed && batch.Dish != needed) return NextStep(needed);
        return batch.IsNone || then.IsReady(machine) ? machine : null;
    }

    Machine? IdleMachine() => then.Machines.Where(machine => then.At(machine).IsNone && machine.FindProduction("None") is not null).MinBy(then.Reach);
}
