namespace Kettlorum.Game.Testing;

/// <summary>
/// Finds the errand that is worth most, including the errands that can follow it. An errand sends the cook to one
/// thing, such as a machine or a desk, to use it.
/// </summary>
/// <param name="cooksAhead">If true, idle machines are started before anybody has ordered.</param>
sealed class Plan(bool cooksAhead)
{
    /// <summary>The value of taking an order. Like the values below, it's roughly in coins.</summary>
    const float AskGuest = 5;
    const float ServeDish = 4;
    const float CompleteOrder = 6;
    const float BringDishNearer = 2;
    const float CookAhead = .5f;
    const float EmptyHand = .1f;

    /// <summary>After this many seconds, an errand is worth half as much.</summary>
    const float HalfLifeSeconds = 6;

    /// <param name="errands">How many errands to plan.</param>
    /// <returns>The first errand of the best plan, or null if there is nothing to do but wait.</returns>
    internal (ObjectPoke? First, float Worth) Best(PredictedState state, int errands)
    {
        (ObjectPoke? First, float Worth) best = default;
        foreach (var (thing, worth) in Errands(state))
        {
            var next = state.After(thing);
            var sum =
                worth * MathF.Pow(.5f, next.Time / HalfLifeSeconds) + (errands > 1 ? Best(next, errands - 1).Worth : 0);
            if (sum > best.Worth)
                best = (thing, sum);
        }
        return best;
    }

    List<(ObjectPoke Thing, float Worth)> Errands(PredictedState state)
    {
        List<(ObjectPoke Thing, float Worth)> errands = [];
        List<string> held = [.. state.Held],
            missing = [];
        foreach (var hand in state.Hands)
            errands.Add((hand, AskGuest));
        foreach (var (desk, dishes) in state.Orders)
        {
            var served = dishes.Count(state.Held.Contains);
            if (served > 0)
                errands.Add((desk, served * ServeDish + (served == dishes.Length ? CompleteOrder : 0)));
            foreach (var dish in dishes)
                if (!held.Remove(dish))
                    missing.Add(dish);
        }
        foreach (var dish in missing)
            if (new Recipes(state).NextStep(dish) is { } step && !errands.Exists(errand => errand.Thing == step))
                errands.Add((step, BringDishNearer));
        if (cooksAhead && !state.DishesBurn)
            foreach (var machine in state.Machines)
                if (new Recipes(state).CanCookAhead(machine))
                    errands.Add((machine, CookAhead));
        // During a lesson, every object that the lesson isn't about is locked.
        errands.RemoveAll(static errand => !errand.Thing.IsPokeable);
        if (state.MayUseBin && WorldIso.instance.GetPoke("deco-trash") is { IsPokeable: true } bin)
        {
            if (state.HoldsBurntDish)
                errands.Add((bin, BringDishNearer));
            else if (errands.Count == 0 && !state.HasFreeHand)
                errands.Add((bin, EmptyHand));
        }
        return errands;
    }
}
