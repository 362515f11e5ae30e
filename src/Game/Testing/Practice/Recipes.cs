namespace Kettlorum.Game.Testing;

/// <summary>Finds the next step towards a dish, given the state of the cafe.</summary>
readonly struct Recipes(PredictedState state)
{
    /// <summary>Returns the machine to use next for this dish, or null if nothing can be done for it now.</summary>
    internal Machine? NextStep(string dish)
    {
        foreach (var machine in state.Machines)
        foreach (var recipe in machine.Production)
            if (recipe.Output == dish)
                return recipe.is_grab_and_serve ? Add(machine, recipe) : Make(machine, recipe);
        return null;
    }

    Machine? Make(Machine machine, MachineSpotData.MachineProductionDTO recipe)
    {
        // Whatever is in the machine has to come out first, even if nobody needs it. On days without a bin, the cook
        // only takes such a product with empty hands, so that one hand stays free.
        if (state.At(machine) is { IsNone: false } batch)
            return
                state.HasFreeHand
                && state.IsReady(machine)
                && (batch.Dish == recipe.Output || state.MayUseBin || state.Held.Length == 0)
                ? machine
                : null;
        return Has(recipe.Input) ? machine : Fetch(recipe.Input);
    }

    /// <summary>
    /// Finds the next step for a recipe that adds something to another dish. That dish has to be made first, possibly
    /// by the same machine.
    /// </summary>
    Machine? Add(Machine machine, MachineSpotData.MachineProductionDTO recipe)
    {
        if (!Has(recipe.Input))
            return Fetch(recipe.Input);
        // Some dishes can only be completed while the machine has a particular product ready.
        if (recipe.buffet_requirement is { Length: > 0 } needed && state.At(machine).Dish != needed)
            return NextStep(needed);
        return state.At(machine).IsNone || state.IsReady(machine) ? machine : null;
    }

    bool Has(string dish) => dish == "None" || state.Held.Contains(dish);

    Machine? Fetch(string dish) => state.HasFreeHand || Turns(dish) ? NextStep(dish) : null;

    /// <summary>
    /// Returns true if something that the cook holds can be turned into this dish, which takes no additional hand.
    /// </summary>
    bool Turns(string dish)
    {
        foreach (var machine in state.Machines)
        foreach (var recipe in machine.Production)
            if (recipe.Output == dish && recipe.Input != "None" && state.Held.Contains(recipe.Input))
                return true;
        return false;
    }

    /// <summary>
    /// Returns true if the machine is idle and only makes one product. Any other machine stays free for whatever is
    /// ordered next.
    /// </summary>
    internal bool CanCookAhead(Machine machine)
    {
        if (!state.At(machine).IsNone || machine.FindProduction("None") is null)
            return false;
        foreach (var made in machine.Production)
            if (
                made is { is_grab_and_serve: false, Input: not "None" }
                && machine.FindProduction(made.Input) is not null
            )
                return false;
        return true;
    }
}
