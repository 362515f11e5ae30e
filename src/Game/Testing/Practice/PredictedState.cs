namespace Kettlorum.Game.Testing;

/// <summary>
/// Predicts the state of the cafe after the cook's next errands: what the cook holds, what the machines have ready, and
/// which dishes are still missing. It follows the rules of the game, but uses only what a player can see.
/// </summary>
sealed class PredictedState
{
    /// <summary>If a machine needs at most this long to finish, the cook waits there for it.</summary>
    const float WorthWaitingSeconds = 1;

    const float UseSeconds = .1f;

    /// <summary>What a machine is making or has made.</summary>
    /// <param name="Dish">The product, or "None" if the machine is empty.</param>
    /// <param name="Portions">How many portions there are or will be.</param>
    /// <param name="ReadyAt">When it will be ready, in seconds from now.</param>
    internal readonly record struct Batch(string Dish, int Portions, float ReadyAt)
    {
        internal bool IsNone => Portions == 0;
    }

    /// <summary>The dishes that a guest is still waiting for.</summary>
    internal readonly record struct Order(SlotDesk Desk, string[] Missing);

    readonly Player cook;
    readonly Batch[] batches;
    Vector2 cell;

    internal Machine[] Machines { get; }
    internal Order[] Orders { get; }

    /// <summary>The order bubbles of guests who are ready to order.</summary>
    internal TakeOrder[] Hands { get; private set; }

    /// <summary>What the cook holds, in the order in which it was picked up.</summary>
    internal string[] Held { get; private set; }

    /// <summary>The time of the predicted state, in seconds from now.</summary>
    internal float Time { get; private set; }

    internal bool HasFreeHand => Held.Length < cook.Carry.Inventory.Length;

    /// <summary>
    /// True if the last thing that the cook picked up is burnt. Only the last one can be thrown away.
    /// </summary>
    internal bool HoldsBurntDish => Held is [.., var latest] && latest.StartsWith("Burned_", StringComparison.Ordinal);

    /// <summary>True if today dishes burn when they are left in a machine.</summary>
    internal bool DishesBurn => cook.omniPlayer.HasModifier(ModifierIds.BurnedDishes);

    /// <summary>True if the bin may be used. On some days using it loses the day.</summary>
    internal bool MayUseBin => !cook.omniPlayer.HasModifier(ModifierIds.Trashless);

    /// <summary>Predicts the state after everything that the cook has already been sent to do.</summary>
    internal PredictedState(Player cook)
    {
        this.cook = cook;
        Held = [.. cook.Carry.PeekCarries().Select(static carry => carry.Product!.Id)];
        cell = cook.Move.CellPosition;
        Machines =
        [
            .. WorldIso
                .instance.GetMachines()
                .OfType<Machine>()
                .Where(machine => machine.omni_player == cook.omniPlayer),
        ];
        batches = Array.ConvertAll(Machines, PredictBatch);
        SlotDesk[] desks =
        [
            .. WorldIso.instance.GetPokes().OfType<SlotDesk>().Where(desk => desk.omni_player == cook.omniPlayer),
        ];
        Orders =
        [
            .. desks
                .Select(static desk => new Order(desk, Missing(desk)))
                .Where(static order => order.Missing.Length > 0),
        ];
        Hands =
        [
            .. desks
                .Select(static desk => desk.Customer?.TakeOrder)
                .OfType<TakeOrder>()
                .Where(static hand => hand is { IsDestroyed: false, CanTakeOrder: true }),
        ];
        // The cook is already waiting there for the machine to finish.
        if (cook.Move.Using is Machine { State: MachineStates.Production, SecondsLeft: < WorthWaitingSeconds } awaited)
            Visit(awaited);
        foreach (var thing in cook.Move.NextObjects)
            Visit(thing);
    }

    PredictedState(PredictedState before)
    {
        cook = before.cook;
        Machines = before.Machines;
        Hands = before.Hands;
        Held = before.Held;
        cell = before.cell;
        Time = before.Time;
        batches = [.. before.batches];
        Orders = [.. before.Orders];
    }

    static Batch PredictBatch(Machine machine) =>
        machine switch
        {
            Dispenser when machine.FindProduction("None") is { } production => new(production.Output, int.MaxValue, 0),
            // There is no way to tell when a teapot that has been taken away will be back.
            MacTeapotJap { Level: > 0 } pot => new(
                pot.Production[0].Output,
                Math.Max(1, pot.GetRemainingStock()),
                pot.is_show ? 0 : float.PositiveInfinity
            ),
            { State: MachineStates.Done }
            or MachineCottonKorea { State: MachineStates.Production } when machine.GetRemainingStock() > 0 => new(
                machine.GetCurrentProduct(),
                machine.GetRemainingStock(),
                0
            ),
            { State: MachineStates.Production, Product: { } production } => new(
                production.Output,
                production.GetCapacity(machine.Level),
                machine.SecondsLeft
            ),
            _ => default,
        };

    static string[] Missing(SlotDesk desk)
    {
        if (
            desk
            is not { Customer: { IsDestroyed: false, Is_rage: false, Is_Complete: false } guest, Tray_carry: { } tray }
        )
            return [];
        List<string> missing = [.. guest.OrderList];
        foreach (var served in tray.PeekProducts())
            missing.Remove(served.Id);
        return [.. missing];
    }

    internal Batch At(Machine machine) => batches[Array.IndexOf(Machines, machine)];

    /// <summary>Returns true if the machine will have something ready when the cook gets there.</summary>
    internal bool IsReady(Machine machine) =>
        At(machine) is { IsNone: false } batch && batch.ReadyAt <= Time + Walk(machine).Seconds + WorthWaitingSeconds;

    /// <summary>Returns the predicted state after one more errand.</summary>
    internal PredictedState After(ObjectPoke thing)
    {
        var next = new PredictedState(this);
        next.Visit(thing);
        return next;
    }

    void Visit(ObjectPoke thing)
    {
        var (seconds, target) = Walk(thing);
        Time = Time + seconds + UseSeconds;
        cell = target;
        if (thing is Machine machine)
            Use(machine, ref batches[Array.IndexOf(Machines, machine)]);
        else if (thing is SlotDesk desk)
            Serve(desk);
        else if (thing is TakeOrder hand)
            Hands = Array.FindAll(Hands, other => other != hand);
        else if (thing is TrashCan)
            Held = Held[..^Math.Min(1, Held.Length)];
    }

    (float Seconds, Vector2 Cell) Walk(ObjectPoke thing)
    {
        var docks = thing is TakeOrder hand ? hand.Customer?.Slot?.docks ?? [] : thing.docks;
        var nearest = cell;
        var shortest = float.MaxValue;
        foreach (var dock in docks)
            if (Vector2.Distance(dock.dock, cell) is var distance && distance < shortest)
            {
                nearest = dock.dock;
                shortest = distance;
            }
        return (Vector2.Distance(nearest, cell) * cook.Move.tile_speed / cook.Move.Speed, nearest);
    }

    void Serve(SlotDesk desk)
    {
        var at = Array.FindIndex(Orders, order => order.Desk == desk);
        if (at < 0)
            return;
        List<string> missing = [.. Orders[at].Missing],
            held = [.. Held];
        missing.RemoveAll(held.Remove);
        Orders[at] = new(desk, [.. missing]);
        Held = [.. held];
    }

    void Use(Machine machine, ref Batch batch)
    {
        if (batch.IsNone)
            Start(machine, ref batch);
        else if (batch.ReadyAt <= Time + WorthWaitingSeconds)
            Take(machine, ref batch);
    }

    void Start(Machine machine, ref Batch batch)
    {
        var input = Array.FindLast(Held, dish => machine.FindProduction(dish) is not null) ?? "None";
        if (machine.FindProduction(input) is not { } production)
            return;
        PutDown(input);
        batch = new(
            production.Output,
            production.GetCapacity(machine.Level),
            Time + production.GetProdTime(machine.Level) * (1 - machine.CDR)
        );
    }

    void Take(Machine machine, ref Batch batch)
    {
        Time = Math.Max(Time, batch.ReadyAt);
        if (FindAddition(machine, batch.Dish) is { } addition)
        {
            PutDown(addition.Input);
            Held = [.. Held, addition.Output];
        }
        else if (HasFreeHand && cook.omniPlayer.GetProduct(batch.Dish) is not { cant_grab: true })
            Held = [.. Held, batch.Dish];
        else
            return;
        batch = batch with { Portions = batch.Portions - 1 };
    }

    void PutDown(string dish)
    {
        var at = Array.IndexOf(Held, dish);
        if (at >= 0)
            Held = [.. Held[..at], .. Held[(at + 1)..]];
    }

    /// <summary>Finds what the machine can add to a dish that the cook holds, or returns null.</summary>
    MachineSpotData.MachineProductionDTO? FindAddition(Machine machine, string ready)
    {
        foreach (var production in machine.Production)
            if (
                production.is_grab_and_serve
                && Held.Contains(production.Input)
                && (production.buffet_requirement.Length == 0 || production.buffet_requirement == ready)
                && cook.omniPlayer.MenuForKitchen.Contains(production.Output)
            )
                return production;
        return null;
    }
}
