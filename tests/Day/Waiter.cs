namespace Kettlorum.Tests;

/// <summary>Runs the diner as a player with two eyes and one finger would: he looks, taps one thing, and looks again.</summary>
sealed class Waiter(TestGame game)
{
    static Player Cook => PlayerManager.instance.Player1!;
    static IEnumerable<SlotDesk> Desks => WorldIso.instance.GetPokes().OfType<SlotDesk>();

    /// <summary>What somebody with patience still waits for at a desk.</summary>
    static IEnumerable<string> Missing(SlotDesk desk) =>
        desk is { Customer: { IsGone: false, Is_rage: false, Is_Complete: false } guest, Tray_carry: { } tray }
            ? guest.OrderList.Except(tray.PeekProducts().Select(static dish => dish.Id))
            : [];

    /// <summary>Works until something is so.</summary>
    public void WorkUntil(Func<bool> condition, float atMost = 300, float pause = .25f)
    {
        for (var left = atMost; !condition(); left -= pause)
        {
            if (left < 0) throw new InvalidOperationException($"The waiter gives up. To be seen: {string.Join(" | ", game.Texts)}. Errors: {string.Join(" | ", game.Errors)}");
            if (GenericLogic.Current is { IsRunning: true } && Choose() is { } thing) game.Tap(PlaceOf(thing));
            game.Play(pause);
        }
    }

    static Vector2 PlaceOf(ObjectPoke thing) => thing.Object.WorldPosition + thing.GetCenter();

    /// <summary>Coins first, then those who raise their hands, then the kitchen, one errand at a time.</summary>
    static ObjectPoke? Choose()
    {
        if (Desks.FirstOrDefault(static desk => desk.HasCoin) is { } coin) return coin;
        if (Desks.Select(static desk => desk.Customer?.TakeOrder).FirstOrDefault(static hand => hand is { IsGone: false, CanTakeOrder: true }) is { } hand) return hand;
        if (Cook.Move.IsQueued) return null;
        var held = Cook.Carry.PeekCarries().Select(static carry => carry.Product!.Id).ToList();
        return Desks.FirstOrDefault(desk => Missing(desk).Any(held.Contains)) ?? Desks.SelectMany(Missing).Select(dish => NextStep(dish, held)).FirstOrDefault(static machine => machine is not null);
    }

    /// <summary>The machine that brings a dish nearer; null while all of them are busy.</summary>
    static ObjectPoke? NextStep(string dish, List<string> held)
    {
        if (ProductChartManager.instance.GetBranchByProduct(dish) is not { } recipe) return null;
        for (var i = recipe.products.Count - 1; i >= 0; i--)
        {
            var machine = WorldIso.instance.GetMachines().First(machine => machine.GetSpotId() == recipe.machines[i]);
            if (machine.State == "done" && machine.GetCurrentProduct() == recipe.products[i]) return (ObjectPoke)machine;
            if (machine.State == "production") return null;
            if (recipe.inputs[i] == "None" || held.Contains(recipe.inputs[i])) return (ObjectPoke)machine;
        }
        return null;
    }
}
